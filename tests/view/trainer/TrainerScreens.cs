using Xunit;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>A player far enough into the game for all of the trainer's tabs.</summary>
public abstract class TrainerScreens : BattleGame
{
    protected const int Detective = 2, Ninja = 3, Astronaut = 4, Basketball = 2, Thread = 10003, Polish = 10004;

    protected static ThingMoneyParam Pieces(long count) => new(MoneyType.TalentPart, count);

    /// <summary>Starts the client, anew if it runs, and takes the menu's tab.</summary>
    protected UITrainerNewPage OpenTrainer(int chapters = 7)
    {
        Me.PassChapters(chapters);
        Me.SetBattleCount(10);
        SignIn();
        var home = Opened<UIHomePage>();
        Play(1);
        Finish(UI.CloseAll(UILayer.Window));
        Tap(home, "Btn_Trainer");
        var page = Opened<UITrainerNewPage>();
        Play(0.5);
        return page;
    }

    /// <summary>Taps, and plays until the server has answered and the screen has come to rest.</summary>
    protected static void Do(Entity window, string key, int index = 0)
    {
        Tap(window, key, index);
        Sync();
        Play(0.6);
    }

    protected static void AssertAlert(string chinese, string english)
    {
        Assert.Equal(Say(chinese, english), Opened<UIAutoAlert>().content_text.Value);
        Until(() => !UI.IsOpening<UIAutoAlert>());
    }

    /// <summary>The server said no, which is both shown and logged.</summary>
    protected void AssertRefused(string chinese, string english)
    {
        AssertAlert(chinese, english);
        Assert.StartsWith("[HttpComponent] Error!", Assert.Single(Logged.Errors));
        Logged.Errors.Clear();
    }

    /// <summary>The tier of each pip: "21111" is six stars.</summary>
    protected static string Pips(UITrainerStarLevelTpl stars) =>
        string.Concat(new[] { stars.star_1, stars.star_2, stars.star_3, stars.star_4, stars.star_5 }.Select(pip => pip.index));
}
