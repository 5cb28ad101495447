/*
 * Draws a small group of one hero with three images that share his avatar. BeforeShow passes the
 * hero id and count to UpdateView, which picks the images to show and then loads the picture into
 * all three.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One to three of a hero on a cell of a recorded map.</summary>
[UIAlias]
public sealed class UIRankDetailMapUnitTpl : Entity
{
    [Ref] public Image ige_1;
    [Ref] public Image ige_2;
    [Ref] public Image ige_3;

    public sealed record OpenParam(int hero_id, int count) : IUIParam;
}

public static class UIRankDetailMapUnitTplSystem
{
    private static readonly Vector3 BehindTheOthers = new(-23.5f, 10, 0);

    public static Task UpdateView(this UIRankDetailMapUnitTpl self, UIRankDetailMapUnitTpl.OpenParam param)
    {
        // An id missing from the config counts as zero heroes, so all images are hidden.
        var hero = HeroConfigCategory.Instance.GetAll().GetValueOrDefault(param.hero_id);
        var count = hero == null ? 0 : param.count;
        // One hero uses ige_1, two use ige_2 and ige_3, three use them all; any other count shows
        // none.
        self.ige_1.Node.Active = count is 1 or 3;
        self.ige_2.Node.Active = self.ige_3.Node.Active = count is 2 or 3;
        self.ige_1.Node.LocalPosition = count == 3 ? BehindTheOthers : Vector3.Zero;
        return Task.WhenAll(new[] { self.ige_1, self.ige_2, self.ige_3 }.Select(image => image.ShowAsync(self, hero?.avatar_path)));
    }
}

public sealed partial class UIRankDetailMapUnitTplLifeCycle : ATutorialLifeCycle<UIRankDetailMapUnitTpl, UIRankDetailMapUnitTpl.OpenParam>
{
    public override Task BeforeShow(UIRankDetailMapUnitTpl self, UIRankDetailMapUnitTpl.OpenParam param) => self.UpdateView(param);
}
