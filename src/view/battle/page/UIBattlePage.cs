using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The page on which a battle is played. Showing it creates the room, hiding it ends the battle.</summary>
[UIAlias]
[AccountReloadedUI(typeof(UIBattlePageSystem), nameof(UIBattlePageSystem.UnlockSpeed))]
public sealed class UIBattlePage : Entity
{
    public static UIBattlePage? Instance { get; internal set; }

    /// <summary>
    /// Whether a battle is on the screen. One that is being left runs on while its windows close, and what opened then would stay over
    /// the next page.
    /// </summary>
    public static bool is_shown => Instance is { ui.is_active: true };

    [Ref("Summon_Btn"), Click] public Button summon_btn;
    [Ref("Mythic_Btn"), Click] public Button mythic_btn;
    [Ref("Gamble_Btn"), Click] public Button gamble_btn;
    [Ref("Levelup_Btn"), Click] public Button levelup_btn;
    [Ref("Pause_Btn"), Click] public Button pause_btn;
    [Ref("Speed_Btn"), Click] public ButtonEx speed_btn;
    [Ref("Summon_Boss_Btn"), Click] public Button summon_boss_btn;
    [Ref, Click] public Button mission_btn;
    [Ref, Click] public Button chat_btn;
    [Ref("Summon_Level_txt")] public Text summon_level_txt;
    [Ref("Speed_Txt")] public Text speed_txt;
    [Ref("Mythic_RedDot")] public Node mythic_reddot;
    [Ref("Mythic_RedDot_Count")] public Text mythic_reddot_count;
    [Ref("RedAlert_Img")] public Node redalert_img;
    [Ref("Summon_Boss_Root")] public Node summon_boss_root;
    [Ref] public Text text_summon_cost;
    [Ref] public Text text_coin;
    [Ref] public Text text_chip;
    [Ref] public Text text_hero_count;
    [Ref] public Node flag_hero_full;

    // The menu behind the top right button.
    [Ref("extra_menu_anim_root")] public Animator extra_anim;
    [Ref, Click] public Button extra_menu_btn;
    [Ref, Click] public Button close_menu;
    [Ref, Click] public Button stastics_btn;
    [Ref, Click] public Button btn_lineup;
    [Ref, Click] public Button hero_damage_btn;
    [Ref, Click] public Button hud_switch_btn;
    [Ref, Click] public Button bgm_switch_btn;
    [Ref, Click] public Button fx_switch_btn;
    [Ref, Click] public Button quit_btn;
    [Ref] public Node hud_disable;
    [Ref] public Node bgm_disable;
    [Ref] public Node fx_disable;

    // Voice chat. A lock that is seen means muted.
    [Ref, Click] public Button my_voice_mkf;
    [Ref, Click] public Button my_voice_tt;
    [Ref] public Node my_voice;
    [Ref] public Node my_voice_mkf_lock;
    [Ref] public Node my_voice_tt_lock;
    [Ref] public Node other_voice;
    [Ref] public Node other_voice_mkf_lock;

    // Where the templates go.
    [Ref("Menu_Root")] public Node menu_root;
    [Ref("Detail_Root")] public Node detail_root;
    [Ref("Wave_Root")] public Node wave_root;
    [Ref("Halo_Root")] public Node halo_root;
    [Ref] public Node halo_alone;
    [Ref("Fetter_Root")] public Node fetter_root;
    [Ref("Mission_Tips_Root")] public Node mission_tips_root;
    [Ref("Ingame_chat_root")] public Node ingame_chat_root;
    [Ref("Ingamewindow_Root")] public Node ingamewindow_root;
    [Ref] public Node ingame_dungeon_root;
    [Ref] public Node quickmythicmerge_1;
    [Ref] public Node quickmythicmerge_2;
    [Ref] public Node quickmythicmerge_3;

    // The tutorials' banner that a button has been unlocked.
    [Ref] public Node obj_unlckoroot;
    [Ref] public Node obj_unlock_area;
    [Ref("fx_UI_Lockglow")] public Node fx_ui_lockglow;
    [Ref] public Text txt_unlock;

    public UIHeroMenuTpl menu;
    public UIBattleHeroDetailTpl hero_detail;
    public UIBattleMessageTpl msg_panel;
    public List<UIBattleQuickMythicMergeTpl> quick_mythic_merge = [];
    public MapDragController drag;

