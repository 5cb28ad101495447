/*
 * Plays the login as a player does, from the title page through the notice, the requests and the
 * socket to a loaded account, and breaks one step at a time. Title opens the page and PressEnter
 * agrees and enters; replies are changed through Network before the step that asks for them, and
 * Sent shows how far the login came. Other tests damage the files in Device.DataFolder and expect
 * the same character back. Errors that a test provokes are checked and then often cleared from
 * Logged.Errors.
 */
using System.Text;
using System.Text.Json;
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

/// <summary>From Enter to the end of the login, and all that can stop it.</summary>
public sealed class LoginTests : RealGame
{
    /// <summary>
    /// An open socket isn't enough: a ticket can be found only once the account's data is loaded.
    /// </summary>
    private static bool IsSignedIn => NotifyComponent.Instance.IsConnected() && TicketComponent.Instance.Get(FirstTicket) != null;
    private static int FirstTicket => TicketConfigCategory.Instance.GetAll().Keys.First();

    [BothLanguages]
    public void A_new_character_is_named_in_the_language_of_the_game()
    {
        SignInAsNewPlayer();
        Assert.Matches(Say(@"^\p{IsCJKUnifiedIdeographs}+$", "^[A-Za-z]+$"), UserComponent.Instance.user.name);
    }

