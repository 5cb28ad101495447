using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The account's artifacts. They are fetched when a screen first needs them.</summary>
[SceneComponent(27)]
public sealed class ArtifactComponent : SceneComponent<ArtifactComponent>, IAccountData
{
    public readonly Dictionary<int, ArtifactItem> unlock_artifact_map = [];

    /// <summary>What the levels of all artifacts add to the heroes' attack, in tenths of a percent.</summary>
    public int level_attack_addon;

    /// <summary>Those that the player hasn't looked at yet.</summary>
    public readonly HashSet<int> New_Artifact = [];
    public bool initialize;
    public int Day_Free_Count;

    /// <summary>When the day's count of digs for an advertisement resets, in server time.</summary>
    public int Ad_Refresh_Time;

    public void Forget()
    {
        initialize = false;
        this.Clear();
    }
}

/// <summary>An unlocked artifact.</summary>
public sealed class ArtifactItem(ArtifactConfig config)
{
    public ArtifactConfig config { get; } = config;
    public int star_level { get; private set; }
    public int level { get; private set; }

    /// <summary>Spare copies.</summary>
    public int count { get; private set; }

    public void UpdateData(MsgArtifactUnlock msg)
    {
        star_level = msg.star_level;
        level = msg.level;
        count = msg.count;
    }
}

public static class ArtifactComponentSystem
{
    /// <param name="check_initialize">Don't ask again if the collection has been fetched.</param>
    public static async Task CheckData(this ArtifactComponent self, bool check_initialize)
    {
        if (check_initialize && self.initialize) return;
        self._Unpack(await ArtifactCommand.RequestGet());
    }

    /// <summary>Returns the rows of the reward pool that were drawn, or null when the request fails.</summary>
    public static async Task<List<int>?> Dig(this ArtifactComponent self, bool is_ad, int count)
    {
        var reply = await ArtifactCommand.Dig(is_ad, count);
        self._Unpack(reply?.msg);
        return reply?.reward_ids;
    }

    public static async Task UpgradeStarLevel(this ArtifactComponent self, int id) =>
        self._UnpackUpgradeData(await ArtifactCommand.UpgradeStarLevel(id));

    public static async Task UpgradeLevel(this ArtifactComponent self, int id) =>
        self._UnpackUpgradeData(await ArtifactCommand.UpgradeLevel(id));

    public static async Task RemoveNew(this ArtifactComponent self, int id)
    {
        if (await ArtifactCommand.RemoveNew(id) != ResultCode.Success) return;
        self.MarkNew(id, false);
        EventSystem.Instance.PublishSync(new ArtifactRemoveNewSucc(id));
    }

    public static void UpdateArtifact(this ArtifactComponent self, List<MsgArtifactUnlock> msgs)
    {
        foreach (var msg in msgs) self._UnpackUnlockArtifactData(msg, is_batch: true);
        self._CalLevelAttackAddon();
        EventSystem.Instance.PublishSync(new ArtifactCountChange());
    }

    /// <summary>The same for a push, which doesn't say that the server has marked an unlocked artifact as new.</summary>
    internal static void Sync(this ArtifactComponent self, List<MsgArtifactUnlock> msgs)
    {
        foreach (var msg in msgs)
            if (self.initialize && !self.IfUnlockArtifact(msg.id)) self.MarkNew(msg.id, true);
        self.UpdateArtifact(msgs);
    }

    public static ArtifactItem? GetItem(this ArtifactComponent self, int aid) => self.unlock_artifact_map.GetValueOrDefault(aid);

    public static bool IfUnlockArtifact(this ArtifactComponent self, int id) => self.unlock_artifact_map.ContainsKey(id);

    public static bool IsNewUnlockArtifact(this ArtifactComponent self, int id) => self.New_Artifact.Contains(id);

    public static int GetArtifactStarLevel(this ArtifactComponent self, int id) => self.GetItem(id)?.star_level ?? 0;

    public static int GetArtifactCount(this ArtifactComponent self, int id) => self.GetItem(id)?.count ?? 0;

    public static bool IfUnlockAll(this ArtifactComponent self) =>
        self.unlock_artifact_map.Count == ArtifactConfigCategory.Instance.GetAll().Count;

    /// <summary>All artifacts: the locked ones, those with the copies for a star, then the rest; the best of each first.</summary>
    public static List<int> GetAllSortArtifactIdList(this ArtifactComponent self)
    {
        var readiness = ArtifactLevelUpComponent.Instance;
        var sorted =
            from row in ArtifactConfigCategory.Instance.GetAll().Values
            let item = self.GetItem(row.id)
            orderby item != null, readiness.StarLevelUpCountEnough(row.id) descending, row.quality descending,
                item?.star_level descending, item?.level descending, row.id
            select row.id;
        return [.. sorted];
    }

