/*
 * Fills a badge with a fetter's name and icon before it is shown. The name is set at once, and the
 * returned task is that of the icon. It keeps no config, as it answers no taps.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A fetter's small badge, for a hero's card.</summary>
[UIAlias]
public sealed class UIHeroFetterItemTpl : Entity
{
    [Ref] public Image image_icon;
    [Ref("Text_name")] public Text text_name;

    public sealed record OpenParam(FetterBattleConfig config) : IUIParam;
}

public sealed partial class UIHeroFetterItemTplLifeCycle : ATutorialLifeCycle<UIHeroFetterItemTpl, UIHeroFetterItemTpl.OpenParam>
{
    public override Task BeforeShow(UIHeroFetterItemTpl self, UIHeroFetterItemTpl.OpenParam param)
    {
        self.text_name.Value = param.config.name;
        return self.image_icon.ShowAsync(self, param.config.icon);
    }
}
