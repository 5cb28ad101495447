using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The season's pass: its level, and how far each of the three tracks has been claimed.</summary>
[SceneComponent(40)]
public sealed class BattlePassComponent : SceneComponent<BattlePassComponent>, IAccountData
{
    /// <summary>False while a purchase is under way.</summary>
    public bool can_buy_flag = true;

    /// <summary>The state has been loaded.</summary>
    public bool initialize;
    public bool if_advanced_unlock, if_luxury_unlocked;

    /// <summary>The highest level that has been claimed on the track.</summary>
    public int free_picked, advanced_picked, luxury_picked;

    /// <summary>The end of the season.</summary>
    public int end_time;
    public int level;

    /// <summary>Towards the next level.</summary>
    public int exp;

    internal UpdateOnTime<int> update_on_time;

    public void Forget()
    {
        this._UnpackData(new MsgBattlePass());
        initialize = false;
        can_buy_flag = true;
    }
}

public static class BattlePassComponentSystem
{
    /// <param name="check_initialized">Ask the server only if it hasn't answered yet.</param>
    public static async Task CheckData(this BattlePassComponent self, bool check_initialized)
    {
        if (!check_initialized || !self.initialize) self._UnpackData(await BattlePassCommond.RequestGet());
    }

    /// <summary>Claims all that is due on the open tracks. Returns the things as a text, empty after a failure.</summary>
    public static async Task<string> PickAward(this BattlePassComponent self)
    {
        var reply = await BattlePassCommond.PickAward();
        self._UnpackData(reply?.battle_pick_info);
        return reply?.pick_thing_res ?? "";
    }

    public static bool IfBattlePassUnlock(this BattlePassComponent self, BattlePassType type) => type switch
    {
        BattlePassType.AdvancedBattlePass => self.if_advanced_unlock,
        BattlePassType.LuxuryBattlePass => self.if_luxury_unlocked,
        _ => false,
    };

    /// <summary>The player may have left the pass before his payment went through, and nobody asks then.</summary>
    internal static void Unlock(this BattlePassComponent self, BattlePassType type)
    {
        self.if_advanced_unlock |= type == BattlePassType.AdvancedBattlePass;
        self.if_luxury_unlocked |= type == BattlePassType.LuxuryBattlePass;
        self._CheckReddot();
    }

    internal static void _UnpackData(this BattlePassComponent self, MsgBattlePass? data)
    {
        if (data == null) return;
        self.initialize = true;
        self.if_advanced_unlock = data.advanced_unlock != 0;
        self.if_luxury_unlocked = data.luxury_unlocked != 0;
        self.free_picked = data.free_picked;
        self.advanced_picked = data.advanced_picked;
        self.luxury_picked = data.luxury_picked;
        self.level = data.level;
        self.exp = data.exp;
        self.end_time = data.end_time;
        self.update_on_time.Regist(0, data.end_time);
        self._CheckReddot();
    }

    private static void _CheckReddot(this BattlePassComponent self) => RedDotManager.Set(
        "BattlePass",
        self.free_picked < self.level || (self.if_advanced_unlock && self.advanced_picked < self.level)
        || (self.if_luxury_unlocked && self.luxury_picked < self.level));
}

public sealed class BattlePassComponentAwakeSystem : AwakeSystem<BattlePassComponent>
{
    protected override void Awake(BattlePassComponent self) => self.update_on_time = new UpdateOnTime<int>(_ => self.CheckData(false));
}

public sealed class BattlePassComponentDestroySystem : DestroySystem<BattlePassComponent>
{
    protected override void Destroy(BattlePassComponent self) => self.update_on_time.Destroy();
}

public sealed class LoadData_BattlePassComponent() : AccountLoad(AtLogin.Leave, ServerCommon.SERVER_API_BATTLEPASS_GET)
{
    public override Task Load() => BattlePassComponent.Instance.CheckData(false);
}
