using Zanpari.Model;
using Zanpari.Model.Tests;

namespace Zanpari.Bench;

/// <summary>The first chapters without a guide, with no more than a new player has.</summary>
public static class Newcomers
{
    public static void PrintAll(int battles)
    {
        Console.WriteLine("chapter  account                  beginner  learner  careful player  beginner's minutes");
        Print(3, "as the tour leaves it", Accounts.AfterTour);
        Print(4, "first heroes at level 3", is_ai => Accounts.New(level: 3, is_ai));

        void Print(int chapter, string name, Func<bool, PlayerInfo> account)
        {
            var beginner = BalanceBench.Play(chapter, account(false), Beginner.Play, battles);
            var learner = BalanceBench.Play(chapter, account(false), Learn, battles);
            var careful = BalanceBench.Play(chapter, account(true), BalanceBench.TakeCare, battles);
            Console.WriteLine($"{chapter,7}  {name,-23}{beginner.Won,9}%{learner.Won,8}%{careful.Won,15}%{beginner.Minutes,20:0.0}");
        }
    }

    /// <summary>A beginner who also makes mythic heroes, wishes for an Uncommon one whenever he can pay, and clears a full field.</summary>
    private static void Learn(Player player)
    {
        if (Beginner.TakesCard(player)) return;
        if (player.GetMergeEnableTarget().Find(player.MythicMergeHero_Enable) is not 0 and var mythic)
            player.cmd_queue.Enqueue(new MythicMergeCommand { config_id = mythic });
        else if (Beginner.Merges(player)) return;
        else if (!player.HasRoomForHero()) BalanceBench.MakeRoom(player);
        else if (player.Gamble_Enable(UnitRare.Uncommon)) player.cmd_queue.Enqueue(new GambleCommand { rare = UnitRare.Uncommon });
        else Beginner.Summon(player);
    }
}
