using Zanpari.Model;

namespace Zanpari.Content;

public sealed class Summons : TableContent
{
    public override IEnumerable<object> Rows() =>
    [
        new HeroSummonConstConfig
        {
            three_pool_max_summon_num = 10,
            three_pool_refresh_cd_time = 8 * 3600,
            three_pool_refresh_ad_times = 2,
            three_pool_refresh_price = 50,
            three_pool_max_multiple = 5,
            common_pool_free_summon_cd_time = 24 * 3600,
            common_pool_ad_summon_times = 3,
        },
    ];
}
