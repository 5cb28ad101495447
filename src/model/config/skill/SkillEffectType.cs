namespace Zanpari.Model;

/// <summary>
/// What an effect does. An effect's id is its kind times <see cref="Division"/> plus a number, so an id alone finds its row. Each kind
/// has its table, SkillEffect…Config.
/// </summary>
public enum SkillEffectType
{
    None = 0,
    Damage = 100,
    DamageBuffFlag = 101,
    Numeric = 102,
    Mp = 103,
    State = 104,
    Dead = 105,
    BuffFlag = 106,
    BuffFlagNumeric = 107,
    ChangeModel = 108,
    Halo = 109,
    PlayAnim = 110,
    AddScale = 111,
    AddThing = 120,
    Buff = 200,
    BuffOverlay = 201,
    BuffOverride = 202,
    BuffIndependent = 204,
    SelectTarget = 300,
    Condition = 301,
    DelayInterval = 302,
    BuffFlagTimes = 303,
    Fly = 400,
    FlyAOE = 401,
    FlyBackAOE = 402,
    Jump = 403,
    AOE = 500,
    CellAOE = 501,
    Laser = 502,
    Become = 600,
    Summon = 800,
    Modify = 900,
    ExtraCrit = 901,
    Random = 1200,
    Container = 1300,
    SkinStation = 1400,
    Division = 100000,
}
