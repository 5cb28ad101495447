namespace Zanpari.Model;

/// <summary>A hero that the player owns. Its count is the spare copies.</summary>
public sealed class ThingUserHero : ThingExtension<ThingHero>
{
    /// <summary>The server's id of this very hero.</summary>
    public string hid;
    public int star;
    public int level;

    /// <summary>Marked as a favourite.</summary>
    public bool collect;

    /// <summary>0 is the hero's own look.</summary>
    public int skin;
    public bool no_tips;

    public HeroConfig config => thing.config;
    public bool DefaultSkin => skin == 0;

    public void Init(string hid, int star, bool collect, int skin, int level, bool no_tips)
    {
        this.hid = hid;
        this.star = star;
        this.collect = collect;
        this.skin = skin;
        this.level = level;
        this.no_tips = no_tips;
    }
}
