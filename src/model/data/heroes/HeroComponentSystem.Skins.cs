using Zanpari.Framework;

namespace Zanpari.Model;

public static partial class HeroComponentSystem
{
    /// <summary>Replaces the owned skins. Those that a sync adds are marked as new.</summary>
    public static void InitSkin(this HeroComponent self, MsgHeroSkins? msg, bool from_sync)
    {
        var owned = ParseSkins(msg?.skins);
        var added = owned.Except(self.hero_skin).ToList();
        self.hero_skin.Clear();
        self.hero_skin.UnionWith(owned);
        if (!from_sync) return;
        self.SetNewSkins([.. self.hero_skin_new, .. added]);
        self.SaveNewSkins();
    }

    /// <summary>Restores the marks of new skins from the device.</summary>
    public static void Load(this HeroComponent self) =>
        self.SetNewSkins(LocalData.GetUIDValue(LocalDataKey.NewSkin, out string stored) ? ParseSkins(stored) : []);

    /// <summary>The player has looked at the skin.</summary>
    public static void UpdateSkinRedDot(this HeroComponent self, int skin)
    {
        self.SetNewSkins([.. self.hero_skin_new.Where(other => other != skin)]);
        self.SaveNewSkins();
    }

    /// <summary>The skin that the hero wears; 0 also for a hero that isn't owned.</summary>
    public static int GetHeroSkin(this HeroComponent self, int cfg_id) => self.GetHero(cfg_id)?.skin ?? 0;

    public static bool HasSkin(this HeroComponent self, int skin) => self.hero_skin.Contains(skin);

    public static bool IsSkinDefault(this HeroComponent self, int skin) => skin == 0;

    public static bool CanWearSkin(this HeroComponent self, int cfg_id, int skin) =>
        skin == 0 ? self.GetHero(cfg_id) != null : self.HasSkin(skin);

    public static List<int> ToBattleSkinList(this HeroComponent self) => [.. self.hero_skin];

    /// <summary>What the worn skin adds to the numbers of the hero's skills.</summary>
    public static Dictionary<SkillFieldType, float> FieldMap(this HeroComponent self, int cfg_id)
    {
        var fields = new Dictionary<SkillFieldType, float>();
        if (self.GetWornSuit(cfg_id) is { } suit) fields.AddToEach(suit.skill_field, suit.value_add);
        return fields;
    }

    /// <summary>The player owns and dresses only the base form. The other wears its side of the same skin.</summary>
    internal static HeroSkinSuitParam? GetWornSuit(this HeroComponent self, int cfg_id) =>
        HeroConfigCategory.Instance.Get(cfg_id) is { } form
            ? form.Suit(self.GetHeroSkin(form.parent > 0 ? form.parent : cfg_id))
            : null;

    internal static void SetNewSkins(this HeroComponent self, List<int> skins)
    {
        var before = self.hero_skin_new.ToList();
        self.hero_skin_new.Clear();
        self.hero_skin_new.UnionWith(skins);
        foreach (var skin in before.Union(skins))
        {
            RedDotManager.SetOf("HeroNewSkin_skin", skin, self.hero_skin_new.Contains(skin));
            if (HeroOf(skin) is { } hero) RedDotManager.SetOf("HeroNewSkin_hero", hero, skins.Any(other => HeroOf(other) == hero));
        }

        static int? HeroOf(int skin) => HeroSkinConfigCategory.Instance.Get(skin)?.hero_cid;
    }

    /// <summary>Marks that don't fit into one stored value last until the game ends.</summary>
    private static void SaveNewSkins(this HeroComponent self)
    {
        var text = string.Join('|', self.hero_skin_new);
        if (text.Length > LocalDataComponent.MaxValueLength) text = text[..text.LastIndexOf('|', LocalDataComponent.MaxValueLength)];
        LocalData.SetUIDValue(LocalDataKey.NewSkin, text);
    }

    private static List<int> ParseSkins(string? text) =>
        [.. (text ?? "").Split('|').Select(piece => int.TryParse(piece, out var skin) ? skin : (int?)null).OfType<int>()];
}
