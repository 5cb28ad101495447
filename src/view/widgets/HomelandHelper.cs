using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public static class HomelandHelper
{
    /// <summary>Whether the market that this client was built for has a feature.</summary>
    public static bool IsActive(HomeLandRule rule) => HomelandRuleConfigCategory.Instance.Get(rule) is not { } feature
        || (AppConfig.current_channel.GetHomeLand() & ~feature.active_on) == 0;
}
