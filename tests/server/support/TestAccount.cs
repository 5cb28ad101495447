using Zanpari.Model;
using Zanpari.Server;
using Player = Zanpari.Server.Player;

namespace Zanpari.Tests;

/// <summary>A character as the server holds it. Each change is a turn of its own, and its player gets the pushes.</summary>
public partial class TestAccount(TestServer server)
{
    public string Uid { get; init; } = "";

    public TestServer Server { get; } = server;

    /// <summary>So many of everything that an account can hold.</summary>
    public static IEnumerable<ThingParam> Things(int count) =>
    [
        .. MoneyConfigCategory.Instance.GetAll().Keys.Select(type => new ThingMoneyParam((MoneyType)type, count)),
        .. GoodsConfigCategory.Instance.GetAll().Select(goods => new ThingGoodsParam(goods.id, count)),
        .. HeroConfigCategory.Instance.GetAll().Where(hero => !hero.Value.Hide).Select(hero => new ThingHeroParam(hero.Key, count)),
        .. HeroDebrisConfigCategory.Instance.GetAll().Keys.Select(id => new ThingHeroDebrisParam(id, count)),
        .. ArtifactConfigCategory.Instance.GetAll().Keys.Select(id => new ThingArtifactParam(id, count)),
        .. TrainerSkinConfigCategory.Instance.GetAll().Keys.Select(id => new ThingTrainerSkinParam(id, count)),
        .. SpriteBallConfigCategory.Instance.GetAll().Keys.Select(id => new ThingSpriteBallParam(id, count)),
        .. HatchConfigCategory.Instance.GetAll().Keys.Select(id => new ThingHatchEggParam(id, count)),
        .. TicketConfigCategory.Instance.GetAll().Keys.Select(id => new ThingTicketParam(id, count)),
        new ThingPowerParam(count),
    ];

    public void Give(params ThingParam[] things) => Edit(player => player.Give(things));

    /// <summary>Gives or takes what is needed for the character to hold exactly so many.</summary>
    public void Set(ThingParam thing) => Edit(player =>
    {
        var missing = thing.GetCount() - player.Count(thing);
        if (missing > 0) player.Give(thing.Clone(missing));
        else if (missing < 0) player.Pay(thing.Clone(-missing));
    });

    /// <summary>How many of the thing the character has.</summary>
    public long Count(ThingParam thing) => Read(player => player.Count(thing));

    public long Count(MoneyType money) => Count(new ThingMoneyParam(money, 0));

    /// <summary>A copy of one of its sections.</summary>
    public T Get<T>() where T : class, new() => Read(player => player.Get<T>());

    public T Read<T>(Func<Player, T> read) => Server.Read(Uid, read);
    public void Edit(Action<Player> change) => Server.Edit(Uid, change);

    /// <summary>No tutorial will start. The client learns of it at its next login.</summary>
    public void FinishTutorials()
    {
        Edit(player => player.Profile.guides = TutorialMainConfigCategory.Instance.GetAllgroupids());
        PassChapters(2);
    }

    /// <summary>Passes the first chapters, each counting as a battle. The client learns of it at its next load of them.</summary>
    public void PassChapters(int count) => Edit(player =>
    {
        var chapters = BattleStandloneConfigCategory.Instance.GetAll().Keys;
        if (count < chapters.Count) Chapters.Set(player, chapters.ElementAt(count), 0);
        else Chapters.Set(player, chapters.Last(), int.MaxValue);
    });

    /// <summary>The number of battles fought, by which the home page opens up.</summary>
    public void SetBattleCount(int count) => Edit(player => Counters.Set(player, MissionCondition.Battle_Main, count));

    /// <summary>Advances the missions as if the character had done this.</summary>
    public void Report(MissionConditionType deed, long amount = 1) => Edit(player => player.Report(deed, amount));
}