    /// <summary>A press on the map is tracked while this holds a cell.</summary>
    public Vector2Int? last_click_down_cell;
    public Vector2Int? last_click_move_cell;
    public EntityRef<Unit> last_click_down_unit;
    public double last_click_down_unit_time;
    public bool has_draged, last_click_on_ui;

    /// <summary>When a tutorial has set both, no other drag is sent.</summary>
    public Vector2Int? tutorial_down_cell, tutorial_move_cell;

    /// <summary>A drag has been sent during a tutorial, which clears this again.</summary>
    public bool tutorial_send;

    public bool speed_up;

    /// <summary>The battle's id on the server, which also names its voice group.</summary>
    public string room_id = "";

    /// <summary>Empty without a human partner.</summary>
    public string other_playe_id = "";
    public bool is_join;

    /// <summary>The battle server was out of reach, and the player has stopped trying.</summary>
    internal bool is_given_up;

    /// <summary>What the summon button shows, so that a frame without a change makes no text.</summary>
    internal (float coins, float price) shown_summon;

    public UIBase ui_base => GetParent<UIBase>();
}

public sealed partial class UIBattlePageLifeCycle : ATutorialLifeCycle<UIBattlePage, UIBattleStartPage.OpenParam>
{
    /// <summary>The group of the templates that last for one battle.</summary>
    private const string Parts = "battle";

    public override async Task AwakeAfterBinding(UIBattlePage self)
    {
        UIBattlePage.Instance = self;
        self.quick_mythic_merge = [];
        foreach (var node in (Node[])[self.quickmythicmerge_1, self.quickmythicmerge_2, self.quickmythicmerge_3])
        {
            var button = await self.ui.AddTpl<UIBattleQuickMythicMergeTpl>(node);
            node.Active = false;
            button.GetParent<UITemplate>().index = self.quick_mythic_merge.Count;
            self.quick_mythic_merge.Add(button);
        }
        self.speed_btn.Node.Active = !SignedIn.passport.IsIOSReview();
    }

    public override async Task BeforeShow(UIBattlePage self, UIBattleStartPage.OpenParam param)
    {
        self.tutorial_send = false;
        self.speed_up = false;
        self.is_join = false;
        self.tutorial_down_cell = null;
        self.tutorial_move_cell = null;
        self.shown_summon = default;
        self.room_id = param.server_room_id;
        self.other_playe_id = param.mirror is { is_ai: false } partner ? partner.uid : "";
        self.speed_btn.State = ButtonExState.InActiveClick;
        LoadCards(self).ForgetLog(nameof(UIBattlePage));

        await self.ui.DestroyTplByGroupName(Parts);
        self.menu = await self.ui.CreateTpl<UIHeroMenuTpl>(self.menu_root, null, Parts);
        self.menu.ingame_dungeon_pos = self.ingame_dungeon_root;
        self.hero_detail = await self.ui.CreateTpl<UIBattleHeroDetailTpl>(self.detail_root, null, Parts);
        self.CloseHeroPanels();
        (await self.ui.CreateTpl<UIBattleMissionTipTpl>(self.mission_tips_root, null, Parts)).ui.gameobject.Active = false;

        AudioComponent.Play(SoundType.ingame_ui_start);
        self.speed_txt.Value = "x1";
        self.text_chip.Value = "0";
        self.text_coin.Value = "0";
        self.text_hero_count.Value = "0/20";
        self.ShowSwitches();
        self.redalert_img.Active = self.obj_unlock_area.Active = self.summon_boss_root.Active = false;
        self.my_voice.Active = self.other_voice.Active = false;
        self.fetter_root.Active = true;
        try
        {
            await CreateBattle(self, param);
        }
        catch
        {
            // A page that has failed to show is never hidden, and the next battle would take over what it leaves.
            RoomKeeper.Instance?.Dispose();
            throw;
        }
    }

