using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The map of a battle: its field, its two players with their trainers and chat, the countdown and the dungeon's arena.</summary>
public sealed class MapDataEdit : Component
{
    private const int CountdownFrames = 150;
    private const float ThrowSeconds = 0.3f, ThrowHeight = 0.5f;

    /// <summary>From the node of a trainer's player to his hand.</summary>
    private static readonly Vector3 Hand = new(0.3f, -2.5f, 0);

    public Node _countdown_root, _ingame_root;
    public Text _player_txt, _mirror_txt, _player_name, _mirror_name, _player_level, _mirror_level, _player_msg, _mirror_msg;
    public Node _player_vip, _player_vvip, _mirror_vip, _mirror_vvip;
    public SpritePlayer? _player_charactor, _mirror_charactor;
    public Button _player_btn, _mirror_btn;
    public Toggle _mirror_tog;
    public MapDragController drag;
    public bool _forbid_chat;
    public PlayerInfo? mirror_player;

    /// <summary>What is seen only without a partner, and only with one. Alone, the upper half of the field is landscape.</summary>
    public List<Node> _alone = [], _together = [];

    /// <summary>The player's trainer with his name plate, and where he stands in either case.</summary>
    public Node _player_side, _alone_place, _together_place;

    /// <summary>
    /// Alone, the plate has the whole width above the trainer's hat, where no boss passes. At the edge of the screen it grows to the left.
    /// </summary>
    public Node _player_plate, _plate_alone, _plate_together;

    /// <summary>All that lies behind the board, and where it goes to make room for a partner.</summary>
    public Node _landscape, _landscape_together;

    private readonly SingleRequest _card_request = new();

    /// <summary>All maps share the simulation's one grid, which <see cref="MapElement"/> has drawn.</summary>
    public MapData ToMapData() => BattleMap.Create();

    public void ShowInfo(PlayerInfo? player, PlayerInfo? mirror_player)
    {
        this.mirror_player = mirror_player;
        foreach (var part in _alone) part.Active = mirror_player == null;
        foreach (var part in _together) part.Active = mirror_player != null;
        _landscape.LocalPosition = mirror_player == null ? Vector3.Zero : _landscape_together.LocalPosition;
        var place = mirror_player == null ? _alone_place : _together_place;
        _player_side.LocalPosition = place.LocalPosition;
        _player_side.LocalScale = place.LocalScale;
        var plate_place = mirror_player == null ? _plate_alone : _plate_together;
        _player_plate.Pivot = plate_place.Pivot;
        _player_plate.LocalPosition = plate_place.LocalPosition;
        Show(player, _player_name, _player_level, _player_vip, _player_vvip, _player_charactor);
        Show(mirror_player, _mirror_name, _mirror_level, _mirror_vip, _mirror_vvip, _mirror_charactor);
    }

    /// <summary>Ends when the bubble has gone again.</summary>
    public async Task ShowChatMsg(string content, bool is_mirror)
    {
        if (is_mirror && _forbid_chat) return;
        var (text, button) = is_mirror ? (_mirror_msg, _mirror_tog) : (_player_msg, _player_btn);
        var bubble = text.Node.Parent!;
        text.Value = content;
        bubble.Active = true;
        button.Node.Active = false;
        if (await Wait.Seconds(GlobalConfigCategory.Single.battle_chat_stay, Node.Token).OrCancelled()) return;
        bubble.Active = false;
        button.Node.Active = true;
    }

    public void OpenChatMsgPanel()
    {
        if (!UIBattlePage.is_shown) return;
        if (UIComponent.Instance.GetOne<UIBattleChatWindow>() is { } open) UIComponent.Instance.Close(open.ui).ForgetLog("BattleChat");
        else if (UIBattleChatWindowSystem.CheckCoolDown()) UIComponent.Instance.Open<UIBattleChatWindow>().ForgetLog("BattleChat");
    }

    public void SetChatForbid(bool active) => _forbid_chat = active;

    public void OpenDetailWindow() => _card_request.Start(() => UIPlayerDetailWindowHelper.ShowUIPlayerDetailWindow(mirror_player?.uid));

    public Node GetPlayNameObj() => _player_name.Node;

    public Node GetMirrorNameObj() => _mirror_name.Node;

    /// <summary>The player's trainer throws the ball in which the hero comes.</summary>
    public void ShowUnitTrail(Unit unit)
    {
        if (_player_charactor is not { Destroyed: false } || Playback.IsReloading) return;
        unit.PlayTrail(_TrailPrepare(), ThrowSeconds, ThrowHeight).ForgetLog(nameof(MapDataEdit));
    }

    protected override void OnCreate()
    {
        _player_btn.onClick.AddAuthored(OpenChatMsgPanel);
        _mirror_btn.onClick.AddAuthored(OpenDetailWindow);
        _mirror_tog.onValueChanged.AddAuthored(SetChatForbid);
    }

    protected override void OnEnable()
    {
        Countdown.root = _countdown_root;
        Countdown.player = _player_txt;
        Countdown.mirror = _mirror_txt;
        ChangeInGameDisplay.root = _ingame_root;
        _player_msg.Node.Parent!.Active = _mirror_msg.Node.Parent!.Active = _ingame_root.Active = false;
        _player_charactor?.On("Finish", Rest);
    }

    protected override void OnDisable()
    {
        _player_charactor?.Off("Finish", Rest);
        if (Countdown.root == _countdown_root) Countdown.root = null;
        if (ChangeInGameDisplay.root == _ingame_root) ChangeInGameDisplay.root = null;
    }

    private static void Show(PlayerInfo? info, Text name, Text level, Node vip, Node vvip, SpritePlayer? trainer)
    {
        name.Value = info?.name ?? "";
        level.Value = (info?.level ?? 1).ToString();
        vip.Active = info is { is_vip: true };
        vvip.Active = info is { is_vvip: true };
        if (trainer == null) return;
        if (info != null && TrainerSkinConfigCategory.Instance.Get(info.main_skin_id) is { } skin)
            trainer.Sprite = Pictures.Get(skin.big_img);

        // The drawing stays where it stands; its player moves to where throws are measured from.
        var feet = trainer.Node.Parent!.Position;
        trainer.Node.Position = trainer.Node.Parent.ToWorld(new Vector3(0, UnitPropertyBinder.Height / 2, 0)) - Hand;
        trainer.Renderer.Node.Position = feet;
    }

    private Vector3 _TrailPrepare()
    {
        _player_charactor!.Set(AnimDriver.State, 1);
        _player_charactor.Set(AnimDriver.Throw, 0);
        return _player_charactor.Node.Position + Hand;
    }

    private void Rest() => _player_charactor!.Set(AnimDriver.Idle, 0);

    /// <summary>Counts down the last five seconds of every stage.</summary>
    public sealed class Countdown : SceneEvent<BattleWaveFrameChange>
    {
        internal static Node? root;
        internal static Text player, mirror;

        protected override void Show(BattleWaveFrameChange args)
        {
            if (root == null) return;
            root.Active = args.frame <= CountdownFrames;
            if (!root.Active) return;
            player.Value = mirror.Value = (args.frame / GameConst.FixUpdate).ToString();
            root.Get<Animator>()?.Play("Tick");
        }
    }

    public sealed class ChangeInGameDisplay : SceneEvent<InGameBattleWindowChange>
    {
        internal static Node? root;

        protected override void Show(InGameBattleWindowChange args) => root?.Active = args.show;
    }
}
