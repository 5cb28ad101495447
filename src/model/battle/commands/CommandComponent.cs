using System.Reflection;
using MemoryPack;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A command as it travels. Only <see cref="data"/> counts: the two other members repeat what it says.</summary>
[MemoryPackable]
public sealed partial class CommandMsg(CmdMsgID id, byte[]? data, int idx)
{
    public CmdMsgID id = id;
    public byte[]? data = data;
    public int idx = idx;
}

[FoundBy(typeof(CmdHandlerAttribute))]
public interface ICommandHandler
{
    void Execute(Player player, ICommand command);
}

/// <summary>Marks the <see cref="ICommandHandler"/> of a kind of command.</summary>
public sealed class CmdHandlerAttribute(Type type) : BaseAttribute
{
    public Type type { get; } = type;
}

/// <summary>Knows the handler of each command. It outlives the rooms.</summary>
[SceneComponent(10)]
public sealed class CommandComponent : SceneComponent<CommandComponent>
{
    internal readonly Dictionary<Type, ICommandHandler> handlers = [];
}

public static class CommandComponentSystem
{
    /// <summary>The bytes of the command's <see cref="CommandMsg"/>.</summary>
    public static byte[] Pack(this CommandComponent self, ICommand data, int idx)
    {
        byte[] bytes;
        try
        {
            bytes = MemoryPackSerializer.Serialize(data);
        }
        catch (MemoryPackSerializationException e)
        {
            throw new ArgumentException($"Command {data.GetType().FullName} not found", e);
        }
        return MemoryPackSerializer.Serialize(new CommandMsg((CmdMsgID)bytes[0], bytes, idx));
    }

    /// <summary>Throws for anything but a command, a null one included.</summary>
    public static ICommand Parse(this CommandComponent self, CommandMsg msg) =>
        MemoryPackSerializer.Deserialize<ICommand>(msg.data) ?? throw new InvalidDataException("The message holds no command");

    /// <summary>The command in the bytes that a peer packed. What is none is logged and gives null, on every client alike.</summary>
    public static ICommand? Unpack(this CommandComponent self, ReadOnlySpan<byte> bytes)
    {
        try
        {
            return self.Parse(MemoryPackSerializer.Deserialize<CommandMsg>(bytes) ?? throw new InvalidDataException("The message is null"));
        }
        catch (Exception e)
        {
            Log.Error($"[CommandComponent] Dropped a command that can't be read: {e.Message}");
            return null;
        }
    }

    public static void Execute(this CommandComponent self, Player player, ICommand msg)
    {
        if (!self.handlers.TryGetValue(msg.GetType(), out var handler))
            throw new InvalidOperationException($"Command Handler {msg.GetType().FullName} not found");
        handler.Execute(player, msg);
    }
}

public sealed class CommandComponentAwakeSystem : AwakeSystem<CommandComponent>
{
    protected override void Awake(CommandComponent self)
    {
        foreach (var type in EventSystem.Instance.GetTypes(typeof(CmdHandlerAttribute)))
            if (Activator.CreateInstance(type) is ICommandHandler handler)
                self.handlers[type.GetCustomAttribute<CmdHandlerAttribute>()!.type] = handler;
    }
}
