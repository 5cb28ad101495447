/*
 * Keeps the account's balls and the one that is worn, as the server reports them. UpdateAll takes
 * the whole list, UpdateBallItemList takes changes and UpdateBallInfo the worn ball; both item
 * paths go through Store, which admits only ids with a config row. State is written before the
 * matching event is published synchronously, so listeners read the new values. Attributes and the
 * red dot are derived from the map whenever they are needed, and the dot has to be refreshed after
 * each change to the map.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The trainer's balls. Each brings attributes from its first star on; the one that is worn brings its skill too.</summary>
[SceneComponent(67)]
public sealed class SpriteBallComponent : SceneComponent<SpriteBallComponent>, IAccountData
{
    /// <summary>The whole list has been fetched.</summary>
    public bool initialize;

    /// <summary>0 while none is worn.</summary>
    public int cur_ball_id;
    public readonly Dictionary<int, SpriteBallItem> ball_map = [];

    /// <summary>
    /// Balls at star 0 give null here, and OfType drops nulls. The list is built anew on each read,
    /// so it reflects the present stars but is worth keeping in a local when used repeatedly.
    /// </summary>
    public List<SpriteBallAttrConfig> active_attrs_list =>
        [.. ball_map.Values.Select(item => item.level_config?.ball_attr_id_ref).OfType<SpriteBallAttrConfig>()];

    public SpriteBallItem? GetBall(int ball_id) => ball_map.GetValueOrDefault(ball_id);

    public void Forget()
    {
        initialize = false;
        cur_ball_id = 0;
        ball_map.Clear();
        // With the map empty no ball can be raised, so this puts the dot out.
        this._CheckRedDot();
    }
}

/// <summary>A ball of which the player has copies. At star 0 it isn't activated yet, and has no level row.</summary>
public sealed class SpriteBallItem(SpriteBallConfig ball_config)
{
    public SpriteBallConfig ball_config { get; } = ball_config;
    public int star_level { get; private set; }

    /// <summary>Spare copies.</summary>
    public long count { get; private set; }
    /// <summary>
    /// Looked up on each read, so it follows star_level without any refresh after UpdateData.
    /// </summary>
    public SpriteBallStarLevelConfig? level_config => SpriteBallStarLevelConfigCategory.Instance.Get(ball_config.ball_id, star_level);

    public void UpdateData(MsgSpriteBallItem msg)
    {
        star_level = msg.star_level;
        count = msg.count;
    }
}

public static class SpriteBallComponentSystem
{
    public static void UpdateAll(this SpriteBallComponent self, MsgSpriteBallAll result)
    {
        self.initialize = true;
        // Those that stay are updated in place: an open window holds the item that it shows.
        foreach (var id in self.ball_map.Keys.Except(result.items.Select(record => record.ball_id)).ToList()) self.ball_map.Remove(id);
        foreach (var record in result.items) self.Store(record);
        // Comes after the items are stored, because it publishes at once and a listener may look
        // up the newly worn ball.
        self.UpdateBallInfo(result.cur_ball_msg);
        self._CheckRedDot();
    }

    public static void UpdateBallInfo(this SpriteBallComponent self, MsgSpriteBall? msg)
    {
        // Null means no news about the worn ball: it stays as it is and no event goes out.
        if (msg == null) return;
        self.cur_ball_id = msg.cur_ball_id;
        EventSystem.Instance.PublishSync(new SpriteBallDressChange(self.cur_ball_id));
    }

    public static void UpdateBallItem(this SpriteBallComponent self, MsgSpriteBallItem msg) => self.UpdateBallItemList([msg]);

    public static void UpdateBallItemList(this SpriteBallComponent self, List<MsgSpriteBallItem> list)
    {
        if (list.Count == 0) return;
        // Each event goes out before the later records are stored. A listener that needs the whole
        // batch has to wait for SpriteBallItemListChange.
        foreach (var record in list)
            if (self.Store(record)) EventSystem.Instance.PublishSync(new SpriteBallItemChange(record.ball_id));
        EventSystem.Instance.PublishSync(new SpriteBallItemListChange());
        self._CheckRedDot();
    }

    /// <summary>
    /// Lit when some ball can gain a star. A ball at star 2 is tested against the row for star 3:
    /// if that costs 3 copies, a count of 3 is enough and 2 isn't. The copies are those of the ball
    /// the cost names, and a ball not owned compares as false. At the highest star there is no next
    /// row, so the ball is passed over.
    /// </summary>
    internal static void _CheckRedDot(this SpriteBallComponent self) =>
        RedDotManager.Set("TrainerSpriteBall", self.ball_map.Values.Any(item =>
            SpriteBallStarLevelConfigCategory.Instance.Get(item.ball_config.ball_id, item.star_level + 1)?.special_cost is { } cost
            && self.GetBall(cost.cfg_id)?.count >= cost.count) && UnlockRuleComponent.Instance.Check(UnlockRule.SpriteBall));

    private static bool Store(this SpriteBallComponent self, MsgSpriteBallItem record)
    {
        // False tells the caller that nothing was stored, so it publishes no change for this id.
        if (SpriteBallConfigCategory.Instance.Get(record.ball_id) is not { } row) return false;
        // An existing item is kept and only refilled, so references held elsewhere stay valid.
        var item = self.ball_map[row.ball_id] = self.GetBall(row.ball_id) ?? new SpriteBallItem(row);
        item.UpdateData(record);
        return true;
    }
}

public sealed class LoadData_SpriteBallComponent() : AccountLoad(AtLogin.Leave, ServerCommon.SERVER_API_SPRITE_BALL_GET_ALL)
{
    public override Task Load() => SpriteBallCommand.GetAll();
}
