using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>One of the three cards that a side is offered after a boss.</summary>
public sealed class HeroCardSelect
{
    public BattleCardType type;
    /// <summary>None for a gamble card that has lost its draw.</summary>
    public HeroInfo? hero;
    /// <summary>With this hero the side has three of its kind.</summary>
    public bool is_3_1_merge;
    /// <summary>This hero completes the recipe of <see cref="mythic_merge_id"/>.</summary>
    public bool is_mythic_merge;
    public int mythic_merge_id;
    /// <summary>The chance that a gamble card shows, from 0 to 1.</summary>
    public float gamble_rate;

    /// <summary>Decided when the card is dealt, so that a screen that reads it draws no number.</summary>
    public UnitRare rare { get; private set; }

    public bool is_valid => type != BattleCardType.None && hero != null;

    public bool is_gamble => type is BattleCardType.PurpleGamble or BattleCardType.GoldGamble;

    public void Clear()
    {
        type = BattleCardType.None;
        rare = UnitRare.None;
        hero = null;
        is_3_1_merge = false;
        is_mythic_merge = false;
        mythic_merge_id = 0;
        gamble_rate = 0;
    }

    public void RefreshMerge(bool is_mirror) =>
        is_3_1_merge = is_valid && !is_gamble && rare <= UnitRare.Rare && UnitComponent.Instance.GetHeroCount(is_mirror, hero!.id) >= 2;

    /// <summary>The mark of a mythic recipe wins over that of three of a kind.</summary>
    public void RefreshMythicMerge(Player self)
    {
        mythic_merge_id = is_valid && !is_gamble ? self.IfMythicEnableWhenAddHero(hero!.id).FirstOrDefault() : 0;
        is_mythic_merge = mythic_merge_id != 0;
        is_3_1_merge &= !is_mythic_merge;
    }

    internal void Deal(BattleCardType card_type)
    {
        Clear();
        type = card_type;
        rare = type switch
        {
            BattleCardType.Blue => UnitRare.Uncommon,
            BattleCardType.Purple => UnitRare.Rare,
            BattleCardType.Gold => UnitRare.Legend,
            BattleCardType.PurpleGamble => Gamble(UnitRare.Rare, 50, "PurpleGamble"),
            BattleCardType.GoldGamble => Gamble(UnitRare.Legend, 25, "GoldGamble"),
            _ => UnitRare.None,
        };
    }

    private UnitRare Gamble(UnitRare prize, int percent, string reason)
    {
        gamble_rate = percent / 100f;
        return Room.Instance.Random(100, reason) < percent ? prize : UnitRare.None;
    }
}

public static partial class PlayerShareSystem
{
    /// <summary>Deals a card of each type. A side without room for a hero keeps the cards that it has.</summary>
    public static void GenHeroCardData(this Player self, IReadOnlyList<BattleCardType>? types)
    {
        if (!self.HasRoomForHero()) return;
        if (types is not { Count: > 0 })
        {
            self.ClearHeroCardData();
            return;
        }

        // The n-th card takes the n-th hero of its rarity's deck, so no two cards show the same one.
        var decks = new Dictionary<UnitRare, List<HeroInfo>>();
        foreach (var (place, card) in self.hero_cards.Index())
        {
            card.Deal(types[place]);
            var pool = self.hero_cfg_id_pool[card.rare];
            if (place >= pool.Count) continue;
            if (!decks.TryGetValue(card.rare, out var deck))
            {
                decks[card.rare] = deck = [.. pool];
                Room.Instance.RandomFixedShuffle(deck, "GenHeroCardData");
            }
            card.hero = deck[place];
            card.RefreshMerge(self.is_mirror);
            card.RefreshMythicMerge(self);
        }
        if (!self.is_mirror) EventSystem.Instance.PublishSync(new HeroCardRewards(self.hero_cards));
    }

    public static bool SelectCard_Enable(this Player self, int index) =>
        self.hero_cards.ElementAtOrDefault(index) is { is_valid: true } && self.HasRoomForHero();

    /// <summary>The hero is free, and doesn't count as a summon.</summary>
    public static bool SelectCard(this Player self, int index)
    {
        if (!self.SelectCard_Enable(index)) return false;
        try
        {
            EventSystem.Instance.PublishSync(new SelectCard(self, self._PlaceHero(self.hero_cards[index].hero!)!));
        }
        finally
        {
            self.ClearHeroCardData();
        }
        return true;
    }

    public static void ClearHeroCardData(this Player self)
    {
        foreach (var card in self.hero_cards) card.Clear();
    }
}
