/*
 * Plays one account through a chain of steps: tutorials, three more chapters, reward boxes, a
 * hero's upgrade, a battle with a friend and a restart. Each step lives on what earlier ones have
 * left: the chapters won give boxes to open, and the battle looks for the raised hero, so the
 * order matters. Account writes down the client's state as lines of text at three moments. The
 * first two must differ in every line, the last two in none.
 */
using System.Text.Json;
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Model.Tests;

namespace Zanpari.View.Tests;

/// <summary>One account from its first minute to a battle for two. It is given nothing: it spends only what it has earned.</summary>
public sealed class JourneyTests : Pupil
{
    private const int Crackle = 3007, Forest = 1;

    private static readonly MoneyType[] Currencies = [.. Enum.GetValues<MoneyType>().Where(money => money != MoneyType.None)];

    [Fact]
    public void A_new_player_learns_wins_grows_fights_beside_a_friend_and_finds_it_all_after_a_restart()
    {
        SignInAsNewPlayer();
        var newcomer = Account();

        // The tutorials' two chapters have a fixed seed and are fought out. The next would be a matter of luck, so they are just won.
        FollowTour(last_group: 3);
        AssertHas(Accounts.AfterTour());
        for (var group = 4; group <= 6; group++)
        {
            WinChapter();
            FollowTour(group);
        }
        // The tutorials' two chapters and the three of the loop make five, so the current one is
        // FirstChapter + 5 and the last one won is FirstChapter + 4.
        Assert.Equal(FirstChapter + 5, StandaloneComponent.Instance.cur_id);

        OpenLastChaptersBoxes();
        RaiseCrackle();
        FightBesideAFriend();

        ReturnHome();
        var veteran = Account();
        // Every line has changed, so none can come through the restart by chance.
        Assert.Empty(veteran.Intersect(newcomer));
        // Me reads the server's side and MoneyComponent the client's. They are compared now,
        // because the next login replaces what the client holds.
        Assert.All(Currencies, money => Assert.Equal(Me.Count(money), MoneyComponent.Instance.GetCount(money)));

        // The server goes down first, then SignIn restarts the client too. SignInAsNewPlayer has
        // already set Me, so this is the same account and no veteran is made.
        Server.Restart();
        SignIn();
        Opened<UIHomePage>();
        Play(3);
        Assert.True(IsFreeAtHome);
        // Zip pairs the lines by position, which works because Account lists them in a fixed
        // order. An equal pair becomes an empty text and is dropped; another shows the old line
        // above the new one.
        AssertNoFaults(veteran.Zip(Account(), (was, now) => was == now ? "" : $"{was}\n{now}").Where(change => change != ""));
        AssertNoFaults(Logged.Errors);
    }

    /// <summary>The chapters that follow are balanced for these heroes.</summary>
    private static void AssertHas(PlayerInfo account)
    {
        Assert.Equal(Heroes(account.owned_hero), Heroes(HeroComponent.Instance.ToBattleDic()));
        Assert.Empty(ArtifactComponent.Instance.unlock_artifact_map);

        // Sorting by id, then star, then level makes the comparison independent of the order in
        // the dictionaries.
        static IEnumerable<(int, int, int)> Heroes(IReadOnlyDictionary<int, HeroInfo> owned) =>
            owned.Values.Select(hero => (hero.id, hero.hero_star, hero.hero_level)).Order();
    }

    private void FollowTour(int last_group)
    {
        while (GuideComponent.Instance.CheckRun(last_group) || TutorialMain.is_running)
        {
            // Stops after more than 20 followed steps, or when neither the guide nor a tutorial
            // runs, which is just when the outer loop ends too. Followed must be emptied between
            // rounds: otherwise its count would stay above 20 and the condition would hold from
            // the start.
            FollowUntil(() => Followed.Count > 20 || !GuideComponent.Instance.CheckRun(last_group) && !TutorialMain.is_running);
            Followed.Clear();
        }
    }

    private void OpenLastChaptersBoxes()
    {
        var home = ReturnHome();
        var coins = Me.Count(MoneyType.Coin);
        // Home shows the current chapter, whose boxes are not earned yet. One step to the left is
        // the chapter won last, and Right_Btn goes back.
        TapAndWatch(home, "Left_Btn");
        foreach (var box in new[] { "Box_1", "Box_2", "Box_3" })
        {
            TapAndWatch(home, box);
            // The reward window has to be gone before the next box can be tapped.
            FollowUntil(() => !UI.IsOpening<UICommonRewardWindow>());
        }
        TapAndWatch(home, "Right_Btn");
        Assert.Equal(3, StandaloneComponent.Instance.all_box[FirstChapter + 4].box_index);
        Assert.True(Me.Count(MoneyType.Coin) > coins);
    }

