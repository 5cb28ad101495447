namespace Zanpari.Server;

/// <summary>A section of which the client holds a copy. Records that differ after a turn go out in its sync push.</summary>
public interface ISynced
{
    /// <summary>Everything, as totals. A record that has been listed stays listed, with a count of 0 if need be.</summary>
    IEnumerable<IMessage> Records();

    /// <summary>What the client must be sent if it knows <paramref name="before"/>.</summary>
    IEnumerable<IMessage> ChangesSince(ISynced before)
    {
        var known = before.Records().Select(Print).ToHashSet();
        return Records().Where(record => !known.Contains(Print(record)));

        static (Type, string) Print(IMessage record) => (record.GetType(), Convert.ToBase64String(Wire.Encode(record)));
    }
}
