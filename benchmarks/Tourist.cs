using System.Diagnostics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.View;

namespace Zanpari.Bench;

/// <summary>Runs inside the published game, does one errand for <see cref="TourBench"/> there, and ends the game.</summary>
internal static class Tourist
{
    /// <summary>The environment variable with the errand: one of the two below, or the name of a page to time.</summary>
    public const string Errand = "ZANPARI_TOUR";
    public const string Fill = "fill", Everything = "everything";
    public const string Mark = "tour: ", Done = "The tour is over.";

    private const int Battles = 20;

    /// <summary>Battles are played whole, but this much faster.</summary>
    private const float Haste = 40;

    private static UIComponent UI => UIComponent.Instance;

    /// <summary>All but those of the login and the battle, which have figures of their own.</summary>
    private static IEnumerable<string> Pages => Game.EventSystem.GetTypes(typeof(UIAliasAttribute)).Select(type => type.Name)
        .Where(name => name.EndsWith("Page"))
        .Except([nameof(UILoginPage), nameof(UIHomePage), nameof(UIBattleStartPage), nameof(UIBattlePage)]).Order();

    public static async Task Run(string errand)
    {
        try
        {
            await Until(() => UIComponent.Instance?.IsOpening<UIHomePage>() == true);
            // No player is quicker.
            await Wait.Seconds(1);
            if (errand == Fill) await FillAccount();
            else if (errand == Everything) await SeeEverything();
            else Say($"{await Visit(errand)}");
            Console.WriteLine(Done);
        }
        catch (Exception error)
        {
            Console.WriteLine(error);
        }
        Loop.Quit();
    }

    /// <summary>Gives the account all that can be collected, and names the pages.</summary>
    private static async Task FillAccount()
    {
        await GMCommand.setstandalone(BattleStandloneConfigCategory.Instance.GetAll().Keys.Max(), 0);
        foreach (var hero in HeroConfigCategory.Instance.GetAll().Values.Where(hero => !hero.Hide)) await GMCommand.hero(hero.id, 99);
        foreach (var id in HeroSkinConfigCategory.Instance.GetAll().Keys) await GMCommand.heroskin(id);
        foreach (var id in ArtifactConfigCategory.Instance.GetAll().Keys) await GMCommand.artifact(id, 99);
        foreach (var id in HatchConfigCategory.Instance.GetAll().Keys) await GMCommand.add_egg(id, 99);
        foreach (var id in TrainerSkinConfigCategory.Instance.GetAll().Keys)
            await GMCommand.thing($"{nameof(ThingTrainerSkinParam)}:{id}:9");
        foreach (var id in SpriteBallConfigCategory.Instance.GetAll().Keys) await GMCommand.thing($"{nameof(ThingSpriteBallParam)}:{id}:9");
        foreach (var money in new[] { MoneyType.Coin, MoneyType.Gold, MoneyType.MythicStone }) await GMCommand.money(money, 999_999);
        await GMCommand.thing($"{nameof(ThingExpParam)}:999999");
        await GMCommand.thing($"{nameof(ThingPowerParam)}:999");
        foreach (var page in Pages) Say(page);
    }

    /// <summary>Both halves are the same, so whatever the second adds has leaked.</summary>
    private static async Task SeeEverything()
    {
        for (var half = 0; half < 2; half++)
        {
            foreach (var page in Pages)
            {
                await Visit(page);
                await Wait.Seconds(0.5);
                await UI.ResetStack<UIHomePage>();
            }
            var chapters = BattleStandloneConfigCategory.Instance.GetAll().Keys.Order().ToList();
            for (var battle = 0; battle < Battles / 2; battle++) await Fight(chapters[battle * chapters.Count / (Battles / 2)]);
            // The system's figure first: the collection that finds what is kept is none that a player's game would make.
            Say($"{Environment.WorkingSet / 1e6} {GC.GetTotalMemory(forceFullCollection: true) / 1e6}");
        }
    }

    /// <summary>The milliseconds from the call that opens a page until its first frame has been drawn.</summary>
    private static async Task<double> Visit(string page)
    {
        var param = page == nameof(UIShopChaoZhiPage) ? new UIShopChaoZhiPage.OpenParam(UIShopChaoZhiPageSystem.FirstTab()) : null;
        var start = Stopwatch.GetTimestamp();
        var opening = UI.ResetStack(page, param);
        await Until(() => opening.IsCompleted || UI.GetOne(page)?.ui.gameobject.ActiveInHierarchy == true);
        await Wait.NextFrame();
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        return await opening != null ? time : throw new InvalidOperationException($"{page} has not opened.");
    }

    private static async Task Fight(int chapter)
    {
        await GMCommand.recovery_power();
        await StandaloneComponent.Instance.SetSelectedID(chapter);
        await UI.GetOne<UIHomePage>()!.OnClickBtn_match();
        await Until(() => Room.Instance is { frame: > 0 });
        var room = Room.Instance;
        var player = PlayerCurrent.player;
        while (!room.is_over)
        {
            Time.Scale = Haste;
            BalanceBench.TakeCare(player);
            foreach (var cell in player.hero_cells.Where(player.MergeHero_Enable).Take(1))
                player.cmd_queue.Enqueue(new MergeCommand { cell = cell });
            if (player.SummonHero_Enable()) player.cmd_queue.Enqueue(new SummonCommand());
            await Wait.NextFrame();
        }
        await Until(() => UI.GetOne<UIBattleStandaloneFinishWindow>() is { ui.is_active: true });
        await UI.GetOne<UIBattleStandaloneFinishWindow>()!.OnClickClose_Btn();
        await UI.CloseAll(UILayer.Window);
    }

    private static async Task Until(Func<bool> condition)
    {
        for (var end = Time.Real + 60; !condition(); await Wait.NextFrame())
            if (Time.Real > end) throw new TimeoutException($"The tour is stuck on {UI.Peak()}.");
    }

    private static void Say(string line) => Console.WriteLine(Mark + line);
}
