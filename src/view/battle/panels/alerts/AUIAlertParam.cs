using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public enum BattleAlertType
{
    None,
    Archive,
    BossTimeup,
    BossStart,
    MonsterMax,
    SpawnMythical,
    SpawnHero,
    SpawnLegend,
    WaveStart,
    CardSelect,
    PlayerSkinSkill,
    MirrorSkinSkill,
    BallSkill,
}

/// <summary>An alert in its queue, and then its window's parameter.</summary>
public abstract record AUIAlertParam(BattleAlertType alert_type) : IUIParam;

/// <summary>A rare or legendary summon.</summary>
public sealed record BattleSpawnParam(BattleAlertType alert_type, string player_name, string title, string content)
    : AUIAlertParam(alert_type);
