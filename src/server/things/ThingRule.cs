namespace Zanpari.Server;

/// <summary>
/// How one kind of thing is given, paid with and counted. Every class that derives from <see cref="ThingRule{T}"/> is found.
/// </summary>
public abstract class ThingRule
{
    private static readonly Dictionary<Type, ThingRule> Rules = Catalog.Create<ThingRule>().ToDictionary(rule => rule.Kind);

    private protected abstract Type Kind { get; }

    internal static ThingRule Of(ThingParam thing) =>
        Rules.GetValueOrDefault(thing.GetType()) ?? throw new InvalidOperationException($"{thing.GetType().Name} has no ThingRule.");

    /// <summary>Whether a character can have such a thing. What is stored may name one that has left the tables since.</summary>
    internal static bool Knows(ThingParam thing) => Rules.GetValueOrDefault(thing.GetType())?.IsThere(thing) ?? false;

    private protected abstract bool IsThere(ThingParam thing);
    internal abstract IEnumerable<ThingParam> Give(Player player, ThingParam thing);
    internal abstract void Take(Player player, ThingParam thing);
    internal abstract long Count(Player player, ThingParam thing);
}

/// <inheritdoc/>
public abstract class ThingRule<T> : ThingRule where T : ThingParam
{
    private protected sealed override Type Kind => typeof(T);

    /// <summary>The refusal when the player has too few.</summary>
    protected virtual ResultCodeException Lack(T thing) => Refuse.Lack();

    /// <summary>Whether the tables have it. The client can't cope with anything else.</summary>
    protected virtual bool Exists(T thing) => true;

    /// <summary>Gives at least one, and returns what the player has really received.</summary>
    protected abstract IEnumerable<ThingParam> Add(Player player, T thing);

    /// <summary>How many can be paid with.</summary>
    protected virtual long Held(Player player, T thing) => 0;

    /// <summary>Takes away what <see cref="Held"/> has shown to be there.</summary>
    protected virtual void Remove(Player player, T thing) => throw Lack(thing);

    private protected sealed override bool IsThere(ThingParam thing) => Exists((T)thing);
    internal sealed override IEnumerable<ThingParam> Give(Player player, ThingParam thing) => Add(player, Known(thing));
    internal sealed override long Count(Player player, ThingParam thing) => Held(player, Known(thing));

    internal sealed override void Take(Player player, ThingParam thing)
    {
        if (Count(player, thing) < thing.GetCount()) throw Lack((T)thing);
        Remove(player, (T)thing);
    }

    private T Known(ThingParam thing) => Exists((T)thing) ? (T)thing : throw Refuse.Invalid();
}
