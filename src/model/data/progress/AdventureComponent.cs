using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The player's best waves and claimed awards in each endless adventure, and the one that is chosen to be played.</summary>
[SceneComponent(26)]
public sealed class AdventureComponent : SceneComponent<AdventureComponent>, IAccountData
{
    internal readonly Dictionary<int, MsgAdventure> dic = [];

    /// <summary>0 is none.</summary>
    internal int selected_cfg_id;
    internal UpdateOnTime<int> update_on_time;

    public void Forget()
    {
        foreach (var id in dic.Keys) RedDotManager.SetOf(AdventureComponentSystem.RedDot, id, false);
        dic.Clear();
        // The choice is stored by user, and only now is it known who that is.
        var stored = LocalData.GetUIDValue(LocalDataKey.AdventureSelectedCfgId, 0);
        selected_cfg_id = AdventureConfigCategory.Instance.Get(stored)?.id ?? 0;
    }
}

public static class AdventureComponentSystem
{
    internal const string RedDot = "Adventure";

    public static MsgAdventure? Get(this AdventureComponent self, int adventure_cfg_id) => self.dic.GetValueOrDefault(adventure_cfg_id);

    public static int GetSelectTarget(this AdventureComponent self) => self.selected_cfg_id;

    public static void SetSelectTarget(this AdventureComponent self, int selected_cfg_id)
    {
        if (AdventureConfigCategory.Instance.Get(selected_cfg_id) == null)
        {
            Log.Error("AdventureComponent SetSelectTarget: selected_cfg_id 不合法");
            return;
        }
        self.selected_cfg_id = selected_cfg_id;
        LocalData.SetUIDValue(LocalDataKey.AdventureSelectedCfgId, selected_cfg_id);
    }

    /// <summary>Whether an award waits to be claimed.</summary>
    public static bool AwardEnable(this AdventureComponent self, int adventure_cfg_id) =>
        self.Get(adventure_cfg_id) is { } info && _AwardEnable(info);

    public static async Task Load(this AdventureComponent self)
    {
        if (await AdventureCommand.Load() is not { } reply) return;
        foreach (var info in reply.list)
        {
            self.dic[info.cfg_id] = info;
            self.update_on_time.Regist(info.cfg_id, info.refresh_time);
        }
        // Without a choice of the player's, the hardest that has been played.
        if (self.selected_cfg_id == 0 && reply.list.Count > 0)
            self.selected_cfg_id = reply.list.Where((info, at) => at == 0 || info.history_max_wave >= 1).Max(info => info.cfg_id);
        self._OnChange();
    }

    public static async Task<bool> GetReward(this AdventureComponent self, int adventure_id) =>
        self._Unpack(await AdventureCommand.GetReward(adventure_id));

    /// <summary>Reports a finished battle. Returns whether the server has taken it.</summary>
    public static async Task<bool> AdventureEnd(
        this AdventureComponent self, string? battle_id, string? another_uid, int adventure_cfg_id, int wave, long score, string? ai_info,
        MsgBattleRecordDetailList detail, bool win) =>
        self._Unpack(await AdventureCommand.AdventureEnd(battle_id, another_uid, adventure_cfg_id, wave, score, ai_info, detail, win));

    private static bool _Unpack(this AdventureComponent self, MsgAdventure? info)
    {
        if (info == null) return false;
        self.dic[info.cfg_id] = info;
        self._OnChange();
        return true;
    }

    private static void _OnChange(this AdventureComponent self)
    {
        foreach (var info in self.dic.Values) RedDotManager.SetOf(RedDot, info.cfg_id, _AwardEnable(info));
        EventSystem.Instance.PublishSync(new AdventureDataChange());
    }

    /// <summary>One-time awards go by the best wave ever, so they stay due in a new season.</summary>
    private static bool _AwardEnable(MsgAdventure info) =>
        (AdventureAwardConfigCategory.Instance.GetAllSpecialAward(info.cfg_id) ?? []).Any(row =>
            (info.award_one_time < row.wave && row.wave <= info.history_max_wave)
            || (info.award_season < row.wave && row.wave <= info.max_wave));
}

public sealed class AdventureComponentAwakeSystem : AwakeSystem<AdventureComponent>
{
    protected override void Awake(AdventureComponent self) => self.update_on_time = new UpdateOnTime<int>(_ => self.Load());
}

public sealed class AdventureComponentDestroySystem : DestroySystem<AdventureComponent>
{
    protected override void Destroy(AdventureComponent self) => self.update_on_time.Destroy();
}

/// <summary>The login loads them as its last step.</summary>
public sealed class LoadData_AdventureComponent() : AccountLoad(AtLogin.Leave, ServerCommon.SERVER_API_ADVENTURE_GET)
{
    public override Task Load() => AdventureComponent.Instance.Load();
}
