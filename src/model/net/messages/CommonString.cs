namespace Zanpari.Model;

/// <summary>The sales channels and their display names.</summary>
public static class CommonString
{
    public static readonly IReadOnlyDictionary<int, string> channel_str_list = new Dictionary<int, string> { [0] = "全渠道" };

    public static List<int> GetChannelList() => [.. Enum.GetValues<Channel>().Select(channel => (int)channel)];
}
