/*
 * Walks from the home page to recruiting and to hatching and back by their return buttons, with an
 * account that has six chapters and 20 battles.
 */
using Xunit;
using Zanpari.Engine;

namespace Zanpari.View.Tests;

public sealed class SummonEntryTests : RealGame
{
    [Fact]
    public void Home_leads_to_recruiting_and_hatching_and_both_lead_back()
    {
        Me.SetBattleCount(20);
        Me.PassChapters(6);
        Tap(GoHome(), "Btn_Recruit");
        Tap(Opened<UIRecruitPage>(), "btn_return");
        Tap(Find(Opened<UIHomePage>(), "Menu_hatch").GetBelow<Button>()!.Node);
        Tap(Opened<UIHatchPage>(), "btn_return");
        Assert.True(IsVisible(Opened<UIHomePage>(), "Btn_Recruit"));
    }
}
