namespace Zanpari.Server;

/// <summary>
/// A character during one turn. Rules change its sections in place; storing and syncing follow from what differs afterwards.
/// </summary>
public sealed class Player
{
    private readonly Document _document;
    private readonly List<(ProcDefination Code, object Message)> _shows = [];
    private readonly List<IMessage> _sync = [];
    private bool _silent;

    internal Player(Call call, string uid, Document document)
    {
        Call = call;
        Uid = uid;
        _document = document;
    }

    public Call Call { get; }
    public string Uid { get; }
    public Clock Clock => Call.Clock;
    public int Now => Call.Now;
    public Profile Profile => Get<Profile>();

    /// <summary>The number of the present game day; that of the character's creation is 1.</summary>
    public int Day => Clock.DayNumber(Profile.create_time);

    /// <summary>A section of the character's document. One that was never stored starts as a new object.</summary>
    public T Get<T>() where T : class, new() => (T)_document.Get(typeof(T));

    /// <summary>Whether the section differs from what is stored.</summary>
    public bool Changed<T>() where T : class, new() => _document.Changed(typeof(T));

    /// <summary>How many of this thing the player has; its own count doesn't matter.</summary>
    public long Count(ThingParam thing) => ThingRule.Of(thing).Count(this, thing);

    /// <summary>Takes all of the price, or refuses with the code of what is short.</summary>
    public void Pay(params IEnumerable<ThingParam?> price)
    {
        foreach (var thing in Valid(price)) ThingRule.Of(thing).Take(this, thing);
    }

    /// <summary>Gives things without a reward push. Returns what was really received, after conversions.</summary>
    public List<ThingParam> Give(params IEnumerable<ThingParam?> things)
    {
        var received = new List<ThingParam>();
        foreach (var thing in Valid(things)) received.AddRange(ThingRule.Of(thing).Give(this, thing));
        return received;
    }

    /// <summary>Gives things and pushes what was received; the reason decides whether the client opens a window for it.</summary>
    public List<ThingParam> Grant(ReasonId reason, params IEnumerable<ThingParam?> things)
    {
        var received = ThingParamUtil.Merge(Give(things), force_merge_artifact: false);
        Show(reason, received);
        return received;
    }

    /// <summary>The reward push alone, for things that have been given in another form.</summary>
    public void Show(ReasonId reason, IEnumerable<ThingParam> things)
    {
        List<string> texts = [.. things.Select(ThingText.Write)];
        if (texts.Count > 0)
            _shows.Add((ProcDefination.ThingGive, new MsgThingArrayResult { thing_param_list = texts, reason_id = reason }));
    }

    /// <summary>Tells every area, the missions above all, that something has happened so many times. Spending reports itself.</summary>
    public void Report(MissionConditionType deed, long amount = 1, int sub_key = 0)
    {
        foreach (var area in Call.Server.Areas) area.OnDeed(this, deed, amount, sub_key);
    }

    /// <inheritdoc cref="Call.Push"/>
    public void Push(ProcDefination code, object? message = null)
    {
        if (!_silent) Call.Push(Uid, code, message);
    }

    internal void ShowLevelUp(int from) =>
        _shows.Add((ProcDefination.UserLevelUpgrade, new MsgUserLevelUpgrade { level_from = from, level_to = from + 1 }));

    /// <summary>The turn's reply carries everything.</summary>
    internal void Silence() => _silent = true;

    /// <summary>Syncs every total, for a client that may have missed some.</summary>
    internal void SyncAll(IEnumerable<IMessage> missed) =>
        _sync.AddRange([.. Document.Synced.SelectMany(type => ((ISynced)_document.Get(type)).Records()), .. missed]);

    internal void Save()
    {
        if (!_silent) _sync.AddRange(_document.Changes());
        foreach (var record in _sync.OfType<IMessageWithIndex>()) record.index = ++Profile.sync_index;
        if (_document.Write() is { } json) Characters.Store(Call.Db, Uid, json);
    }

    internal void Deliver()
    {
        if (_silent) return;
        var presence = Call.Server.Area<Presence>();
        if (_sync.Count > 0) presence.Sync(Uid, _sync);
        foreach (var (code, message) in _shows.OrderBy(show => show.Code)) presence.Push(Uid, code, Wire.Encode(message));
    }

    /// <summary>Tables leave out prices and rewards, or name 0 of them. Less than that would turn paying into getting.</summary>
    private static IEnumerable<ThingParam> Valid(IEnumerable<ThingParam?> things) =>
        things.OfType<ThingParam>().Where(thing => thing.GetCount() < 0 ? throw Refuse.Invalid() : thing.GetCount() > 0);
}