    private void RaiseCrackle()
    {
        var level = HeroComponent.Instance.GetHero(Crackle)!.level;
        var coins = Me.Count(MoneyType.Coin);
        TapAndWatch(ReturnHome(), "Btn_Guardian");
        TapAndWatch(Rows<UIHeroItemTpl>(Opened<UIHeroPage>()).First(card => card.cid == Crackle), "btn_click");
        TapAndWatch(Opened<UIHeroInfoWindow>(), "Btn_up");
        // The level is the client's and the coins are the server's, so the upgrade must have
        // reached both sides.
        Assert.True(HeroComponent.Instance.GetHero(Crackle)!.level > level && Me.Count(MoneyType.Coin) < coins);
    }

    private void FightBesideAFriend()
    {
        var friend = Server.SignInPartner();
        TapAndWatch(ReturnHome(), "btn_EndlessAdventure");
        TapAndWatch(Opened<UIEndlessAdventurePage>(), "Btn_Invite");
        TapAndWatch(Opened<UICreateRoomWindow>(), "btn_Create");
        var room = Opened<UIRoomWindow>();
        // The friend has to be in the room and prepared before the start button is tapped. The
        // window holds the room's number as text, so it is parsed.
        friend.JoinRoom(int.Parse(room.room_id));
        friend.Prepare(int.Parse(room.room_id));
        Tap(room, "btn_start");
        Opened<UIBattleStartPage>();
        var seat = friend.TakeSeat().Ready();
        // The pattern fails while there is no room, so the wait also covers the time before the
        // battle exists.
        RunUntil(() => Room.Instance is { frame: > 30, reconnecting: false });
        Assert.Equal(HeroComponent.Instance.GetHero(Crackle)!.level, Own.owned_hero[Crackle].hero_level);

        seat.Send(new SummonCommand());
        Tap(Opened<UIBattlePage>(), "Summon_Btn");
        // One player summons by command and the other by a tap. Waiting for both counts shows that
        // each input has come through to this client.
        RunUntil(() => Battle.players.All(player => player.summon_times == 1));
        seat.Send(new SpeedUpCommand { speed_up = true });
        // A whole battle needs more than the default wait: 1200 seconds allow 60 * 1200 = 72,000
        // frames, against 7,200.
        RunUntil(() => Battle.is_over, seconds: 1200);
        var result = Opened<UIBattleFinishWindow>();
        Play(3);
        Assert.NotEqual("0", TextOf(result, "wave_txt"));
        TapAndWatch(result, "Submit_Btn");
        Opened<UIEndlessAdventurePage>();
    }

    /// <summary>What the client holds of the account, a line for each thing that the journey changes.</summary>
    private static List<string> Account() =>
    [
        Line("level", (UserComponent.Instance.user.level, UserComponent.Instance.user.exp)),
        Line("money", Currencies.Select(MoneyComponent.Instance.GetCount)),
        Line("heroes", HeroComponent.Instance.ToBattleDic().OrderBy(hero => hero.Key)),
        Line("artifacts", ArtifactComponent.Instance.unlock_artifact_map.OrderBy(item => item.Key)
            .Select(item => (item.Key, item.Value.level, item.Value.count))),
        Line("chapters", StandaloneComponent.Instance.data),
        Line("tour", GuideComponent.Instance.Complete_Guides_Set.Order()),
        Line("missions", MissionConfigCategory.Instance.GetAll().Values.Select(MissionComponent.Instance.GetConditionValue)),
        Line("adventure", AdventureComponent.Instance.Get(Forest)),
        Line("tickets", TicketComponent.Instance.Get(Forest)),
        Line("rank", CooperationRankComponent.Instance.score),
    ];

    /// <summary>
    /// Tuples keep their items in fields, which the serializer skips by default. Without
    /// IncludeFields the level (3, 40) would be written as {}, and its line would look the same
    /// before and after the journey.
    /// </summary>
    private static string Line(string name, object? value) =>
        $"{name}: {JsonSerializer.Serialize(value, new JsonSerializerOptions { IncludeFields = true })}";

    private static void TapAndWatch(Entity window, string key)
    {
        Tap(window, key);
        Play(1.5);
    }
}
