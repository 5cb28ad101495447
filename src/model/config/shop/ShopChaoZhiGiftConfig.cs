/*
 * Ties a pack that is paid for with real money to the event that makes the server offer it. Each
 * row names its product and holds a trigger, whose concrete class carries what that kind of event
 * needs: a room, a room and a wave, a level, or nothing but the type. Rows store ids and text
 * keys, which the properties resolve anew at each access through the product and room categories.
 */
namespace Zanpari.Model;

/// <summary>What makes the server offer a value gift.</summary>
public enum GiftTriggerType
{
    None = 0,
    BattleFail = 1,
    BattleWin = 2,
    NewRecord = 3,
    MythicHero = 4,
    MythicHeroUp = 5,
    UserUp = 6,
    ArtifactUp = 7,
    StandaloneWin = 8,
    StandaloneFail = 9,
    MainlineUp = 10,
}

/// <summary>A pack that the server offers a player for some hours, when something has happened to him.</summary>
public sealed class ShopChaoZhiGiftConfig
{
    [Key] public int gift_id;
    /// <summary>
    /// Only a product of this type fits; packs that come back daily or weekly have a type of their
    /// own.
    /// </summary>
    [Product(IapProductType.ShopChaoZhi_TimeGift)] public int iap_id;
    [NotEmpty] public string _name_key;
    public int group;
    public int consume;
    [NotEmpty] public GiftTriggerParam? trigger;
    public int trigger_hour;
    [NotEmpty] public ThingParam[] rewards = [];
    public string _orign_price_key;
    public int value_percent;
    [NotEmpty, Picture] public string banner;
    [Picture] public string banner_icon;
    [Not(ShopGiftRewardAreaType.None)] public ShopGiftRewardAreaType reward_area_type;

    public IapProductConfig? iap_id_ref => IapProductConfigCategory.Instance.Get(iap_id);
    public string name => _name_key.Text();
    public string orign_price => _orign_price_key.Text();
}

/// <summary>
/// The trigger column is declared with this abstract type, so each concrete class is listed with a
/// number of its own.
/// </summary>
[Union(0, typeof(GiftTriggerParam_Default))]
[Union(1, typeof(GiftTriggerParam_Battle))]
[Union(2, typeof(GiftTriggerParam_BattleRecord))]
[Union(3, typeof(GiftTriggerParam_LevelUp))]
public abstract class GiftTriggerParam(GiftTriggerType type)
{
    [Not(GiftTriggerType.None)] public GiftTriggerType type = type;
}

/// <summary>
/// For events that need no data beyond their type, which the caller chooses.
/// </summary>
public sealed class GiftTriggerParam_Default(GiftTriggerType type) : GiftTriggerParam(type);

/// <summary>Something has happened in this room.</summary>
public sealed class GiftTriggerParam_Battle(int room_cfg_id, GiftTriggerType type) : GiftTriggerParam(type)
{
    [Refers<RoomConfigCategory>] public int room_cfg_id = room_cfg_id;

    public RoomConfig? room_cfg_id_ref => RoomConfigCategory.Instance.Get(room_cfg_id);
}

/// <summary>The player has come as far as this wave for the first time.</summary>
public sealed class GiftTriggerParam_BattleRecord(int room_cfg_id, int wave) : GiftTriggerParam(GiftTriggerType.NewRecord)
{
    [Refers<RoomConfigCategory>] public int room_cfg_id = room_cfg_id;
    public int wave = wave;

    public RoomConfig? room_cfg_id_ref => RoomConfigCategory.Instance.Get(room_cfg_id);
}

/// <summary>
/// Sets UserUp itself, so a caller gives only the level.
/// </summary>
public sealed class GiftTriggerParam_LevelUp(int level) : GiftTriggerParam(GiftTriggerType.UserUp)
{
    public int level = level;
}

public sealed class ShopChaoZhiGiftConfigCategory : KeyedCategory<ShopChaoZhiGiftConfigCategory, int, ShopChaoZhiGiftConfig>;
