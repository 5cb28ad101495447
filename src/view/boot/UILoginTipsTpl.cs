/*
 * Asks for consent on a panel over the title. Agreeing hides the panel, stores the answer and sets
 * the login page's toggle; closing and cancelling both go through Leave, which ends the game. The
 * links to the texts publish an event that the login page's listener answers, and the panel itself
 * stays open meanwhile.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>Asks for the player's consent at the first start. Refusing quits the game.</summary>
[UIAlias]
public sealed class UILoginTipsTpl : Entity
{
    [Ref("Agreement_btn"), Click] public Button agreement_btn;
    [Ref, Click] public Button btn_agree;
    [Ref, Click] public Button btn_cancel;
    [Ref("Btn_close"), Click] public Button btn_close;
    [Ref("Btn_mask"), Click] public Empty4Raycast btn_mask;
    [Ref("Privacy_btn"), Click] public Button privacy_btn;
    [Ref("Privacy2_btn"), Click] public Button privacy2_btn;
}

public static class UILoginTipsTplSystem
{
    /// <summary>
    /// A press on the mask does nothing, so the panel waits for one of the answers.
    /// </summary>
    public static void OnClickBtn_mask(this UILoginTipsTpl self) { }

    public static void OnClickBtn_close(this UILoginTipsTpl self) => self.Leave();
    public static void OnClickbtn_cancel(this UILoginTipsTpl self) => self.Leave();

    public static void OnClickbtn_agree(this UILoginTipsTpl self)
    {
        self.Hide();
        // Keeps AfterShow of the login page from bringing the panel up again. FinishAgreement is
        // not written here but by EnterGame.
        LocalData.SetValue(LocalDataKey.LoginAgreement, true);
        // The title's switch asks for the same two texts, and nobody should have to agree twice.
        UIComponent.Instance.GetOne<UILoginPage>()?.ui_toggle.IsOn = true;
    }

    public static void OnClickAgreement_btn(this UILoginTipsTpl self) => ShowTerms(agreement: true);
    public static void OnClickPrivacy_btn(this UILoginTipsTpl self) => ShowTerms(agreement: false);
    public static void OnClickPrivacy2_btn(this UILoginTipsTpl self) => ShowTerms(agreement: false);

    private static void Leave(this UILoginTipsTpl self)
    {
        self.Hide();
        PlatformHelper.ForceExit();
    }

    private static void ShowTerms(bool agreement) => Game.EventSystem.PublishSync(new LoginPageShowAgreementEvent(agreement));

    private static void Hide(this UILoginTipsTpl self) => self.GetParent<UIBase>().gameobject.Active = false;
}
