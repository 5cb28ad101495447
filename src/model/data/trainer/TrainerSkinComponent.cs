/*
 * Keeps the account's outfits and the id of the worn one, as the server reports them. UpdateAll
 * takes the whole list and UpdateSkinItemList takes changes; both go through Store and end in
 * _CheckRedDot. Attribute and skill rows are looked up from each outfit's star whenever they are
 * read. The skills of activated outfits also decide the red dot of TrainerSkillComponent, so
 * _CheckRedDot refreshes that one as well, and any new path that changes the map has to call it.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The trainer's outfits. Each brings attributes and a skill from its first star on, worn or not.</summary>
[SceneComponent(66)]
public sealed class TrainerSkinComponent : SceneComponent<TrainerSkinComponent>, IAccountData
{
    /// <summary>The whole list has been fetched.</summary>
    public bool initialize;
    public int cur_skin_id;
    public readonly Dictionary<int, TrainerSkinItem> item_map = [];

    /// <summary>
    /// Outfits at star 0 give null here, and OfType drops nulls, so only activated ones contribute.
    /// </summary>
    public List<TrainerSkinAttrConfig> valid_attr_list =>
        [.. item_map.Values.Select(item => item.level_config?.skin_attr_id_ref).OfType<TrainerSkinAttrConfig>()];

    /// <summary>By skill id.</summary>
    public Dictionary<int, TrainerSkinSkillConfig> own_skill_map =>
        item_map.Values.Select(item => item.skill_config).OfType<TrainerSkinSkillConfig>().ToDictionary(skill => skill.skin_skill_id);

    /// <summary>
    /// Null for an outfit of which the player has no record.
    /// </summary>
    public TrainerSkinItem? GetItem(int skin_id) => item_map.GetValueOrDefault(skin_id);

    public void Forget()
    {
        initialize = false;
        cur_skin_id = 0;
        item_map.Clear();
        // Has to follow the clearing: the outfit dot goes out, and the skill dot is worked out
        // again without any owned skill.
        this._CheckRedDot();
    }
}

/// <summary>An outfit of which the player has copies. At star 0 it isn't activated yet, and has neither row.</summary>
public sealed class TrainerSkinItem(TrainerSkinConfig config)
{
    public TrainerSkinConfig config { get; } = config;
    public int star_level { get; private set; }

    /// <summary>Spare copies.</summary>
    public long count { get; private set; }
    public TrainerSkinStarLevelConfig? level_config => TrainerSkinStarLevelConfigCategory.Instance.Get(config.skin_id, star_level);
    /// <summary>
    /// The star serves as the skill's level: an outfit at star 3 with skill 12 reads the row for
    /// skill 12, level 3. own_skill_map is keyed by skill id and throws on a duplicate, so
    /// activated outfits need distinct skills.
    /// </summary>
    public TrainerSkinSkillConfig? skill_config => TrainerSkinSkillConfigCategory.Instance.Get(config.skin_skill_id, star_level);

    public void UpdateData(MsgTrainerSkinItem msg)
    {
        star_level = msg.star_level;
        count = msg.count;
    }
}

public static class TrainerSkinComponentSystem
{
    public static void UpdateAll(this TrainerSkinComponent self, MsgTrainerSkinAll result)
    {
        self.initialize = true;
        self.UpdateSkinInfo(result.cur_skin_msg);
        // Those that stay are updated in place: an open window holds the item that it shows.
        foreach (var id in self.item_map.Keys.Except(result.items.Select(record => record.skin_id)).ToList()) self.item_map.Remove(id);
        foreach (var record in result.items) self.Store(record);
        self._CheckRedDot();
    }

    /// <summary>
    /// Only a missing message keeps the present id; an id of 0 in a message is stored like any
    /// other. No event is published here.
    /// </summary>
    public static void UpdateSkinInfo(this TrainerSkinComponent self, MsgTrainerSkin? msg) =>
        self.cur_skin_id = msg?.cur_skin_id ?? self.cur_skin_id;

    public static void UpdateSkinItem(this TrainerSkinComponent self, MsgTrainerSkinItem msg) => self.UpdateSkinItemList([msg]);

    public static void UpdateSkinItemList(this TrainerSkinComponent self, List<MsgTrainerSkinItem> list)
    {
        // Each event goes out before the later records are stored and before the red dots are
        // refreshed. An empty list publishes nothing.
        foreach (var record in list)
            if (self.Store(record)) EventSystem.Instance.PublishSync(new TrainerSkinItemChange(record.skin_id));
        self._CheckRedDot();
    }

    /// <summary>The star of the worn outfit, which is its skill's level.</summary>
    public static int CurSkillLevel(this TrainerSkinComponent self) => self.GetItem(self.cur_skin_id)?.star_level ?? 0;

    /// <summary>
    /// An outfit at star 1 is tested against the row for star 2, whose cost names the outfit that
    /// pays and how many spare copies: for a cost of 2, a count of 2 lights the dot. An outfit at
    /// its highest star has no next row and is passed over.
    /// </summary>
    internal static void _CheckRedDot(this TrainerSkinComponent self)
    {
        RedDotManager.Set("TrainerSkin", self.item_map.Values.Any(item =>
            TrainerSkinStarLevelConfigCategory.Instance.Get(item.config.skin_id, item.star_level + 1)?.special_cost is { } cost
            && self.GetItem(cost.cfg_id)?.count >= cost.count));
        // A new star can bring a first skill to fill an empty slot. The skill component may not
        // exist yet, hence the null check.
        TrainerSkillComponent.Instance?.CheckRedDot();
    }

    private static bool Store(this TrainerSkinComponent self, MsgTrainerSkinItem record)
    {
        // Records without a config row are left out, and false keeps the caller from publishing a
        // change for them.
        if (TrainerSkinConfigCategory.Instance.Get(record.skin_id) is not { } row) return false;
        // Reuses the item if there is one, so that holders of it see the new star and count.
        var item = self.item_map[row.skin_id] = self.GetItem(row.skin_id) ?? new TrainerSkinItem(row);
        item.UpdateData(record);
        return true;
    }
}

public sealed class LoadData_TrainerSkinComponent() : AccountLoad(AtLogin.Leave, ServerCommon.SERVER_API_TRAINER_SKIN_GET_ALL)
{
    public override Task Load() => TrainerSkinCommand.GetAll();
}
