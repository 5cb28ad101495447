using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>The addresses, ids and keys that the partners have issued. None of them may be logged.</summary>
public sealed class PartnerConfig
{
    /// <summary>Checks the publishing partner's login tokens.</summary>
    public ServerUri api_server;
    public int app_id;
    public string app_key;

    public string analytics_app_id;
    public string analytics_server_url;

    public MiniGame mini_game;

    public static PartnerConfig instance => field ??= Assets.BuiltIn<PartnerConfig>(nameof(PartnerConfig));

    public sealed class MiniGame
    {
        public int game_id;
        public string analytics_app_id;
        public string attribution_token;
        public long action_set_id;
        public string action_secret_key;
        public string app_id;

        /// <summary>Without one, no video is shown.</summary>
        public string ad_unit_id;
        public string share_image_url;
        public string share_image_id;
        public string pay_image_url;

        /// <summary>The messages that players can subscribe to: stamina is full, the shop has new goods.</summary>
        public string power_template_id;
        public string shop_template_id;

        /// <summary>Where the platform reports payments: of debug builds, of review and white-list servers, of all others.</summary>
        public string test_pay_server;
        public string review_pay_server;
        public string production_pay_server;
    }
}
