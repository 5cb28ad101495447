using System.Reflection;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>A signed-in player on a page that embeds the shared widgets.</summary>
public abstract class OnHubPage : RealGame
{
    private static Dictionary<string, Type> Classes => (Dictionary<string, Type>)typeof(UIComponent)
        .GetField("uibase_cname_2_type", BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(UI)!;

    protected UISampleHubPage OpenPage()
    {
        SignIn();
        Assets.Package.Made = UIFiles.Find;
        Finish(UI.CloseAll(UILayer.Window));
        return Finish(UI.ResetStack<UISampleHubPage>())!;
    }

    /// <summary>Lets the sample page count as one of <see cref="MainPages"/>.</summary>
    protected static void ActAs(string page) => Classes[page] = typeof(UISampleHubPage);

    protected static HeroConfig Hero(UnitRare rare, bool owned) => HeroConfigCategory.Instance.GetAll().Values
        .First(hero => hero.rare == rare && !hero.Hide && Data<HeroComponent>().GetHero(hero.id) != null == owned);

    protected static ArtifactConfig Artifact(QualityType quality) =>
        ArtifactConfigCategory.Instance.GetAll().Values.First(artifact => artifact.quality == quality);

    protected static T[] Fill<T>(UISampleHubPage page, params IUIParam?[] items) where T : Entity =>
        Finish(page.ui.ReplaceTpls<T>(typeof(T) == typeof(UIThingTpl) ? page.cells : page.cards, items, typeof(T).Name));
}
