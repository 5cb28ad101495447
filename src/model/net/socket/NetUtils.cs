using System.Text;
using MemoryPack;
using ProtoBuf;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Reads push bodies, each from the read position to the packet's end.</summary>
public static class NetUtils
{
    private static readonly Dictionary<string, Type> MessageTypes =
        typeof(IMessage).Assembly.GetExportedTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(IMessage)))
            .ToDictionary(type => type.Name);

    public static T ReadMessage<T>(NetData data) => Serializer.Deserialize<T>(data.ReadRest());

    /// <summary>For the compact format of battle frames.</summary>
    public static T ReadCompact<T>(NetData data) => MemoryPackSerializer.Deserialize<T>(data.ReadRest())!;

    /// <summary>The same into an object that is there already.</summary>
    public static void ReadCompact<T>(NetData data, ref T? value) => MemoryPackSerializer.Deserialize(data.ReadRest(), ref value);

    /// <summary>
    /// Reads a user-data sync: a count, then each record's type name and bytes. Empty records are left out, and so are those of a type
    /// that this client doesn't know, so that a newer server can't make it lose the rest.
    /// </summary>
    public static List<IMessage> ReadMessages(NetData data)
    {
        var reader = new HttpReply(data.ReadRest());
        var messages = new List<IMessage>();
        for (var left = reader.ReadPayload<int>(); left > 0; left--)
        {
            var name = reader.ReadText();
            var bytes = reader.ReadBlock();
            if (bytes.IsEmpty) continue;

            // The namespace is the sender's own affair.
            if (MessageTypes.TryGetValue(name[(name.LastIndexOf('.') + 1)..], out var type))
                messages.Add((IMessage)Serializer.NonGeneric.Deserialize(type, bytes));
            else
                Log.ErrorNoTrace("[UserDataSync] unknown type:{0}", name);
        }
        return messages;
    }

    /// <summary>Returns the body that <see cref="ReadMessages"/> reads.</summary>
    public static byte[] WriteMessages(IReadOnlyCollection<IMessage> messages)
    {
        using var body = new MemoryStream();
        using var writer = new BinaryWriter(body, Encoding.UTF8);
        writer.Write7BitEncodedInt(messages.Count);
        foreach (var message in messages)
        {
            var bytes = ProtobufHelper.ToBytes<object>(message);
            writer.Write(message.GetType().FullName!);
            writer.Write7BitEncodedInt(bytes.Length);
            writer.Write(bytes);
        }
        return body.ToArray();
    }
}
