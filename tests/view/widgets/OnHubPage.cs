/*
 * Sets up a signed-in player on the sample hub page and supplies the heroes, artifacts and widget
 * rows that tests place there.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>A signed-in player on a page that embeds the shared widgets.</summary>
public abstract class OnHubPage : RealGame
{
    protected UISampleHubPage OpenPage()
    {
        SignIn();
        Assets.Package.Made = UIFiles.Find;
        CloseWindows();
        return Finish(UI.ResetStack<UISampleHubPage>())!;
    }

    /// <summary>
    /// The comparison with null comes first, then its result is compared with owned. First throws
    /// if no visible hero fits.
    /// </summary>
    protected static HeroConfig Hero(UnitRare rare, bool owned) => HeroConfigCategory.Instance.GetAll().Values
        .First(hero => hero.rare == rare && !hero.Hide && HeroComponent.Instance.GetHero(hero.id) != null == owned);

    protected static ArtifactConfig Artifact(QualityType quality) =>
        ArtifactConfigCategory.Instance.GetAll().Values.First(artifact => artifact.quality == quality);

    /// <summary>
    /// Things go into the page's cells, other templates into its cards.
    /// </summary>
    protected static T[] Fill<T>(UISampleHubPage page, params IUIParam?[] items) where T : Entity =>
        Finish(page.ui.ReplaceTpls<T>(typeof(T) == typeof(UIThingTpl) ? page.cells : page.cards, items, typeof(T).Name));
}
