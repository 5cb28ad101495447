/*
 * Tests the settings window with its record card, switches and gift codes, and the windows for
 * renaming and for avatars and frames that open from it. OpenSettings brings up the hub page,
 * keeps it in _page and taps the avatar; OpenRename and OpenLooks go one window further. Tests
 * change the player on the server through Me and compare the windows, the top bar and the sent
 * requests. Collect supplies a grown collection where the card or an avatar's condition needs one.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

/// <summary>The settings behind the top bar's avatar, and the windows for name and looks.</summary>
public sealed class ProfileTests : OnHubPage
{
    /// <summary>
    /// Set by OpenSettings and null before it. A later call replaces it, so it stands for the page
    /// opened last through that method.
    /// </summary>
    private UISampleHubPage _page = null!;

    /// <summary>
    /// The picture's address is static and has to be emptied, or the next test would begin with a
    /// platform avatar.
    /// </summary>
    public override void Dispose()
    {
        U8SDKManager.avatarUrl = "";
        base.Dispose();
    }

    [BothLanguages]
    public void The_card_shows_records_and_the_best_of_the_collection()
    {
        var window = OpenSettings();
        Shot("new");
        // A new player owns no artifact, so the card shows its note instead of a list.
        Assert.True(IsVisible(window, "no_artifact"));
        Tap(window, "Button_copy");
        Assert.Equal(Me.Uid, Loop.Backend.Clipboard);
        Tap(window, "Privacy_Btn");
        Shot("privacy");
        Assert.Equal((true, false), (IsVisible(window, "Privacy_Tpl"), IsVisible(window, "Agreement_Tpl")));
        Tap(window, "Agreement_close_btn");
        Tap(window, "Btn_CloseLittle");
        Until(() => !UI.IsOpening<UISetWindow>());

        Collect();
        // Only record 2 is written. It fills the three hard fields, while the normal one stays at
        // 0.
        Me.Edit(player => player.Get<AdventureProgress>().records[2] =
            new() { wins = 3, best_score = 45210, waves = { cfg_id = 2, history_max_wave = 80 } });
        Tap(_page, "Head_Btn");
        window = Opened<UISetWindow>();
        Shot("full");
        Assert.Equal(["0", "3", "80", "45210"],
            new[] { "normal_pass", "hard_pass", "hard_wave", "hard_points" }.Select(key => TextOf(window, $"text_{key}")));
        Assert.Equal((4, 4), (Rows<UIHeroViewItemTpl>(window).Count, Rows<UIArtifactViewitemTpl>(window).Count));
        var second = Rows<UIHeroViewItemTpl>(window)[1];
        Tap(second, "btn_click");
        var hero = Opened<UIHeroInfoWindow>();
        Play(1);
        // The hero's window gets the very data of the row and hides its buttons, since the card is
        // only for looking.
        Assert.Equal((true, second.data), (hero.param.hide_btn, hero.param.msg_hero));
        Finish(UI.Close(hero.ui));
        var artifact = Rows<UIArtifactViewitemTpl>(window)[1];
        Tap(artifact, "Btn_Bg");
        var view = Opened<UIArtifactViewWindow>();
        Assert.Contains(artifact.txt_name.PlainValue, view.ui.gameobject.GetAllBelow<Text>().Select(text => text.PlainValue));
        Finish(UI.Close(view.ui));
        Tap(window, "Server_Btn");
        Opened<UIServerChooseWindow>();
    }

    [BothLanguages]
    public void Every_name_fits_its_cell()
    {
        var record = OpenSettings().record_tpl;
        // Hidden heroes are left out. Each row needs only a config id, so names can be drawn for
        // heroes that the player does not own.
        var heroes = HeroConfigCategory.Instance.GetAll().Values.Where(row => !row.Hide)
            .Select(row => new UIHeroViewItemTpl.OpenParam(new() { config_id = row.id }));
        var artifacts = ArtifactConfigCategory.Instance.GetAll().Keys.Select(id => new UIArtifactViewitemTpl.OpenParam(new() { id = id }));
        // Groups of four match the number of cells that a full card shows. Nothing is asserted
        // here; each group is left to Shot, in both languages.
        foreach (var four in heroes.Chunk(4))
        {
            Finish(record.ui.ReplaceTpls<UIHeroViewItemTpl>(record.panel_hero, four, "hero"));
            Shot("names");
        }
        // The new player's note would otherwise lie over the artifacts drawn next.
        record.no_artifact.Active = false;
        foreach (var four in artifacts.Chunk(4))
        {
            Finish(record.ui.ReplaceTpls<UIArtifactViewitemTpl>(record.panel_artifact, four, "artifact"));
            Shot("names");
        }
    }

    [Fact]
    public void Switches_take_effect_at_once_and_outlast_a_restart()
    {
        var window = OpenSettings();
        // Shake is tapped twice and so ends where it began, music and hud are tapped once and end
        // off, and sound is not touched.
        foreach (var key in new[] { "btn_music", "btn_hud", "btn_shake", "btn_shake" }) Tap(window, key);
        // The first round looks at the effect at once, the second opens the settings anew and must
        // find the same.
        foreach (var restart in new[] { false, true })
        {
            if (restart) window = OpenSettings();
            var device = UserSettingComponent.Instance;
            Assert.Equal([false, true, true, false],
                [AudioComponent.enable_bgm, AudioComponent.enable_effect, device.open_shake, device.open_hud]);
            // IsOn of these buttons is the reverse of the setting: true means switched off. Both
            // lists run in the order music, sound, shake, hud.
            Assert.Equal([true, false, false, true],
                [window.btn_music.IsOn, window.btn_sound.IsOn, window.btn_shake.IsOn, window.btn_hud.IsOn]);
        }
    }

    [Fact]
    public void A_gift_code_is_sent_as_typed_and_an_empty_one_not_at_all()
    {
        Server.Settings.GiftCodes["HELLO"] = ThingText.Write(Coins(5));
        var window = OpenSettings();
        Tap(window, "btn_duihuan");
        Assert.Equal(["兑换码不能为空"], Alerts());
        Type(window, "InputField_Giftcode", " hello");
        Tap(window, "btn_duihuan");
        Opened<UICommonRewardWindow>();
        // The code goes out with its space and small letters although the server lists it as
        // HELLO, so matching is the server's business. Single also shows that the tap with the
        // empty field sent nothing.
        Assert.Equal(" hello", Assert.Single(Sent(SERVER_API_GIFT_CODE_EXCHANGE))["gift_code_id"]);
        Assert.Equal("", window.inputfield_giftcode.Value);
    }

    [BothLanguages]
    public void The_first_rename_is_free_and_the_next_has_a_price()
    {
        var price = GlobalConfigCategory.Single.account_rename_cost;
        // The player has one less than the price. The first rename must work all the same, and the
        // second must wait for the missing one.
        Me.Set(price.Clone(price.GetCount() - 1));
        var settings = OpenSettings();
        var window = OpenRename(settings);
        Tap(window, "btn_random_name");
        Assert.Matches(Say(@"^\p{IsCJKUnifiedIdeographs}+$", "^[A-Za-z]{6,15}$"), window.txt_name.Value);
        Shot("free");
        Assert.Equal(Say("免费", "Free"), TextOf(window, "txt_cost"));
        Type(window, "txt_name", " Robin ");
        Tap(window, "btn_rename");
        Until(() => !UI.IsOpening<UIRenameWindow>());
        // The name was typed with spaces around it and is stored without them. Both the settings
        // and the top bar below must change without being reopened.
        Assert.Equal(("Robin", "Robin"), (TextOf(settings, "text_name"), _page.bar.text_name.Value));
        Play(4);

        window = OpenRename(OpenSettings());
        Shot("priced");
        Assert.Equal(("Robin", $"{price.GetCount()}"), (window.txt_name.Value, TextOf(window, "txt_cost")));
        Type(window, "txt_name", "Wren");
        // The first rename is still among the recorded requests and would spoil the check that the
        // grey button sends none.
        Network.Requests.Clear();
        Assert.True(IsGrey(window, "btn_rename"));
        Tap(window, "btn_rename");
        Assert.Empty(Sent(SERVER_API_USER_CHANGE_NAME));
        // This single unit completes the price: the button wakes while the window is open, and
        // after the rename nothing is left.
        Give(price.Clone(1));
        Assert.False(IsGrey(window, "btn_rename"));
        Tap(window, "btn_rename");
        Until(() => !UI.IsOpening<UIRenameWindow>());
        Assert.Equal(("Wren", 0), (Me.Get<Profile>().name, Me.Count(price)));
    }

    [Fact]
    public void After_a_rename_whose_answer_was_lost_the_next_one_shows_its_price()
    {
        var window = OpenRename(OpenSettings());
        Type(window, "txt_name", "Robin");
        // Only the reply is lost: the server has renamed the player and used up the free turn. The
        // window must find that out and show the price.
        Network.LosesNextReply = true;
        Tap(window, "btn_rename");
        Until(() => TextOf(window, "txt_cost") == $"{GlobalConfigCategory.Single.account_rename_cost.GetCount()}");
    }

    /// <summary>
    /// Where typed and left are equal, the name stays in the field and is refused on the tap. Where
    /// they differ, typing alone cuts it and gives the alert: nine Chinese characters become seven,
    /// and the emoji goes whole although it takes two chars in a string.
    /// </summary>
    [Theory]
    [InlineData("   ", "   ", "名字为空")]
    [InlineData("Taken", "Taken", "名字重复")]
    [InlineData("<b>", "<b>", "含有敏感字符，请重新输入")]
    [InlineData("一二三四五六七八九", "一二三四五六七", "最多7个汉字或15个字母")]
    [InlineData("twelve-letter😀", "twelve-letter", "最多7个汉字或15个字母")]
    public void A_name_that_will_not_do_gets_one_alert(string typed, string left, string alert)
    {
        // Another player takes the name first, so that the duplicate case has something to collide
        // with.
        Server.SignIn("other").Post(SERVER_API_USER_CHANGE_NAME, new { name = "Taken" });
        var window = OpenRename(OpenSettings());
        Type(window, "txt_name", typed);
        if (typed == left) Tap(window, "btn_rename");
        Assert.Equal([alert], Alerts());
        Assert.Equal((left, 0), (window.txt_name.Value, UserComponent.Instance.user.rename_times));
    }

    [Fact]
    public void A_stored_name_that_is_too_long_is_cut_in_silence()
    {
        Me.Edit(player => player.Profile.name = "A name from the old days");
        // The limit is 15 letters, and "A name from the" has exactly 15 with its spaces. The cut
        // does not come from typing, so no alert may appear.
        Assert.Equal("A name from the", OpenRename(OpenSettings()).txt_name.Value);
        Assert.Empty(Alerts());
    }

    [BothLanguages]
    public void An_avatar_and_a_frame_are_earned_activated_and_worn()
    {
        var window = OpenLooks();
        var faces = window.face_panel;
        Choose(faces, 5);
        Shot("locked");
        // The goal of 20 appears in the sentence and again in the counter. The count reached so
        // far is left open, as it depends on what a new player owns.
        Assert.Matches(@"20.*\(\d+/20\)$", faces.txt_condition.Value);
        Assert.False(IsVisible(window, "btn_activate") || IsVisible(window, "btn_dress"));

        Collect();
        Choose(faces, 6);
        Shot("earned");
        // An earned avatar takes two steps: it has to be activated before it can be worn.
        Tap(window, "btn_activate");
        Tap(window, "btn_dress");
        Until(() => IsVisible(window, "btn_dressed"));
        // Avatar 6 is now ahead of 5, which is still locked, so the order is by state before it is
        // by id.
        Assert.Equal([1, 2, 3, 4, 6, 5], Rows<UIFaceItemTpl>(window).Take(6).Select(cell => cell.config.face_id));
        Assert.Equal([6], Rows<UIFaceItemTpl>(window).Where(cell => cell.img_now.Node.Active).Select(cell => cell.config.face_id));

        Tap(window, "btn_face_frame");
        // The platform's own button belongs to the avatar tab and has to be gone once the frames
        // are shown.
        Assert.False(U8SDKManager.is_weixin_btn_create);
        Choose(window.frame_panel, 2);
        Tap(window, "btn_activate");
        Tap(window, "btn_dress");
        Shot("frames");
        // The open page must show the new looks at once, and a page opened afresh must get them
        // from what was saved.
        AssertWorn(_page.bar);
        AssertWorn(OpenPage().bar);

        static void AssertWorn(UIUserTopInfoTpl bar) =>
            Assert.Equal((Pictures.Get("owl"), Pictures.Get("frame-flower")), (bar.img_head.Sprite, bar.img_face_frame.Sprite));
    }

    [Fact]
    public void The_grid_opens_at_the_avatar_that_is_worn()
    {
        // With all avatars owned none is moved behind the others for being locked, so the last one
        // in the config can be expected at the end of the grid.
        Me.Give([.. UserFaceConfigCategory.Instance.GetAll().Keys.Select(id => new ThingUserFaceParam(id, 1))]);
        Me.Edit(player => player.Profile.face = UserFaceConfigCategory.Instance.GetAll().Values.Last().icon);
        var faces = OpenLooks().face_panel;
        Play(1);
        // 0 is the lower end of the scroll range, where the last avatar is in view.
        Assert.Equal(0, faces.scroll.VerticalNormalizedPosition, 0.01);
    }

    [Theory]
    [InlineData("https://pictures.invalid/me.png", true)]
    [InlineData("file:///me.png", false)]
    public void The_platforms_picture_is_worn_only_if_the_server_takes_it(string address, bool is_taken)
    {
        var window = OpenLooks();
        Assert.True(U8SDKManager.is_weixin_btn_create);
        // No picture is known yet, so the tap only gives the alert. The address is set after it,
        // and the second tap sends it.
        Tap(window, "btn_wechat");
        Assert.Equal("只有小游戏版可以使用微信头像", Alert());
        U8SDKManager.avatarUrl = address;
        Tap(window, "btn_wechat");
        Sync();
        // A refused address leaves the fox on, and the window still shows it as worn. An accepted
        // one becomes the face itself.
        Assert.Equal((is_taken ? address : "fox", !is_taken), (UserComponent.Instance.user.face, IsVisible(window, "btn_dressed")));
    }

    /// <summary>
    /// Hidden alerts are included and nothing is removed, so comparing the whole list also proves
    /// that no second alert came.
    /// </summary>
    private static List<string?> Alerts()
    {
        Sync();
        return All<UIAutoAlert>(hidden_too: true).ConvertAll(alert => alert.content_text.Value);
    }

    private static UIRenameWindow OpenRename(UISetWindow settings)
    {
        Tap(settings, "btn_rename");
        return Opened<UIRenameWindow>();
    }

    /// <summary>
    /// The grid builds its cells over time and GetShowItem gives null until this one is there,
    /// hence the wait before the tap.
    /// </summary>
    private static void Choose(AvatarPanel panel, int id)
    {
        Until(() => panel.GetShowItem(id) != null);
        Tap(panel.GetShowItem(id)!.head_btn.Node);
    }

    private UISetWindow OpenSettings()
    {
        _page = OpenPage();
        Tap(_page, "Head_Btn");
        return Opened<UISetWindow>();
    }

    private UIFaceChangeWindow OpenLooks()
    {
        Tap(OpenSettings(), "btn_change_face");
        return Opened<UIFaceChangeWindow>();
    }

    /// <summary>A collection of some weeks: more than fifty stars, and an artifact of every quality.</summary>
    private void Collect()
    {
        // Range(2, 4) runs over the qualities 2, 3, 4 and 5, one artifact for each. The hero is
        // one that the player does not own yet.
        Me.Give([new ThingHeroParam(Hero(UnitRare.Legend, owned: false).id, 1),
            .. Enumerable.Range(2, 4).Select(quality => new ThingArtifactParam(Artifact((QualityType)quality).id, 1))]);
        // Comes after Give, so that the new hero and artifacts are raised too. At seven stars a
        // hero, eight of them already make 56.
        Me.Edit(player =>
        {
            foreach (var hero in player.Get<HeroCollection>().heroes.Values)
            {
                hero.star = 7;
                hero.level = 12;
            }
            foreach (var artifact in player.Get<ArtifactCollection>().artifacts.Values)
            {
                artifact.star_level = 3;
                artifact.level = 4;
            }
        });
        // Until this sync the client does not know of the changes made on the server.
        Sync();
    }
}
