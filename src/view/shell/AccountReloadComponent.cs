using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// Loads the whole account again when something of it may have been missed: after a lost link, and after a request without an answer, which
/// the server may have carried out. Nobody knows then what has changed, so nothing is left out but what only a login's reply brings.
/// </summary>
[SceneComponent(72)]
public sealed class AccountReloadComponent : Entity
{
    /// <summary>How often there has been a reason to reload.</summary>
    internal int reasons;
    internal bool is_running;

    /// <summary>How many pushes there had been when the present load began.</summary>
    internal int known_pushes;

    public static AccountReloadComponent? Instance { get; internal set; }
}

public static class AccountReloadComponentSystem
{
    private static readonly int[] PausesInSeconds = [1, 4, 15, 60];

    private static Entity Scene => Game.Scene;

    /// <summary>A reason that comes up meanwhile lets it run once more, also a request of its own that fails.</summary>
    public static async Task Run(this AccountReloadComponent self)
    {
        self.reasons++;
        if (self.is_running) return;
        self.is_running = true;
        try
        {
            for (var tries = 0; ; tries++)
            {
                if (tries > 0) await Wait.Seconds(PausesInSeconds[Math.Min(tries, PausesInSeconds.Length) - 1], clock: WaitClock.Real);
                // Without a link, what the server holds back would be added on top. The next link is a reason of its own.
                if (self.IsDisposed || !NotifyComponent.Instance.IsConnected()) return;
                var known = self.reasons;
                if (await self.Load() && self.reasons == known) return;
            }
        }
        finally
        {
            self.is_running = false;
        }
    }

    /// <summary>
    /// Returns whether nothing was pushed meanwhile. Pushes and replies come by different ways: an older reply may have undone what a
    /// push had brought, and a gain may have been added to a count that held it already.
    /// </summary>
    private static async Task<bool> Load(this AccountReloadComponent self)
    {
        if (!await HttpComponent.InBackground(self.LoadAccount)) return true;
        await EventSystem.Instance.Publish(new AccountReloaded());
        await EnterMissedBattle();
        return self.IsDisposed || NotifyComponent.Instance.push_count == self.known_pushes;
    }

    private static async Task<bool> LoadAccount(this AccountReloadComponent self)
    {
        if (!await Scene.GetComponent<UserComponent>().CheckLogin() || self.IsDisposed) return false;
        await UnsentResults.Send();
        // The groups first: the missions' red dots depend on them.
        await EnableGroupComponent.Instance.LoadAll();
        if (self.IsDisposed) return false;
        self.known_pushes = NotifyComponent.Instance.push_count;
        try
        {
            await Task.WhenAll(LoadCharacter(), LoadProgress(), LoadItems(), LoadOffers(), LoadOthers());
        }
        catch (ResultCodeException e)
        {
            // A few commands throw what the server says. The others have ended all the same.
            Log.Error(e);
        }
        if (self.IsDisposed) return false;
        // Their unlock rules ask about chapters and adventures.
        MissionComponent.Instance.CheckRedDots();
        return true;
    }

    private static Task LoadCharacter() => Task.WhenAll(
        UserCommand.LoadProfile(), UserOwnConditionCommand.GetAll(), UserFaceCommand.GetAll(), UserFaceFrameCommand.GetAll(),
        Scene.GetComponent<TrainerComponent>().CheckData(false), TrainerSkinCommand.GetAll(), SpriteBallCommand.GetAll(),
        Again(Scene.GetComponent<TrainerSkillComponent>().initialize, TrainerSkillCommand.GetAll));

    private static Task LoadProgress() => Task.WhenAll(
        MissionComponent.Instance.LoadAll(), MissionComponent.Instance.Load(MissionCondition.Battle_Main, 0),
        ActiveCommand.Load(ActiveType.Daily), ActiveCommand.Load(ActiveType.SevenDay),
        Scene.GetComponent<MainlineComponent>().Load(), StandaloneComponent.Instance.LoadData(),
        AfkRewardComponent.Instance.RefreshAfkReward(), Scene.GetComponent<AdventureComponent>().Load(),
        CooperationRankComponent.Instance.PullInfo(), Scene.GetComponent<BattlePassComponent>().CheckData(false),
        ActivityHolidayComponent.Instance.RequestConfig(need_request_info_before: true));

    /// <summary>Counts of things aren't asked for: a new link begins with all of them. Only eggs come as gains.</summary>
    private static Task LoadItems() => Task.WhenAll(
        Scene.GetComponent<TicketComponent>().Load(), HeroFetterAwardCommand.RequestHeroFetterAwardGetAll(), HatchCommand.RequestGetAll(),
        HeroSummonComponent.Instance.ThreePoolPull(), HeroSummonComponent.Instance.CommonPoolPull(),
        Scene.GetComponent<ArtifactComponent>().CheckData(false));

    private static Task LoadOffers() => Task.WhenAll(
        ShopCommand.GetAll(), ShopDiamondCommand.GetAll(), ShopNewGiftCommand.GetAll(), WXPushCommand.GetSubColletInfo(),
        Scene.GetComponent<PowerBuyComponent>().CheckData(false), Scene.GetComponent<MonthCardComponent>().CheckData(false),
        NewChargeCommand.RequestFetchNewChargeInfo(), PaySumCommand.Reload(), ShopChaoZhiCommand.WeekDayGiftGetAll(),
        Again(Scene.GetComponent<ShopChaoZhiComponent>().initialize_time_gift, ShopChaoZhiCommand.TimeGiftGetAll));

    private static async Task LoadOthers()
    {
        var chat = ChatComponent.Instance;
        // The lines between the stored ones and the next would be missing.
        chat.is_force_get_message = true;
        await Task.WhenAll(
            MailComponent.Instance.Load(), FriendComponent.Instance.GetFriendAllInfoRequest(), chat.GetWorldChannelIdList(),
            chat.GetChannelInfoList(), ShareInviteCommand.RequestShareinviteInfo(), RoomCommand.LoadInvitations());
        await chat.GetChatInfo();
    }

    /// <summary>What only some screens need isn't loaded before they do.</summary>
    private static Task Again(bool is_loaded, Func<Task> load) => is_loaded ? load() : Task.CompletedTask;

    /// <summary>The push that should have led the player into his battle may be what was missed, and his ticket is paid.</summary>
    private static async Task EnterMissedBattle()
    {
        // The login asks by itself before it goes home.
        if (Room.Instance != null || UIComponent.Instance.IsOpening<UILoginPage>()) return;
        if (await HttpComponent.InBackground(BattleCommand.FindNewSeat) is { } host) await RoomStartEventListener.Enter(host);
    }
}

public sealed class AccountReloadComponentAwakeSystem : AwakeSystem<AccountReloadComponent>
{
    protected override void Awake(AccountReloadComponent self) => AccountReloadComponent.Instance = self;
}

public sealed class AccountReloadComponentDestroySystem : DestroySystem<AccountReloadComponent>
{
    protected override void Destroy(AccountReloadComponent self) => AccountReloadComponent.Instance = null;
}

public sealed class AccountReload_HttpError : AEvent<HttpError>
{
    protected override Task Run(HttpError args) =>
        // The login looks after its own requests.
        args.code is nameof(ResultCode.ClientError) or nameof(ResultCode.NetError) && !UIComponent.Instance.IsOpening<UILoginPage>()
        && AccountReloadComponent.Instance is { } reload
            ? reload.Run()
            : Task.CompletedTask;
}
