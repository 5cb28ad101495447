/*
 * Shows the player's own card and settings, and leads on to renaming, avatars, servers, gift codes
 * and the legal texts. BeforeShow stores the card data and starts Show, which fills the texts,
 * switches and pictures and hands the data to the record template added at binding. Switch
 * handlers change the setting first and then call ShowSwitches, which redraws all four from the
 * settings themselves. Event classes at the end update the name, frame or avatar when the player
 * changes them elsewhere.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The player's own card, the switches of this device, and the ways to all that concerns the account.</summary>
[UIAlias]
public sealed class UISetWindow : Entity
{
    [Ref("Btn_Close"), Click] public Empty4Raycast btn_close;
    [Ref("Btn_CloseLittle"), Click] public Button btn_closelittle;

    [Ref] public Image img_head;
    [Ref] public Image img_face_frame;
    [Ref] public Text text_name;
    [Ref("Text_id")] public Text text_id;
    [Ref("Text_Level")] public Text text_level;
    [Ref, Click] public Button btn_change_face;
    [Ref, Click] public Button btn_rename;
    [Ref("Button_copy"), Click] public Button button_copy;
    [Ref] public Node tpl_record;

    // Each is on while its setting is off, and so inverted="true" in the UI file.
    [Ref, Click] public Toggle btn_music;
    [Ref, Click] public Toggle btn_sound;
    [Ref, Click] public Toggle btn_shake;
    [Ref, Click] public Toggle btn_hud;

    [Ref("InputField_Giftcode")] public InputField inputfield_giftcode;
    [Ref, Click] public Button btn_duihuan;
    [Ref("Server_Btn"), Click] public Button server_btn;
    [Ref("Faq_Btn"), Click] public Button faq_btn;
    [Ref("Version_Txt")] public Text version_txt;

    [Ref("Agreement_Btn"), Click] public Button agreement_btn;
    [Ref("Privacy_Btn"), Click] public Button privacy_btn;
    [Ref("Agreement_close_btn"), Click] public Button agreement_close_btn;
    /// <summary>
    /// Parent switch for both legal texts: ShowTerms turns it on, and the close button and each new
    /// showing turn it off.
    /// </summary>
    [Ref("Agreement_Root")] public Node agreement_root;
    [Ref("Agreement_Tpl")] public Node agreement_tpl;
    [Ref("Privacy_Tpl")] public Node privacy_tpl;

    /// <summary>
    /// Added at binding, so it exists before Show uses it.
    /// </summary>
    public UIPlayerRecordTpl record_tpl;
    public MsgProvideData data;

    /// <param name="data">The player's card, as others get it.</param>
    public sealed record OpenParam(MsgProvideData data) : IUIParam;
}

public static class UISetWindowSystem
{
    private static UserSettingComponent Settings => UserSettingComponent.Instance;

    /// <summary>
    /// Needs data and record_tpl to be set. Texts and switches are written at once; the returned
    /// task covers the pictures and the records.
    /// </summary>
    public static Task Show(this UISetWindow self)
    {
        var user = SignedIn.user;
        // A player without a name is shown under the default one, as in the rename window.
        self.RefreshUserName(string.IsNullOrEmpty(user.name) ? LocalizeKey.OriginalName.Text() : user.name);
        self.text_id.Value = user.uid;
        self.text_level.Value = $"{user.level}";
        self.version_txt.Value = $"V{AppConfig.app_config.version}";
        self.ShowSwitches();
        return Task.WhenAll(
            UserFaceUtils.UpdateSelfFace(self.img_head, self.ui), UserFaceUtils.UpdateSelfFaceFrame(self.img_face_frame, self.ui),
            self.record_tpl.Show(self.data));
    }

    /// <summary>
    /// Shared by Show and the name event, so a rename appears without redrawing the rest.
    /// </summary>
    public static void RefreshUserName(this UISetWindow self, string name) => self.text_name.Value = name;

    public static Task OnClickBtn_Close(this UISetWindow self) => self.CloseWithClick();
    public static Task OnClickBtn_CloseLittle(this UISetWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickbtn_rename(this UISetWindow self) => UIComponent.Instance.Open<UIRenameWindow>();
    public static Task OnClickbtn_change_face(this UISetWindow self) => UIComponent.Instance.Open<UIFaceChangeWindow>();
    /// <summary>
    /// Copies the id as displayed, which Show has put there.
    /// </summary>
    public static void OnClickButton_copy(this UISetWindow self) => U8SDKManager.SetClipboardData(self.text_id.Value!);

    public static Task OnClickFaq_Btn(this UISetWindow self)
    {
        // The hint does not end the handler; the call below is made on every platform.
        if (!Define.IsWebGL) UIUtils.AutoAlert("只有小游戏版可以联系客服".Text());
        return U8SDKManager.OpenCustomerService();
    }

    public static async Task OnClickServer_Btn(this UISetWindow self)
    {
        // Awaited first, so the request for the list has finished before the window that offers
        // the servers opens.
        await SwitchServerComponent.Instance.GetServerList(DulmoSDKManager.Client_Id);
        await UIComponent.Instance.Open<UIServerChooseWindow>();
    }

    public static void OnClickbtn_music(this UISetWindow self)
    {
        // Sound and music are flipped through AudioComponent; shake and HUD go through Flip, which
        // also writes LocalData.
        AudioComponent.enable_bgm = !AudioComponent.enable_bgm;
        self.ShowSwitches();
    }

    public static void OnClickbtn_sound(this UISetWindow self)
    {
        AudioComponent.enable_effect = !AudioComponent.enable_effect;
        self.ShowSwitches();
    }

    /// <summary>
    /// Passed by ref, so Flip can change the setting in place and one method serves both switches.
    /// </summary>
    public static void OnClickbtn_shake(this UISetWindow self) => self.Flip(ref Settings.open_shake, LocalDataKey.Shake);
    public static void OnClickbtn_hud(this UISetWindow self) => self.Flip(ref Settings.open_hud, LocalDataKey.Hud);

    /// <summary>The reward comes as a push, and a refusal has been shown by the time the request returns.</summary>
    public static async Task OnClickbtn_duihuan(this UISetWindow self)
    {
        // Catches null and the empty text alike. Spaces count as content and are sent.
        if (self.inputfield_giftcode.Value is not { Length: > 0 } code)
        {
            UIUtils.AutoAlert("兑换码不能为空".Text());
            return;
        }
        await UserCommand.ExchangeGiftCode(code);
        // Cleared once the request returns, whether the code was accepted or refused.
        self.inputfield_giftcode.Value = "";
    }

    public static void OnClickAgreement_Btn(this UISetWindow self) => self.ShowTerms(privacy: false);
    public static void OnClickPrivacy_Btn(this UISetWindow self) => self.ShowTerms(privacy: true);
    public static void OnClickAgreement_close_btn(this UISetWindow self) => self.agreement_root.Active = false;

    /// <summary>
    /// Shows exactly one of the two texts: each is set from the same flag, so the other one is
    /// hidden.
    /// </summary>
    private static void ShowTerms(this UISetWindow self, bool privacy)
    {
        self.agreement_root.Active = true;
        self.agreement_tpl.Active = !privacy;
        self.privacy_tpl.Active = privacy;
    }

    /// <summary>
    /// The live setting changes first, then the stored copy, then the toggles, which read the live
    /// one.
    /// </summary>
    private static void Flip(this UISetWindow self, ref bool setting, LocalDataKey key)
    {
        setting = !setting;
        LocalData.SetValue(key, setting);
        self.ShowSwitches();
    }

    /// <summary>
    /// The toggles are inverted: with enable_bgm true, btn_music.IsOn becomes false. Redrawing from
    /// the settings also overrides whatever state a click left on the toggle.
    /// </summary>
    private static void ShowSwitches(this UISetWindow self)
    {
        self.btn_music.IsOn = !AudioComponent.enable_bgm;
        self.btn_sound.IsOn = !AudioComponent.enable_effect;
        self.btn_shake.IsOn = !Settings.open_shake;
        self.btn_hud.IsOn = !Settings.open_hud;
    }
}

public sealed partial class UISetWindowLifeCycle : ATutorialLifeCycle<UISetWindow, UISetWindow.OpenParam>
{
    public override async Task AwakeAfterBinding(UISetWindow self) =>
        self.record_tpl = await self.ui.AddTpl<UIPlayerRecordTpl>(self.tpl_record);

    public override Task BeforeShow(UISetWindow self, UISetWindow.OpenParam param)
    {
        self.data = param.data;
        // The window may have been left with a legal text open, so each showing starts with it
        // hidden.
        self.agreement_root.Active = false;
        // Not awaited, so the window appears without waiting for pictures and records, which fill
        // in afterwards.
        self.Show().ForgetLog("[UI]");
        return Task.CompletedTask;
    }
}

public sealed class UserNameChange_RefreshUISetWindowNameUI : AUIEvent<UISetWindow, UserNameChange>
{
    protected override Task Run(UISetWindow ui, UserNameChange args)
    {
        ui.RefreshUserName(args.name);
        return Task.CompletedTask;
    }
}

/// <summary>
/// Listens for a change of frame, not of name, and redraws the frame picture alone.
/// </summary>
public sealed class UserNameChange_UserFaceFrameChange : AUIEvent<UISetWindow, UserFaceFrameChange>
{
    protected override Task Run(UISetWindow ui, UserFaceFrameChange args) => UserFaceUtils.UpdateSelfFaceFrame(ui.img_face_frame, ui.ui);
}

public sealed class UserWeixinHeadChange_RefreshUISetWindowHeadUI : AUIEvent<UISetWindow, UserHeadChange>
{
    protected override Task Run(UISetWindow ui, UserHeadChange args) => UserFaceUtils.UpdateSelfFace(ui.img_head, ui.ui);
}

public sealed class UISetWindowSample : AOpenSample<UISetWindow>
{
    /// <summary>
    /// Opens the window with the signed-in player's own card, fetched by uid; the fetch must give a
    /// card, since Show reads it.
    /// </summary>
    public override async Task<IUIParam?> Prepare() =>
        new UISetWindow.OpenParam((await CheckUserComponent.Instance.OpenCheckUserDataDialog(SignedIn.user.uid))!);
}
