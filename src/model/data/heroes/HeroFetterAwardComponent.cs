/*
 * Holds the ids of the claimed fetter awards and lights the Hero_Book_Award dot while some award
 * can be claimed. The dot depends on the claimed list here and on the owned heroes in
 * HeroComponent, so Update runs after a new list and again on HeroFetterAwardChangeEvent.
 * HeroComponent must exist by then.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Owning all heroes of a fetter earns an award, once.</summary>
[SceneComponent(69)]
public sealed class HeroFetterAwardComponent : SceneComponent<HeroFetterAwardComponent>, IAccountData
{
    /// <summary>The fetters whose award has been claimed.</summary>
    public readonly List<int> hero_fetter_award = [];

    public void Forget() => hero_fetter_award.Clear();
}

public static class HeroFetterAwardComponentSystem
{
    public static void RefreshHeroFetterAwards(this HeroFetterAwardComponent self, MsgHeroFetterAwardList? msg)
    {
        // No message keeps the claims known so far, while an empty list clears them.
        if (msg == null) return;
        self.hero_fetter_award.Clear();
        self.hero_fetter_award.AddRange(msg.fetter_award_list);
        self.Update();
    }

    public static bool HeroFetterAwardIsGet(this HeroFetterAwardComponent self, int fetter_id) =>
        self.hero_fetter_award.Contains(fetter_id);

    public static void Update(this HeroFetterAwardComponent self)
    {
        var heroes = HeroComponent.Instance;
        // One fetter is enough, if it is unclaimed and each of its hero_ids is a key of id_dic.
        // Where it needs heroes 1, 2 and 3, owning 1 and 2 lights nothing.
        RedDotManager.Set("Hero_Book_Award", FetterBattleConfigCategory.Instance.GetAll().Any(fetter =>
            !self.HeroFetterAwardIsGet(fetter.Key) && fetter.Value.hero_ids.All(heroes.id_dic.ContainsKey)));
    }
}

[EventOrder(-90)]
public sealed class HeroFetterAwardComponent_HeroFetterAwardChangeListener : AEvent<HeroFetterAwardChangeEvent>
{
    protected override Task Run(HeroFetterAwardChangeEvent args)
    {
        HeroFetterAwardComponent.Instance?.Update();
        return Task.CompletedTask;
    }
}

[EventOrder(170)]
public sealed class LoginLoadData_HeroFetterAwardComponent() : AccountLoad(AtLogin.Wait, ServerCommon.SERVER_API_USER_HERO_FETTER_GET_ALL)
{
    public override Task Load() => HeroFetterAwardCommand.RequestHeroFetterAwardGetAll();
}
