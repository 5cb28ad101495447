/*
 * Keeps the egg counts by cid and turns them, together with the hatch score, into red dots. Update
 * replaces the counts and loop_cid, Add raises one count, and both end in UpdateRedDot, which sets
 * a dot for each top kind and then the score dot. The score itself lives in MoneyComponent, so a
 * listener works that dot out again when a money change names HatchScore.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The player's eggs, and the step of the loop of rewards that the hatch score buys.</summary>
[SceneComponent(65)]
public sealed class HatchComponent : SceneComponent<HatchComponent>, IAccountData
{
    public int loop_cid;
    public readonly Dictionary<int, long> egg_map = [];

    public void Forget()
    {
        // Going through Update sets the egg dots anew along with the counts.
        this.Update(new MsgUserHatch());
        // Set by hand because UpdateScoreRedDot leaves the dot as it was when loop_cid has no row.
        RedDotManager.Set("HatchCanCostScore", false);
    }
}

public static class HatchComponentSystem
{
    /// <summary>Replaces all counts.</summary>
    public static void Update(this HatchComponent self, MsgUserHatch msg)
    {
        self.loop_cid = msg.loop_cid;
        self.egg_map.Clear();
        foreach (var egg in msg.eggs_info) self.egg_map[egg.cid] = egg.count;
        self.UpdateRedDot();
    }

    /// <summary>Unlike everything else that is synced, eggs come as gains and not as totals.</summary>
    public static void Add(this HatchComponent self, MsgUserHatchEggItem egg)
    {
        // With 3 held, a gain of 2 makes 5, and a kind not held yet starts from 0. The same
        // message applied twice counts twice.
        self.egg_map[egg.cid] = self.egg_map.GetValueOrDefault(egg.cid) + egg.count;
        self.UpdateRedDot();
    }

    /// <summary>The eggs of a kind, with those of its sub-kinds.</summary>
    public static long GetNum(this HatchComponent self, int cid) => self.egg_map
        .Where(egg => egg.Key == cid || (cid > 0 && HatchConfigCategory.Instance.Get(egg.Key)?.parent == cid))
        .Sum(egg => egg.Value);

    public static void UpdateRedDot(this HatchComponent self)
    {
        // Sub-kinds get no dot of their own: GetNum counts their eggs under the parent.
        foreach (var row in HatchConfigCategory.Instance.GetAll().Values)
            if (row.parent <= 0) RedDotManager.SetOf("HatchCanOpenEgg", row.id, self.GetNum(row.id) > 0);
        self.UpdateScoreRedDot();
    }

    public static void UpdateScoreRedDot(this HatchComponent self)
    {
        if (HatchLoopConfigCategory.Instance.Get(self.loop_cid) is { } step)
            RedDotManager.Set("HatchCanCostScore", MoneyComponent.Instance.GetCount(MoneyType.HatchScore) >= step.score);
    }
}

[EventOrder(-90)]
public sealed class HatchComponent_MoneyChangeListener : AEvent<UserMoneyChange>
{
    protected override Task Run(UserMoneyChange args)
    {
        if (args.info.ContainsKey(MoneyType.HatchScore)) HatchComponent.Instance?.UpdateScoreRedDot();
        return Task.CompletedTask;
    }
}

[EventOrder(190)]
public sealed class LoginLoadData_HatchComponent() : AccountLoad(AtLogin.Wait, ServerCommon.SERVER_API_USER_HATCH_GET_ALL)
{
    public override Task Load() => HatchCommand.RequestGetAll();
}
