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
        return TapToOpen<UITrainerNewPage>(GoHome(), "Btn_Trainer");
    }

    /// <summary>The tier of each pip: "21111" is six stars.</summary>
    protected static string Pips(UITrainerStarLevelTpl stars) =>
        string.Concat(new[] { stars.star_1, stars.star_2, stars.star_3, stars.star_4, stars.star_5 }.Select(pip => pip.index));
}
