/*
 * Runs the title screen and the login behind it. AwakeAfterBinding adds the sub-panels and fills
 * login_tasks, BeforeShow resets what is visible, and AfterShow asks for consent where none is
 * stored. Enter leads to EnterGame, which hides the buttons, runs the steps through RunTasks and
 * brings the buttons back on failure. The bar and text show the current step, and success_tasks
 * lets a second try skip what is done. The two listeners open the upgrade and terms panels on
 * events.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The title: the player agrees to the terms, presses Enter and is taken through the login, step by step.</summary>
[UIAlias]
public sealed class UILoginPage : Entity
{
    [Ref("Age_btn"), Click] public Button age_btn;
    [Ref("Agreement_btn"), Click] public Button agreement_btn;
    [Ref("Agreement_close_btn"), Click] public Button agreement_close_btn;
    [Ref("Enter_btn"), Click] public Button enter_btn;
    [Ref("Login_Btn"), Click] public Button login_btn;
    [Ref("Police_btn"), Click] public Button police_btn;
    [Ref("Privacy_btn"), Click] public Button privacy_btn;
    [Ref] public Image obj_server;
    [Ref("Progress_Img")] public Image progress_img;
    [Ref("Agreement_Root")] public Node agreement_root;
    [Ref("Info_Root")] public Node info_root;
    [Ref("Progress_Root")] public Node progress_root;
    [Ref("Age_Tpl")] public Node age_tpl;
    [Ref("Agreement_Tips")] public Node agreement_tips;
    [Ref("Agreement_Tpl")] public Node agreement_tpl;
    [Ref("ForceUpgrade_Tpl")] public Node forceupgrade_tpl;
    [Ref("Privacy_Tpl")] public Node privacy_tpl;
    [Ref("Progress_Txt")] public Text progress_txt;
    [Ref] public Text txt_servername;
    [Ref] public Text txt_serverstate;
    [Ref("Version_Txt")] public Text version_txt;
    [Ref("Passport_InputField")] public InputField passport_inputfield;
    [Ref, Click] public Toggle ui_toggle;

    /// <summary>Bytes of the running download.</summary>
    public long size;

    /// <summary>The login, in its order.</summary>
    public readonly List<ALoginTask> login_tasks = [];

    /// <summary>What the next Enter needn't do again.</summary>
    public readonly HashSet<ALoginTask> success_tasks = [];

    /// <summary>
    /// The step RunTasks is at; EnterGame sets it back to null whether the run succeeds, fails or
    /// throws.
    /// </summary>
    public ALoginTask? running_task;

    public UIForceUpgradeTpl force_upgrade_tpl;
}

public static class UILoginPageSystem
{
    private const string FilingRegistry = "https://beian.miit.gov.cn/";
    private const string DiskFull = "磁盘满了或不能写入，设置没法保存", LoginFailed = "账号登录失败";

    /// <summary>Goes through the login from the first step that hasn't succeeded yet. Returns whether all have now.</summary>
    public static async Task<bool> EnterGame(this UILoginPage self)
    {
        // Without consent nothing starts and nothing is stored. The toggle is checked here too
        // because AfterShow and DirectOpen call this without going through the button.
        if (!self.ui_toggle.IsOn) return false;
        LocalData.SetValue(LocalDataKey.FinishAgreement, true);
        // Read after SetValue, so a setting that could not be written is noticed here. The flag
        // also keeps the catch below from showing the same message twice.
        var has_warned = LocalDataComponent.Instance is { is_saved: false };
        if (has_warned) UIUtils.AutoAlert(DiskFull.Text());
        // Hiding the buttons keeps a second press from starting the steps again while they run.
        self.CheckLoginBtn(force_disable: true);
        self.progress_root.Active = true;
        self.info_root.Active = false;
        var has_entered = false;
        try
        {
            has_entered = await self.RunTasks();
        }
        catch (Exception e)
        {
            Log.Error(e);
            // Both exception types are reported as a disk that can't be written, other ones as a
            // failed login. A disposed page shows neither message, but the log has the error in
            // each case.
            var is_disk_full = e is IOException or UnauthorizedAccessException;
            if (!self.IsDisposed && !(is_disk_full && has_warned))
                UIUtils.AutoAlert((is_disk_full ? DiskFull : LoginFailed).Text());
        }
        self.running_task = null;
        // The last step replaces the page.
        if (self.IsDisposed) return has_entered;
        self.progress_root.Active = false;
        // Only a failed run gives the buttons back; after a successful one they stay hidden.
        if (!has_entered) self.CheckLoginBtn(force_disable: false);
        return has_entered;
    }

    /// <summary>
    /// Runs the steps one after another and stops at the first that returns false; an exception
    /// goes up to EnterGame. Skipped steps still count, so the numbers refer to the whole list:
    /// with 15 steps, the third shows "(3/15)" and fills the bar to 0.2.
    /// </summary>
    private static async Task<bool> RunTasks(this UILoginPage self)
    {
        var count = self.login_tasks.Count;
        for (var number = 1; number <= count; number++)
        {
            var task = self.login_tasks[number - 1];
            if (self.success_tasks.Contains(task)) continue;
            self.progress_img.FillAmount = (float)number / count;
            self.progress_txt.Value = $"{task.task_display_key} ({number}/{count})";
            self.running_task = task;
            if (!await task.Run(self))
            {
                Log.ErrorNoTrace("[Login] failed on {0}!", task.GetType().Name);
                return false;
            }
            // A step with allow_restart is left out of the set, so it runs again at the next Enter
            // even though it succeeded.
            if (!task.allow_restart) self.success_tasks.Add(task);
        }
        return true;
    }

    /// <summary>
    /// The passport field and its login button appear in development builds alone; a release build
    /// gets just the Enter button.
    /// </summary>
    public static void CheckLoginBtn(this UILoginPage self, bool force_disable)
    {
        self.enter_btn.Node.Active = !force_disable;
        self.login_btn.Node.Active = self.passport_inputfield.Node.Active = Define.IsDevelopmentBuild && !force_disable;
    }

    /// <summary>The channel and the installed version, then the versions of content and code in use.</summary>
    public static void ShowVersion(this UILoginPage self, bool with_content)
    {
        // Taken from the built-in asset, while the version after _H comes from app_config, where
        // UpdateResInitTask may have put a newer one.
        var installed = Assets.BuiltIn<AppConfig>(nameof(AppConfig)).version;
        var content = with_content ? "_R" + AppConfig.res_version : "";
        self.version_txt.Value = $"{AppConfig.current_channel.short_name}{installed}{content}_H{AppConfig.app_config.version}";
    }

    /// <summary>For steps that download: how much of <see cref="UILoginPage.size"/> is there.</summary>
    public static void UpdateDownloadProgress(this UILoginPage self, float progress)
    {
        // Overwrites the bar and text RunTasks set for the step; the next step writes them anew.
        // The page's size must be set first: with 3145728 bytes and 0.5 the text reads "1.50
        // MB/3.00 MB".
        self.progress_img.FillAmount = progress;
        // The product is taken in double, since a float holds about seven digits and would round
        // large byte counts.
        self.progress_txt.Value = $"{SizeHelper.GetSize((long)(self.size * (double)progress))}/{SizeHelper.GetSize(self.size)}";
        Assets.Logger.Log($"UpdateDownloadProgress progress = {progress} size = {self.size}");
    }

    public static void ShowUserForceUpgrade(this UILoginPage self, bool need_upgrade, string upgrade_url)
    {
        self.forceupgrade_tpl.Active = need_upgrade;
        if (need_upgrade) self.force_upgrade_tpl.UpdateData(upgrade_url);
    }

    public static void ShowUserAgreement(this UILoginPage self) => self.ShowTerms(agreement: true);
    public static void ShowUserPrivacy(this UILoginPage self) => self.ShowTerms(agreement: false);

    /// <summary>
    /// Both texts share one root, so one is switched off as the other comes on; the close button
    /// hides the root alone.
    /// </summary>
    private static void ShowTerms(this UILoginPage self, bool agreement)
    {
        self.agreement_root.Active = true;
        self.agreement_tpl.Active = agreement;
        self.privacy_tpl.Active = !agreement;
    }

    public static void ShowLoginAgreement(this UILoginPage self, bool is_active) => self.agreement_tips.Active = is_active;

    /// <summary>
    /// EnterGame would just return false without consent, so the missing tick is answered here with
    /// a hint.
    /// </summary>
    public static Task OnClickEnter_btn(this UILoginPage self)
    {
        if (self.ui_toggle.IsOn) return self.EnterGame();
        UIUtils.AutoAlert(LocalizeKey.privacy_tips);
        return Task.CompletedTask;
    }

    public static Task OnClickLogin_Btn(this UILoginPage self) => self.OnClickEnter_btn();

    // The toggle keeps its state itself.
    public static void OnClickui_toggle(this UILoginPage self) { }

    public static void OnClickAgreement_btn(this UILoginPage self) => self.ShowUserAgreement();
    public static void OnClickPrivacy_btn(this UILoginPage self) => self.ShowUserPrivacy();
    public static void OnClickAgreement_close_btn(this UILoginPage self) => self.agreement_root.Active = false;
    public static void OnClickAge_btn(this UILoginPage self) => Game.EventSystem.PublishSync(new AgeIndicationEventEvent(true));
    public static void OnClickPolice_btn(this UILoginPage self) => UIUtils.Browse(FilingRegistry);
}

public sealed partial class UILoginPageLifeCycle : ATutorialLifeCycle<UILoginPage>
{
    public override async Task AwakeAfterBinding(UILoginPage self)
    {
        Trace("UILoginPage.AwakeAfterBinding");
        var ui = self.GetParent<UIBase>();
        await ui.AddTpl<UIAgeIndicationTpl>(self.age_tpl);
        await ui.AddTpl<UILoginTipsTpl>(self.agreement_tips);
        self.force_upgrade_tpl = await ui.AddTpl<UIForceUpgradeTpl>(self.forceupgrade_tpl);

        // The set holds step objects from the list, so both are emptied together before new steps
        // are made.
        self.success_tasks.Clear();
        self.login_tasks.Clear();
        self.login_tasks.AddRange(
        [
            new Forceupgrade_LoginTask(), new DulmoInit_LoginTask(), new Dulmo_LoginTask(), new ServerRedirect_LoginTask(),
            new DownloadAB_LoginTask(), new ComponentInit_LoginTask(), new RefreshLocalize_LoginTask(), new SVCWarmup_LoginTask(),
            new GetGameSetting_LoginTask(), new PassportSignIn_LoginTask(), new GetUserData_LoginTask(), new ConnectTcp_LoginTask(),
            new LoadingRes_LoginTask(), new LoginSuccess_LoginTask(), new EnterGame_LoginTask(),
        ]);
    }

    public override Task BeforeShow(UILoginPage self, IUIParam? param)
    {
        DulmoSDKManager.ShowLogList();
        Trace("BeforeShow");
        self.version_txt.Value = StringHelper.Format("V{0}", AppConfig.app_config.version);
        self.txt_servername.Value = self.txt_serverstate.Value = "";
        // The tick comes from the consent EnterGame stored, so a returning player needn't set it
        // again.
        self.ui_toggle.IsOn = IsStored(LocalDataKey.FinishAgreement);
        self.progress_root.Active = false;
        self.info_root.Active = true;
        self.agreement_root.Active = self.agreement_tips.Active = self.age_tpl.Active = self.forceupgrade_tpl.Active = false;
        DulmoSDKManager.Show_Notice = false;
        self.CheckLoginBtn(force_disable: false);
        return Task.CompletedTask;
    }

    public override Task AfterShow(UILoginPage self, IUIParam? param)
    {
        Trace("AfterShow");
        PlatformHelper.GetAndroidLog(static log =>
        {
            DulmoSDKManager.LogInfo("[UILoginPageLifeCycle] " + DulmoSDKManager.Time_Log);
            DulmoSDKManager.LogInfo("[UILoginPageLifeCycle] " + DulmoSDKManager.App_Start_Ms);
            DulmoSDKManager.LogInfo(log);
        });
        // A WebGL release build starts the login without a press. Where the toggle is still off,
        // EnterGame returns at once and the player has to tick it and press Enter.
        if (!Define.IsDevelopmentBuild && Define.IsWebGL) self.EnterGame().ForgetLog("Login");
        // This key is separate from FinishAgreement: the tips panel stores it when the player
        // agrees, whereas EnterGame stores the other.
        self.ShowLoginAgreement(!IsStored(LocalDataKey.LoginAgreement));
        return Task.CompletedTask;
    }

    private static bool IsStored(LocalDataKey key)
    {
        LocalData.GetValue(key, out bool value);
        return value;
    }

    private static void Trace(string step) =>
        DulmoSDKManager.LogInfo($"[UILoginPageLifeCycle] {step}, time = {Time.Real}, now = {TimeUtil.Now()}");
}

public sealed class UILoginPage_LoginPageShowForceUpgradeEvent_Listener : AUIEvent<UILoginPage, LoginPageShowForceUpgradeEvent>
{
    protected override Task Run(UILoginPage ui, LoginPageShowForceUpgradeEvent args)
    {
        // Only opens the panel: an event without the need for an upgrade changes nothing.
        if (args.need_force_upgrade) ui.ShowUserForceUpgrade(true, args.upgrade_url);
        return Task.CompletedTask;
    }
}

public sealed class UILoginPage_LoginPageShowAgreementEvent_Listener : AUIEvent<UILoginPage, LoginPageShowAgreementEvent>
{
    protected override Task Run(UILoginPage ui, LoginPageShowAgreementEvent args)
    {
        if (args.Show_Agreement) ui.ShowUserAgreement();
        else ui.ShowUserPrivacy();
        return Task.CompletedTask;
    }
}
