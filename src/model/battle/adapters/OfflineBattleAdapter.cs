using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Drives a battle without a server: one frame each fixed step of the engine. Speed-up makes the steps come faster.</summary>
public sealed class OfflineBattleAdapter : BattleAdapterBase
{
    private int _frame;

    public static OfflineBattleAdapter Instance { get; } = new();

    public override int GetFrame() => _frame;
    public override Task<bool> Ready() => Task.FromResult(true);

    public override void Update()
    {
        _HandleFrame();
        EventSystem.Instance.Load();
    }

    protected override Task<bool> _InputCommand(string uid, ICommand command) => Task.FromResult(_AddCommandToPlayerQueue(uid, command));
    protected override void _OnFrame() => _frame++;
    protected override void _OnStart() => _frame = 0;
}