    [BothLanguages]
    public void The_login_waits_while_the_player_reads_the_notice()
    {
        Server.Settings.Notice = Say("新的精灵来啦！\n本周登录即可领取幻晶球。", "New creatures have arrived!\nLog in this week for free orbs.");
        PressEnter(Title());
        var notice = Opened<UINoticeDetailWindow>();
        Shot("login");
        Assert.Equal(Server.Settings.Notice, TextOf(notice, "Text_content"));
        // The login request must not have left while the notice is open; closing the notice lets
        // it go.
        Assert.Empty(Sent(SERVER_API_USER_LOGIN));

        Tap(notice, "Btn_Close");
        Until(() => IsSignedIn);
        AssertNoFaults(Logged.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_notice_that_fails_to_open_or_is_closed_by_the_game_keeps_nobody_out(bool fails)
    {
        Server.Settings.Notice = "Hello";
        var page = Title();
        // The hook is set after the title page is open and throws for the notice alone; null
        // leaves other assets as they are.
        if (fails) Assets.Package.Made = name => name == nameof(UINoticeDetailWindow) ? throw new IOException("no disk") : null;
        PressEnter(page);
        if (!fails) Finish(UI.Close(Opened<UINoticeDetailWindow>().ui));
        Until(() => IsSignedIn);
    }

    [Theory]
    [InlineData(DULMO_SERVER_API_CHECK_LOGIN)]
    [InlineData(SERVER_API_GET_VERSION_INFO)]
    [InlineData(SERVER_API_GET_GAME_SETTING)]
    [InlineData(SERVER_API_PASSPORT_SIGN_IN)]
    [InlineData(SERVER_API_USER_LOGIN)]
    public void A_request_that_fails_is_told_and_the_next_Enter_goes_on_there(string path)
    {
        Break(path);
        var page = Title();
        PressEnter(page);
        // The player reads words, not the name of a code.
        Assert.DoesNotMatch("[A-Za-z]", Alert());
        // The failed login has to give the button back before it can be tapped again.
        Until(() => IsVisible(page, "Enter_btn"));

        // Clearing the answers repairs the server, and clearing the requests makes the first one
        // after the next Enter stand at index 0. It must be the one that failed: after a failed
        // sign-in, for example, the version isn't asked for again.
        Network.Answers.Clear();
        Network.Requests.Clear();
        Tap(page, "Enter_btn");
        Until(() => IsSignedIn);
        Assert.Equal(path, Network.Requests[0].Path);
    }

    [Theory]
    [InlineData(SERVER_API_GET_GAME_SETTING, false)]
    [InlineData(SERVER_API_GET_GAME_SETTING, true)]
    [InlineData(SERVER_API_PASSPORT_SIGN_IN, false)]
    [InlineData(SERVER_API_PASSPORT_SIGN_IN, true)]
    public void A_closed_server_says_why_and_lets_only_the_white_list_in(string path, bool is_listed)
    {
        var closed = new MsgGameSetting { close = true, tips = "Back at noon" };
        // The two replies name the white list in different places: the version reply has it
        // itself, the sign-in reply has it in game_manager, which is null for a player who isn't
        // listed.
        if (path == SERVER_API_GET_GAME_SETTING)
            Network.Change<MsgVersionMain>(path, reply => (reply.game_setting, reply.in_white_list) = (closed, is_listed));
        else Network.Change<MsgPassportSignInResult>(path, reply =>
            (reply.game_setting, reply.game_manager) = (closed, is_listed ? new MsgGameManager { in_white_list = true } : null));
        PressEnter(Title());
        if (is_listed) Until(() => IsSignedIn);
        else Assert.Equal("Back at noon", TextOf(Opened<UINoticeDetailWindow>(), "Text_content"));
        Assert.Equal(is_listed ? 1 : 0, Sent(SERVER_API_USER_LOGIN).Count);
    }

    [BothLanguages]
    public void A_suspended_player_can_only_ask_for_help_or_quit()
    {
        Network.Change<MsgPassportSignInResult>(SERVER_API_PASSPORT_SIGN_IN, reply => reply.game_manager!.if_stop = true);
        PressEnter(Title());
        var window = Opened<UIPassportStopWindow>();
        Play(0.2);
        // The refused login logs this error by design. Only lines with this beginning are removed,
        // so others still show.
        Logged.Errors.RemoveAll(error => error.StartsWith("[Login] failed"));
        Shot("stopped");

        // Neither a tap beside the window nor its cancel button may quit; only the submit button
        // does.
        Tap(window, "Bg_Btn");
        Tap(window, "Cancel_Btn");
        Assert.False(Loop.IsQuitting);
        Tap(window, "Submit_Btn");
        Assert.True(Loop.IsQuitting);
        Assert.Empty(Sent(SERVER_API_USER_LOGIN));
    }

    [Fact]
    public void A_socket_that_cant_be_opened_is_tried_again_after_one_question()
    {
        // The added path spoils the socket's address while the sign-in itself still succeeds.
        Network.Change<MsgPassportSignInResult>(SERVER_API_PASSPORT_SIGN_IN, reply => reply.notify_node_list[0].ip += "/nowhere");
        PressEnter(Title());
        var question = Opened<UIPopupWindow>();
        Assert.Equal("连接服务器失败", TextOf(question, "Title_Text"));

        // The spoiled address is dropped before the question is answered, so the next try can't
        // use it.
        NotifyComponent.Instance.node_list.Clear();
        Tap(question, "Cancel_Btn");
        Until(() => IsSignedIn);
        // A further second gives a wrong second question time to appear.
        Play(1);
        Assert.False(UI.IsOpening<UIPopupWindow>());
    }

    [Fact]
    public void A_loader_that_fails_keeps_nobody_out_and_a_Wi_Fi_page_is_no_update()
    {
        // The refused loader only shows its message, and the login goes on without those
        // fragments.
        Network.Answers[SERVER_API_USER_HERO_DEBRIS_GET_ALL] = _ => Wire.Refusal(ResultCode.ServerError, "server/failed");
        // A Wi-Fi login page answers with HTML whatever is asked, so text that can't be read as an
        // update must not stop the player.
        Network.Answers[SERVER_HOT_FIX] = Network.Answers[SERVER_FORCE_UPGRADE] = _ => Encoding.UTF8.GetBytes("<html>Welcome</html>");
        SignIn();
        Assert.Equal("server/failed".Text(), Alert());
    }

    [Fact]
    public void The_partners_hear_of_a_login_and_the_log_holds_no_secret()
    {
        SignInAsNewPlayer();
        Assert.Equal(
            [TAEventName.dbu_device_active_time, TAEventName.db_loading_start, TADataHelper.UserSet, TAEventName.db_loading_success,
                TAEventName.db_enter_game],
            TADataHelper.records.Select(record => record.name).Take(5));
        // The last record must already carry the full account id, which is the login entry and the
        // uid joined by an underscore.
        Assert.Equal($"{PassportComponent.Instance.login_entry_id}_{Me.Uid}", TADataHelper.records.Last().account_id);

        var check = Assert.Single(Sent(DULMO_SERVER_API_CHECK_LOGIN));
        var partner = PartnerConfig.instance;
        // The signature is worked out again here from the app id, the account, the time that was
        // sent and the key, in this order.
        Assert.Equal(EncryptUtils.GetMD5($"{partner.app_id}me{check["time"]}{partner.app_key}"), check["sign"]);
        Assert.DoesNotContain(Logged.All, line => line.Contains(PassportComponent.Instance.token!) || line.Contains(partner.app_key));
    }

    /// <summary>The names are those that players' devices have.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void What_an_earlier_game_has_left_on_the_device_leads_to_the_character_and_pays_for_his_last_battle(bool damaged)
    {
        Me.PassChapters(4);
        var chapter = BattleStandloneConfigCategory.Instance.Get(Me.Get<ChapterProgress>().current_id)!;
        // A won battle of the current chapter that was never reported. The login has to send it,
        // so the game should then stand at chapter.next_id.
        var results = $$$"""
            [{"id":"3f2b8c1e-5d0a-4c9b-9a57-1f6f0e6a7d21","path":"/api/standalone/settlement","form":{"uid":"{{{Me.Uid}}}",
            "id":"{{{chapter.id}}}","passed_wave":"{{{chapter.box3_wave}}}","success":"True","score":"0","battle_key":"3f2b8c1e"}}]
            """;
        Device.DataFolder = Directory.CreateTempSubdirectory().FullName;
        var preferences = JsonSerializer.Serialize(new { LocalAccount = Passport, Language = "?", unsent_results = results });
        // A raw line break inside a JSON string is invalid, so replacing the question mark spoils
        // the whole file for a parser, yet leaves the account and the result readable in it. That
        // costs one logged error.
        File.WriteAllText(Path.Combine(Device.DataFolder, "preferences.json"), damaged ? preferences.Replace('?', '\n') : preferences);
        SignIn();
        Assert.Equal((Me.Uid, chapter.next_id), (UserComponent.Instance.user.uid, StandaloneComponent.Instance.cur_id));
        Assert.Equal(damaged ? 1 : 0, Logged.Errors.Count);
        Logged.Errors.Clear();
    }

    [Fact]
    public void Damaged_preferences_lead_to_the_same_character()
    {
        SignIn();
        var settings = File.ReadAllBytes(Path.Combine(Device.DataFolder, "why_you_care.dat"));
        Device.DataFolder = Directory.CreateTempSubdirectory().FullName;
        // Only the settings are carried over whole. The preferences break off inside a key, so the
        // account can come only from the settings.
        File.WriteAllBytes(Path.Combine(Device.DataFolder, "why_you_care.dat"), settings);
        File.WriteAllText(Path.Combine(Device.DataFolder, "preferences.json"), """{"LocalAcc""");
        SignIn();
        Assert.Equal(Me.Uid, UserComponent.Instance.user.uid);
        Assert.Contains(".damaged", Assert.Single(Logged.Errors));
    }

    [Fact]
    public void A_flipped_bit_in_the_accounts_id_leads_to_the_same_character()
    {
        Device.DataFolder = Directory.CreateTempSubdirectory().FullName;
        SignInAsNewPlayer();
        var id = Preferences.Get(LocalPlatform.Account, "");
        // Flipping the bit worth 64 turns '3' (51) into 's' (115), for example. The login must
        // find the character and also write the right id back.
        Preferences.Set(LocalPlatform.Account, (char)(id[0] ^ 64) + id[1..]);
        SignIn();
        Assert.Equal((Me.Uid, id), (UserComponent.Instance.user.uid, Preferences.Get(LocalPlatform.Account, "")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_account_is_found_in_what_is_left_of_damaged_files(bool both_files)
    {
        Device.DataFolder = Directory.CreateTempSubdirectory().FullName;
        SignInAsNewPlayer();
        var written = File.ReadAllBytes(Stored("preferences.json"));
        var settings = File.ReadAllBytes(Stored("why_you_care.dat"));
        // One flipped bit damages the settings, while nearly all of their content stays in place.
        settings[0] ^= 1;
        // Stored reads DataFolder at each call, so the reads above use the old folder and the
        // writes below the new, empty one.
        Device.DataFolder = Directory.CreateTempSubdirectory().FullName;
        // An older game has left no copy in the settings.
        if (both_files) File.WriteAllBytes(Stored("why_you_care.dat"), settings);
        // Either the preferences are empty and the id must come from the damaged settings, or they
        // lack their last 10 bytes and are the only source. Each damaged file logs one error, so 2
        // or 1.
        File.WriteAllBytes(Stored("preferences.json"), both_files ? [] : written[..^10]);
        SignIn();
        Assert.Equal(Me.Uid, UserComponent.Instance.user.uid);
        Assert.Equal(both_files ? 2 : 1, Logged.Errors.Count);
        Logged.Errors.Clear();

        static string Stored(string name) => Path.Combine(Device.DataFolder, name);
    }

    [BothLanguages]
    public void Settings_that_cant_be_saved_are_told_and_keep_nobody_out()
    {
        var page = Title();
        Until(() => page.agreement_tips.Active);
        // As on a full disk, the new file can't be written.
        Directory.CreateDirectory(Path.Combine(Device.DataFolder, $"why_you_care.dat.{Environment.ProcessId}.new"));
        Tap(page, "btn_agree");
        Tap(page, "Enter_btn");
        Assert.StartsWith("[LocalData] The settings can't be saved", Assert.Single(Logged.Errors));
        Logged.Errors.Clear();
        Play(0.3);
        SavePicture($"login-disk-full-{Say("zh", "en")}");
        Assert.Equal("磁盘满了或不能写入，设置没法保存".Text(), Alert());
        Until(() => IsSignedIn);
    }

    /// <summary>
    /// Unlike settings, an account that can't be stored stops the login before the sign-in request,
    /// since the next start couldn't find that character again. A second Enter must fail in the
    /// same way.
    /// </summary>
    [Fact]
    public void A_new_account_that_cant_be_stored_isnt_played()
    {
        var page = Title();
        // The empty folder holds no account, so Enter has to make one.
        Device.DataFolder = Directory.CreateTempSubdirectory().FullName;
        Directory.CreateDirectory(Path.Combine(Device.DataFolder, $"preferences.json.{Environment.ProcessId}.new"));
        PressEnter(page);
        Assert.Equal("磁盘满了或不能写入，设置没法保存".Text(), Alert());
        Logged.Errors.Clear();
        Tap(page, "Enter_btn");
        Alert();
        Assert.Empty(Sent(SERVER_API_PASSPORT_SIGN_IN));
    }

    [Fact]
    public void After_a_logout_nothing_of_the_former_account_is_left()
    {
        var goods = new ThingGoodsParam(GameConst.PAY_TICKET, 3);
        var fragments = new ThingHeroDebrisParam(5016, 4);
        var hero = new ThingHeroParam(5001, 1);
        var step = HeroLevelConfigCategory.Instance.Get(UnitRare.Mythic, 1)!;
        // The cost of the first Mythic level is given along with the hero, so that the level dot
        // lights up and can be seen to go out later.
        Me.Give(goods, fragments, Gold(1234), hero, new ThingGoodsParam(step.GetCostId(), step.GetCostCount()));
        Network.Change<MsgVersionInfo>(SERVER_API_GET_VERSION_INFO, reply => reply.server_type = ServerType.Review);
        SignIn();
        Assert.Equal(3, BagComponent.Instance.GetCount(goods.cfg_id));
        Assert.True(HasLevelDot());

        // With another account id stored before the logout, the next Enter signs in a different
        // character.
        Preferences.Set(LocalPlatform.Account, "another");
        LocalPlatform.Logout();
        Play(1);
        Tap(Opened<UILoginPage>(), "Enter_btn");
        Until(() => NotifyComponent.Instance.IsConnected());
        Play(1);
        Assert.NotEqual(Me.Uid, UserComponent.Instance.user.uid);
        Assert.Equal((0, 0), (BagComponent.Instance.GetCount(goods.cfg_id), HeroDebrisComponent.Instance.GetCount(fragments.cfg_id)));
        // Both characters begin with the same gold, so the new one has what Me has without the
        // 1234 given above.
        Assert.Equal(Me.Count(MoneyType.Gold) - 1234, MoneyComponent.Instance.GetCount(MoneyType.Gold));
        Assert.Null(HeroComponent.Instance.GetHero(hero.cfg_id));
        Assert.False(HasLevelDot());

        bool HasLevelDot() => RedDotManager.GetState("HeroLevelUp_New", $"{hero.cfg_id}", $"{hero.cfg_id}");
    }

    [Fact]
    public void Old_native_code_stops_the_login_although_no_content_is_missing()
    {
        var page = Title();
        // The adaptor is static, so the finally block takes it out again for later tests.
        HotfixComponent._ADAPTOR = new AndroidAdaptor(new UnpatchedDevice());
        try
        {
            PressEnter(page);
            Assert.Contains($"{HotfixState.RawFileCopyFailed}", Opened<UIPopupWindow>().contnent_text.Value);
            Assert.Empty(Sent(SERVER_API_USER_LOGIN));
        }
        finally
        {
            HotfixComponent._ADAPTOR = null;
        }
    }

    private UILoginPage Title()
    {
        // The value is dropped: Me is read for what reading it does, and that has to happen before
        // the game starts.
        _ = Me;
        return Start();
    }

    /// <summary>
    /// Agreeing comes first. Later tries on the same page tap only Enter, as the agreement holds.
    /// </summary>
    private static void PressEnter(UILoginPage page)
    {
        Tap(page, "btn_agree");
        Tap(page, "Enter_btn");
    }

    /// <summary>
    /// A device whose native code stays old, because doPatch reports failure for whatever it is
    /// given.
    /// </summary>
    private sealed class UnpatchedDevice : INativePatchBridge
    {
        public string getArchAbi() => "arm64-v8a";
        public string getVersion() => "0.9.0";
        public bool doPatch(string version, string patch_zip, string? patch_dir) => false;
        public void Dispose() { }
    }
}
