using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Announces the moments of a battle. Each of five queues shows one alert at a time, in its own part of the screen.</summary>
public static class UIBattleAlert
{
    private static readonly Dictionary<BattleAlertType, string> _alert_ui_type = new()
    {
        [BattleAlertType.Archive] = nameof(UIBattleArchiveAlertWindow),
        [BattleAlertType.BossTimeup] = nameof(UIBattleBossAlertWindow),
        [BattleAlertType.BossStart] = nameof(UIBattleBossStartAlertWindow),
        [BattleAlertType.MonsterMax] = nameof(UIBattleHpAlertWindow),
        [BattleAlertType.SpawnMythical] = nameof(UIBattleMythicalAlertWindow),
        [BattleAlertType.SpawnHero] = nameof(UIBattleSpawnHeroAlertWindow),
        [BattleAlertType.SpawnLegend] = nameof(UIBattleSpawnLegendAlertWindow),
        [BattleAlertType.WaveStart] = nameof(UIBattleWaveStartAlertWindow),
        [BattleAlertType.CardSelect] = nameof(UIBattleSelectWindow),
        [BattleAlertType.PlayerSkinSkill] = nameof(UIBattleTrainerSkinSkillMineWindow),
        [BattleAlertType.MirrorSkinSkill] = nameof(UIBattleTrainerSkinSkillMirrorWindow),
    };

    // The head of a queue is the alert on the screen.
    private static readonly Queue<AUIAlertParam> _low = [], _mid = [], _top = [], _player_skin_skill = [], _mirror_skin_skill = [];

    /// <summary>Alerts belong to the page: a room that runs without it has none.</summary>
    private static bool InBattle => PlayerCurrent.player is { IsDisposed: false } && UIBattlePage.Instance is { IsDisposed: false };

    /// <summary>
    /// Whether an alert lies over the banner of a finished mission, whose time waits meanwhile. A card's roulette is part of its alert.
    /// </summary>
    internal static bool CoversMissions =>
        _mid.Count > 0 || _low.TryPeek(out var alert) && alert.alert_type is BattleAlertType.SpawnMythical or BattleAlertType.CardSelect
        || UIComponent.Instance.IsOpening<UIBattleFullScreenGambleWindow>();

    public static void Show(AUIAlertParam param)
    {
        var queue = _Type2Queue(param.alert_type);
        queue.Enqueue(param);
        _StartQueue(queue).ForgetLog(nameof(UIBattleAlert));
    }

    /// <summary>Announces a summoned hero that is rare or better, with its odds at the own summon level.</summary>
    public static void SummonAlert(int hero_id, string player_name)
    {
        var rare = HeroConfigCategory.Instance.Get(hero_id)!.rare;
        if (rare < UnitRare.Rare) return;
        var odds = BattleSummonLevelConfigCategory.Instance.Get(PlayerCurrent.player.summon_level)!;
        var (type, title, weight) = rare == UnitRare.Rare
            ? (BattleAlertType.SpawnHero, "稀有召唤成功".Text(), odds.rare)
            : (BattleAlertType.SpawnLegend, "传说召唤成功".Text(), odds.legend);
        Show(new BattleSpawnParam(type, player_name, title, string.Format("{0} %几率".Text(), odds.Percentage(weight))));
    }

    /// <summary>A weight's share of all summons: "12.50".</summary>
    public static string Percentage(this BattleSummonLevelConfig odds, int weight) =>
        $"{weight * 100f / (odds.common + odds.uncommon + odds.rare + odds.legend):0.00}";

    /// <summary>How many milliseconds an alert stays: as long as the motion of its root.</summary>
    public static int AnimationLength(Node root) => root.Get<Animator>() is { State: not null } clip ? (int)(clip.Length * 1000) : 1000;

    private static void _Clear()
    {
        _low.Clear();
        _mid.Clear();
        _top.Clear();
    }

    private static Queue<AUIAlertParam> _Type2Queue(BattleAlertType type) => type switch
    {
        < BattleAlertType.Archive or > BattleAlertType.BallSkill => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        BattleAlertType.BossTimeup or BattleAlertType.MonsterMax => _top,
        BattleAlertType.BossStart or BattleAlertType.WaveStart => _mid,
        BattleAlertType.PlayerSkinSkill => _player_skin_skill,
        BattleAlertType.MirrorSkinSkill => _mirror_skin_skill,
        _ => _low,
    };

    private static async Task _StartQueue(Queue<AUIAlertParam> queue)
    {
        if (queue.Count > 1) return;
        while (InBattle && queue.TryPeek(out var alert))
        {
            try
            {
                await Display(alert);
            }
            catch (OperationCanceledException)
            {
                // The battle was left while the window came.
            }
            catch (Exception e)
            {
                Log.Error(e);
            }
            // What has been queued since a clearing has a runner of its own.
            if (!queue.TryPeek(out var head) || !ReferenceEquals(head, alert)) return;
            queue.Dequeue();
        }
        queue.Clear();
    }

    private static async Task Display(AUIAlertParam alert)
    {
        var window = (await UIComponent.Instance.Open(_alert_ui_type[alert.alert_type], alert)).ui;
        if (window is not { is_active: true }) return;
        var token = window.token;
        // The cards wait for their answer, and close by themselves. The end of the battle spares the player the choice.
        await (alert.alert_type == BattleAlertType.CardSelect
            ? Task.WhenAny(Wait.Until(static () => !InBattle || Room.Instance is { is_over: true }, token))
            : Task.WhenAny(Wait.Until(static () => !InBattle, token), Wait.Milliseconds(AnimationLength(window.gameobject), token)));
        await UIComponent.Instance.Close(window);
    }

    [EventOrder(100)]
    public sealed class BattleWaveStageChange_Clear : SceneEvent<BattleWaveStageChange>
    {
        protected override void Show(BattleWaveStageChange args)
        {
            if (args.new_stage > BattleWaveStage.Finish) _Clear();
        }
    }

    /// <summary>Nothing of the last battle holds up the alerts of a new one, whose frames count from 0 again.</summary>
    [EventOrder(100)]
    public sealed class RoomCreate_ResetAlerts : SceneEvent<RoomCreate>
    {
        protected override void Show(RoomCreate args)
        {
            _Clear();
            _player_skin_skill.Clear();
            _mirror_skin_skill.Clear();
            AlertThrottle.Reset();
        }
    }
}