    public override async Task AfterShow(UIBattlePage self, UIBattleStartPage.OpenParam param)
    {
        var is_chapter = Room.Instance.level == BattleWaveLevel.Standalone;
        self.extra_menu_btn.Node.Active = true;
        self.pause_btn.Node.Active = is_chapter;
        await self.ui.CreateTpl<UIBattleWaveTpl>(self.wave_root, null, Parts);
        if (Room.Instance.players.Count == 1) self.halo_root.LocalPosition = self.halo_alone.LocalPosition;
        await self.ui.CreateTpl<UIBattleHaloTpl>(self.halo_root, null, Parts);
        await self.ui.CreateTpl<UIBattleFetterTpl>(self.fetter_root, null, Parts);
        self.msg_panel = await self.ui.CreateTpl<UIBattleMessageTpl>(self.ingame_chat_root, null, Parts);
        self.CloseHeroPanels();
        self.ClearDrag();
        await self.ShowCounters();
        await self.InitVoice();
        if (!is_chapter) return;

        const string Started = "standlone_battle_start";
        TADataSubmitUtils.SendTAEvent(Started, new() { ["step_id"] = param.room_cfg_id });
        U8SDKManager.PostTAEvent(Started, new Dictionary<string, object?> { ["step_id"] = param.room_cfg_id });
    }

    public override async Task AfterHide(UIBattlePage self)
    {
        Loop.FrameRate = 60;
        await UIComponent.Instance.CloseAll(UILayer.Window);
        Room.Instance?.Dispose();
        RoomKeeper.Instance?.Dispose();
        if (self.is_join) await U8SDKManager.ExitVoIPChat();
    }

    public override void Destroy(UIBattlePage self)
    {
        if (UIBattlePage.Instance == self) UIBattlePage.Instance = null;
        self.menu = null!;
        self.hero_detail = null!;
        self.msg_panel = null!;
        self.drag = null!;
    }

    /// <summary>Whoever comes back into a battle by a new login has not been at home, which loads them.</summary>
    private static async Task LoadCards(UIBattlePage self)
    {
        await MonthCardComponent.Instance.CheckData(true);
        if (!self.IsDisposed) self.UnlockSpeed();
    }

    private static async Task CreateBattle(UIBattlePage self, UIBattleStartPage.OpenParam param)
    {
        var config =
            RoomConfigCategory.Instance.Get(param.room_cfg_id) ?? throw new ArgumentException($"There is no room {param.room_cfg_id}");
        // The versus intro has loaded the map already.
        if (RoomKeeper.Instance is not { } keeper)
        {
            keeper = Game.Scene.AddComponent<RoomKeeper>();
            await keeper.LoadData(config.res_path);
            keeper.data.ShowInfo(param.player, param.mirror);
        }
        self.drag = keeper.data.drag;
        if (config.room_param_ref?.dungeon_id > 0)
            await self.ui.CreateTpl<UIBattleInGameBtnTpl>(
                self.ingame_dungeon_root, new UIBattleInGameBtnTpl.OpenParam(self.LoadInGameWindow), Parts);
        self.ingame_dungeon_root.Active = false;

        var init = new RoomInitParam(keeper.data.ToMapData(), param.player, param.mirror, [], param.adapter, param.type);
        var is_ready = await RoomFactory.CreateRoom(keeper, param.room_cfg_id, param.server_room_id, param.seed, init);
        self.is_given_up = !is_ready && Room.Instance is { is_over: false };
    }
}

public sealed class UIBattlePageUpdateSystem : UpdateSystem<UIBattlePage>
{
    protected override void Update(UIBattlePage self) => self.Update();
}

/// <summary>The chapter in progress.</summary>
public sealed class UIBattlePageSample : AOpenSample<UIBattlePage>
{
    public override Task<IUIParam?> Prepare() => Task.FromResult<IUIParam?>(new UIBattleStartPage.OpenParam(
        BattlePlayers.Own(), null, StandaloneComponent.Instance.cur_id, Guid.NewGuid().ToString("N"), RandomHelper.RandUInt32(),
        OfflineBattleAdapter.Instance, "offline"));
}

/// <summary>For a window that shows the battle behind it.</summary>
public abstract class ABattleSample<TWindow> : AOpenSample<TWindow> where TWindow : Entity
{
    public override async Task<IUIParam?> Prepare()
    {
        await UIComponent.Instance.Push<UIBattlePage>(await new UIBattlePageSample().Prepare());
        return null;
    }
}
