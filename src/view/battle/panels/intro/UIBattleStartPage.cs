using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Shows the two players over the map for two seconds, and hands over to the battle page.</summary>
[UIAlias]
public sealed class UIBattleStartPage : Entity
{
    /// <summary>A battle is starting, so no other may.</summary>
    public static bool start { get; internal set; }

    [Ref] public Node intro_root;
    [Ref("Mirror_Orange")] public Node mirror_orange;
    [Ref] public Node mirror_player;
    [Ref] public Node self_player;
    [Ref] public Text mirror_name;
    [Ref] public Text player_name;

    public UIHeadIconTpl self_player_tpl, mirror_player_tpl;

    /// <summary>The map, until the battle page takes it over.</summary>
    internal RoomKeeper? keeper;

    /// <summary>Opens the intro, and after it the battle page.</summary>
    /// <param name="player">The own side.</param>
    /// <param name="mirror">The partner; null for a battle alone.</param>
    /// <param name="room_cfg_id">The room's row.</param>
    /// <param name="server_room_id">Becomes the battle's id.</param>
    /// <param name="seed">Of the room's generator.</param>
    /// <param name="adapter">Online or offline.</param>
    /// <param name="type">The mode, as the statistics name it.</param>
    public sealed record OpenParam(
        PlayerInfo player, PlayerInfo? mirror, int room_cfg_id, string server_room_id, uint seed, IBattleAdapter adapter, string type)
        : IUIParam;
}

public static class UIBattleStartPageSystem
{
    private const int IntroMilliseconds = 2000, ReadingMilliseconds = 1000;

    public static async Task DelayClose(this UIBattleStartPage self)
    {
        var param = (UIBattleStartPage.OpenParam)self.ui.open_param!;
        if (!await self.ui.Stays(IntroMilliseconds)) return;
        var has_dungeon = RoomConfigCategory.Instance.Get(param.room_cfg_id)!.room_param_ref?.dungeon_id > 0;
        // The announcement takes the place of the intro, while the battle page is being built.
        self.intro_root.Active = !has_dungeon;
        var alert = has_dungeon ? await UIComponent.Instance.Open<UIBattleIngameAlertWindow>() : null;
        var alert_window = alert?.ui;
        self.keeper = null;
        UIBattlePage? page;
        try
        {
            page = await UIComponent.Instance.ResetStack<UIBattlePage>(param);
        }
        catch (Exception e) when (e is not OperationCanceledException && self.ui is { is_active: true })
        {
            // No button leads on from the intro.
            Log.Error(e);
            RoomKeeper.Instance?.Dispose();
            BattleConnectionComponent.Instance.Destroy();
            await UIComponent.Instance.Close(alert_window);
            await GoHome();
            RoomStartEventListener.TellFailure();
            return;
        }
        if (page is null or { is_given_up: true } || alert_window is not { is_active: true })
        {
            await UIComponent.Instance.Close(alert_window);
            if (page is { is_given_up: true }) await GoHome();
            return;
        }
        if (!await alert_window.Stays(ReadingMilliseconds)) return;
        var entry = page.ingame_dungeon_root;
        var page_window = page.ui;
        await alert!.Move(Camera.For(page_window.gameobject)!, entry);
        if (page_window.is_active) entry.Active = true;
    }

    /// <summary>As with the quit button, no result is sent and the seat stays open.</summary>
    private static async Task GoHome()
    {
        await UIComponent.Instance.CloseOne(nameof(UIBattleLoadingTop));
        await UIComponent.Instance.ResetStack<UIHomePage>();
    }
}

public sealed partial class UIBattleStartPageLifeCycle : ATutorialLifeCycle<UIBattleStartPage, UIBattleStartPage.OpenParam>
{
    public override async Task AwakeAfterBinding(UIBattleStartPage self)
    {
        UIBattleStartPage.start = true;
        self.self_player_tpl = await self.ui.AddTpl<UIHeadIconTpl>(self.self_player);
        self.mirror_player_tpl = await self.ui.AddTpl<UIHeadIconTpl>(self.mirror_player);
    }

    public override async Task BeforeShow(UIBattleStartPage self, UIBattleStartPage.OpenParam param)
    {
        var config = RoomConfigCategory.Instance.Get(param.room_cfg_id)
            ?? throw new ArgumentException($"There is no room {param.room_cfg_id}");
        self.intro_root.Active = true;
        self.mirror_orange.Active = config.level != BattleWaveLevel.Standalone;
        self.player_name.Value = param.player.name;
        self.mirror_name.Value = param.mirror?.name ?? "";
        RoomKeeper.Instance?.Dispose();
        var keeper = self.keeper = Game.Scene.AddComponent<RoomKeeper>();
        await keeper.LoadData(config.res_path);
        keeper.data.ShowInfo(param.player, param.mirror);
        await self.mirror_player_tpl.Refresh(Head(param.player));
        if (param.mirror != null) await self.self_player_tpl.Refresh(Head(param.mirror));

        static UIHeadIconTpl.OpenParam Head(PlayerInfo player) => new(player.icon, player.face_frame_Id, player.level);
    }

    public override Task AfterShow(UIBattleStartPage self, UIBattleStartPage.OpenParam param)
    {
        self.DelayClose().ForgetLog(nameof(UIBattleStartPage));
        return Task.CompletedTask;
    }

    // Not at hiding: a page that has failed to show is never hidden, and would bar every later battle.
    public override void Destroy(UIBattleStartPage self)
    {
        UIBattleStartPage.start = false;
        self.keeper?.Dispose();
        self.keeper = null;
    }
}
