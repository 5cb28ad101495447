namespace Zanpari.Server;

/// <summary>The common refusals, to be thrown. The player reads their texts, so each is a key of content/texts.</summary>
public static class Refuse
{
    /// <summary>A value is missing, malformed or unknown.</summary>
    public static ResultCodeException Invalid() => new(ResultCode.InvalidParam, "server/invalid");

    /// <summary>It isn't allowed now.</summary>
    public static ResultCodeException Because(string text_key = "server/not_now") => new(ResultCode.Reject, text_key);

    /// <summary>The reward hasn't been earned yet.</summary>
    public static ResultCodeException NotDue() => Because("server/not_due");

    /// <summary>The reward has been taken already.</summary>
    public static ResultCodeException Claimed() => Because("server/claimed");

    /// <summary>The player has too few of something that has no code of its own.</summary>
    public static ResultCodeException Lack(ResultCode code = ResultCode.GoodsNotEnough) => new(code, "道具不足");

    /// <summary>The day's or the period's number of times is used up.</summary>
    public static ResultCodeException UsedUp() => Because("剩余次数不足");
}
