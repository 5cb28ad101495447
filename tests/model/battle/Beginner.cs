namespace Zanpari.Model.Tests;

/// <summary>A new player's hand in a battle: one thing a second, and never a hero dragged to a better place.</summary>
public static class Beginner
{
    /// <summary>Takes the first card, or merges, or summons.</summary>
    public static void Play(Player player)
    {
        if (!TakesCard(player) && !Merges(player)) Summon(player);
    }

    public static bool TakesCard(Player player)
    {
        var cards = Enumerable.Range(0, player.hero_cards.Count).Where(player.SelectCard_Enable).ToList();
        if (cards.Count == 0) return false;
        player.cmd_queue.Enqueue(new SelectCardCommand(cards[0]));
        return true;
    }

    public static bool Merges(Player player)
    {
        var cells = player.hero_cells.Where(player.MergeHero_Enable).ToList();
        if (cells.Count == 0) return false;
        player.cmd_queue.Enqueue(new MergeCommand { cell = cells[0] });
        return true;
    }

    public static void Summon(Player player)
    {
        if (player.SummonHero_Enable()) player.cmd_queue.Enqueue(new SummonCommand());
    }
}
