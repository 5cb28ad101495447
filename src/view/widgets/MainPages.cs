using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>The pages of the main menu by class name, so that the widgets they embed don't depend on them in turn.</summary>
public static class MainPages
{
    public const string Home = "UIHomePage";
    public const string Heroes = "UIHeroPage";
    public const string Shop = "UIShopPage";
    public const string Artifacts = "UIArtifactPage";
    public const string GamePlay = "UIGamePlayPage";
    public const string Trainer = "UITrainerNewPage";

    public static Type? Find(string page) => UIComponent.Instance?.FindClass(page);

    public static bool IsShown(string page) => Find(page) is { } type && UIComponent.Instance.IsOpening(type);
}
