namespace Zanpari.Model;

/// <summary>The rewards for sharing that don't depend on how many players come.</summary>
public sealed class ShareInviteCommonConfig
{
    [TextKey] public string mail_title;
    [TextKey] public string mail_conttent;
    public ThingParam[] mail_reward = [];
    [NotEmpty] public ThingParam[] day_reward = [];
}

public sealed class ShareInviteCommonConfigCategory : SingleCategory<ShareInviteCommonConfigCategory, ShareInviteCommonConfig>;