    /// <summary>The artifacts as a battle takes them.</summary>
    public static List<ArtifactInfo> GetAll(this ArtifactComponent self) =>
        [.. self.unlock_artifact_map.Values.Select(item => new ArtifactInfo(item.config.id, item.star_level, item.level))];

    /// <summary>Adds what the artifacts do to every hero's attributes.</summary>
    public static void LoadAttribute(this ArtifactComponent self, NumericComponent numeric)
    {
        foreach (var item in self.unlock_artifact_map.Values)
            foreach (var param in ArtifactBattleConfigCategory.Instance.Get(item.config.id, item.star_level)?.param ?? [])
                if (param is Artifact_SkillEffect_Param effect
                    && SkillEffectNumericConfigCategory.Instance.Get(effect.effect_id) is { } row)
                    numeric.Add(row.numeric_param.numeric_source, row.numeric_param.param, true);
        self.LoadAttributeBasePct(numeric);
    }

    public static void LoadAttributeBasePct(this ArtifactComponent self, NumericComponent numeric) =>
        numeric.Add(NumericType.AttackBasePct, self.level_attack_addon, true);

    /// <summary>What the artifacts add to the numbers of all heroes' skills.</summary>
    public static Dictionary<SkillFieldType, float> FieldMap(this ArtifactComponent self)
    {
        var fields = new Dictionary<SkillFieldType, float>();
        foreach (var item in self.unlock_artifact_map.Values)
            if (ArtifactStarLevelConfigCategory.Instance.Get(item.config.id, item.star_level) is { } row)
                fields.AddToEach(row.skill_field, row.value0);
        return fields;
    }

    internal static void Clear(this ArtifactComponent self)
    {
        foreach (var id in self.New_Artifact.ToList()) self.MarkNew(id, false);
        self.unlock_artifact_map.Clear();
        self.level_attack_addon = 0;
    }

    private static void _Unpack(this ArtifactComponent self, MsgArtifact? msg)
    {
        if (msg == null) return;
        self.initialize = true;
        self.Day_Free_Count = msg.day_ad_count;
        self.Ad_Refresh_Time = msg.ad_refresh_time;
        foreach (var id in self.New_Artifact.ToList()) self.MarkNew(id, false);
        // Those that are known stay, or the count on the screen would begin anew.
        foreach (var id in self.unlock_artifact_map.Keys.Except(msg.msg_unlocks.Select(unlock => unlock.id)).ToList())
            self.unlock_artifact_map.Remove(id);
        // The marks come first, so that the cells which the events redraw see them.
        foreach (var id in msg.new_info?.msg_new_ids ?? []) self.MarkNew(id, true);
        self.UpdateArtifact(msg.msg_unlocks);
    }

    private static void _UnpackUpgradeData(this ArtifactComponent self, MsgArtifactUnlock? msg)
    {
        if (msg != null && self._UnpackUnlockArtifactData(msg, is_batch: false))
            EventSystem.Instance.PublishSync(new ArtifactUpgradeSucc(msg.id));
    }

    private static bool _UnpackUnlockArtifactData(this ArtifactComponent self, MsgArtifactUnlock msg, bool is_batch)
    {
        if (ArtifactConfigCategory.Instance.Get(msg.id) is not { } row) return false;
        var item = self.GetItem(msg.id) ?? new ArtifactItem(row);
        var level_before = item.level;
        item.UpdateData(msg);
        if (self.unlock_artifact_map.TryAdd(msg.id, item)) EventSystem.Instance.PublishSync(new ArtifactCountChange());
        if (!is_batch && item.level != level_before) self._CalLevelAttackAddon();
        EventSystem.Instance.PublishSync(new ArtifactDataChange(item));
        return true;
    }

    private static void _CalLevelAttackAddon(this ArtifactComponent self)
    {
        self.level_attack_addon = self.unlock_artifact_map.Values
            .Sum(item => ArtifactLevelUpgradeConfigCategory.Instance.Get(item.level, item.config.quality)?.attack_addon ?? 0);
        EventSystem.Instance.PublishSync(new ArtifactAttackAddonChange());
    }

    private static void MarkNew(this ArtifactComponent self, int id, bool is_new)
    {
        if (is_new) self.New_Artifact.Add(id);
        else self.New_Artifact.Remove(id);
        RedDotManager.Set("ArtifactNew", is_new, group: $"{id}");
    }
}

public sealed class LoadData_ArtifactComponent() : AccountLoad(AtLogin.Leave, ServerCommon.SERVER_API_ARTIFACT_GET)
{
    public override Task Load() => ArtifactComponent.Instance.CheckData(false);
}
