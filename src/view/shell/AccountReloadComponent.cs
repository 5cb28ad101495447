using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View;

/// <summary>
/// Loads the account again when something of it may have been missed: all of it after a lost link, and after a request without an answer,
/// which the server may have carried out; only one part if the request was to read that part. And all of it after the clock was wrong:
/// what seemed to have lapsed isn't looked at again when its time really comes.
/// </summary>
[SceneComponent(72)]
public sealed class AccountReloadComponent : SceneComponent<AccountReloadComponent>
{
    /// <summary>What is still to be loaded.</summary>
    internal readonly HashSet<AccountLoad> outdated = [];

    /// <summary>The server may have a battle for the player.</summary>
    internal bool is_seat_unknown;

    internal bool is_running;

    /// <summary>Since the last reason that wasn't a failure of the reload itself.</summary>
    internal int tries;

    /// <summary>When the last of them began.</summary>
    internal double last_try;

    /// <summary>Ends the pause between two tries.</summary>
    internal CancellationTokenSource pause = new();
}

public static class AccountReloadComponentSystem
{
    private static readonly int[] PausesInSeconds = [1, 4, 15, 60];

    /// <summary>Loads everything, and again whatever has got no answer or may have changed meanwhile.</summary>
    public static Task Run(this AccountReloadComponent self) => self.Run(AccountLoad.All);

    internal static async Task Run(this AccountReloadComponent self, IEnumerable<AccountLoad> parts)
    {
        self.outdated.UnionWith(parts);
        // What follows from a try fails soon after it. Later, even what nobody waits for is a reason of its own, such as the day's turn.
        if (!HttpComponent.is_in_background || Time.Real - self.last_try > PausesInSeconds[^1])
        {
            self.tries = 0;
            self.pause.Cancel();
        }
        if (self.is_running) return;
        self.is_running = true;
        try
        {
            for (; self.outdated.Count > 0 || self.is_seat_unknown; self.tries++)
            {
                if (self.tries > 0) await self.Pause();
                // Without a link, what the server holds back would be added on top. The next link is a reason of its own.
                if (self.IsDisposed || !NotifyComponent.Instance.IsConnected()) return;
                self.last_try = Time.Real;
                await self.Load();
            }
        }
        finally
        {
            self.is_running = false;
        }
    }

    private static async Task Pause(this AccountReloadComponent self)
    {
        self.pause = new CancellationTokenSource();
        var seconds = PausesInSeconds[Math.Min(self.tries, PausesInSeconds.Length) - 1];
        await Wait.Seconds(seconds, self.pause.Token, WaitClock.Real).OrCancelled();
    }

    /// <summary>One try. What gets no answer comes back by <see cref="AccountReload_HttpError"/>.</summary>
    private static async Task Load(this AccountReloadComponent self)
    {
        if (AccountLoad.All.All(self.outdated.Contains))
        {
            // The server has to hear of results and of the new day first: both change the account.
            if (!await HttpComponent.InBackground(TellServer) || self.IsDisposed) return;
            self.is_seat_unknown = true;
        }
        var parts = self.outdated.ToList();
        self.outdated.Clear();
        // The groups first: the missions' red dots depend on them. When they are there, so is what a new link and a new day begin with.
        var groups = parts.OfType<LoginLoadData_EnableGroupComponent>().ToList();
        await HttpComponent.InBackground(() => Task.WhenAll(groups.Select(Load)));
        var known_pushes = NotifyComponent.Instance.push_count;
        await HttpComponent.InBackground(() => Task.WhenAll(parts.Except(groups).Select(Load)));
        if (self.IsDisposed) return;
        if (!parts.All(self.outdated.Contains))
        {
            // Their unlock rules ask about chapters and adventures.
            MissionComponent.Instance.CheckRedDots();
            await EventSystem.Instance.Publish(new AccountReloaded());
        }
        if (self.is_seat_unknown) await self.EnterMissedBattle();
        // Pushes and replies come by different ways: an older reply may have undone what a push had brought, and a gain may have been
        // added to a count that held it already.
        if (NotifyComponent.Instance.push_count != known_pushes) self.outdated.UnionWith(parts);
    }

    /// <summary>Returns whether it has answered.</summary>
    private static async Task<bool> TellServer() =>
        await UnsentResults.Send() && (await PassportCommand.LoadTime()).IsAnswer()
            && (await UserComponent.Instance.CheckLogin()).IsAnswer();

    /// <summary>One part that fails doesn't keep the others from loading.</summary>
    private static async Task Load(AccountLoad part)
    {
        try
        {
            await part.Load();
        }
        catch (Exception e)
        {
            Log.Error(e);
        }
    }

    /// <summary>The push that should have led the player into his battle may be what was missed, and his ticket is paid.</summary>
    private static async Task EnterMissedBattle(this AccountReloadComponent self)
    {
        self.is_seat_unknown = false;
        // The login asks by itself before it goes home.
        if (UIComponent.Instance.IsOpening<UILoginPage>()) return;
        if (await HttpComponent.InBackground(BattleCommand.FindNewSeat) is { } host) await RoomStartEventListener.Enter(host);
    }
}

public sealed class AccountReload_HttpError : AEvent<HttpError>
{
    /// <summary>Requests that change nothing and belong to no part. Whoever needs the answer asks again.</summary>
    private static readonly HashSet<string> Lookups =
    [
        SERVER_API_RANK_GET, SERVER_API_RANK_GET_DETAIL, SERVER_API_RANK_GET_DETAIL_SELF, SERVER_API_STANDALONE_RANK,
        SERVER_API_CHAT_MESSAGE_GET, SERVER_API_CHAT_MESSAGE_GET_OLD, SERVER_API_CHAT_TRANSLATE_MESSAGE, SERVER_API_USER_CHECK_POWER,
        LOBBY_SERVER_API__SEARCH_FRIEND_INFO, LOBBY_SERVER_API__GET_FRIEND_RECOMMEND_INFO,
    ];

    protected override Task Run(HttpError args)
    {
        if (args.code is not (nameof(ResultCode.ClientError) or nameof(ResultCode.NetError))
            || AccountReloadComponent.Instance is not { } reload || Lookups.Contains(args.url)) return Task.CompletedTask;
        var parts = AccountLoad.All.Where(part => part.paths.Contains(args.url)).ToList();
        // The login repeats its own steps. But it doesn't wait for every part, and doesn't know of a day that begins meanwhile.
        if (parts.Count == 0 && args.url != SERVER_API_MISSION_CHECK_LOGIN && UIComponent.Instance.IsOpening<UILoginPage>())
            return Task.CompletedTask;
        if (args.url == SERVER_API_BATTLE_RECONNECT)
        {
            reload.is_seat_unknown = true;
            return reload.Run([]);
        }
        return reload.Run(parts.Count > 0 ? parts : AccountLoad.All);
    }
}

public sealed class AccountReload_ClockCorrected : AEvent<ClockCorrected>
{
    protected override Task Run(ClockCorrected args) => AccountReloadComponent.Instance?.Run() ?? Task.CompletedTask;
}
