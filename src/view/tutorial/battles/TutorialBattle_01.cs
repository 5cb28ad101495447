/*
 * Plays the first battle as a fixed list of lessons, then leads the player out through the result
 * window. _Run awaits _Lessons, which runs them strictly one after another. A typical lesson waits
 * for its wave and second, pauses the battle, shows a text or a hand, changes the room itself and
 * lets the battle go on. They share the overlay, page and token of the base class, and take their
 * texts and ids from _config. Later lessons build on the units and buttons that earlier ones
 * brought in.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The first battle: summon, merge, move, wish, and a mythic hero. Only its settlement saves, so it may start all over.</summary>
public sealed class TutorialBattle_01 : ATutorialBattleBase
{
    private static TutorialFirstBattleConfig _config => TutorialFirstBattleConfigCategory.Single;

    protected override int _room_id => 100001;

    /// <summary>
    /// Still due while cur_id equals the room's id, and done with once it is greater.
    /// </summary>
    protected override bool _NeedTutorial() => StandaloneComponent.Instance.cur_id <= _room_id;

    protected override async Task _Run()
    {
        // A battle that ends early cuts the lessons short, but its result still shows the way home.
        await _Lessons().OrCancelled();
        // The lessons are cancelled both when the battle ends and when the page is left. This
        // throws in the second case, so a finished battle goes on to its result.
        _token.ThrowIfCancellationRequested();
        _PostEvent("Battle_Tutorial_01_014");
        await _WaitBattleFinish();
    }

    private static async Task _Lessons()
    {
        Func<Task>[] lessons =
        [
            _Welcome,
            () => _ClickSummon(_config.step_2_summon_1),
            () => _ClickSummon(_config.step_2_summon_2),
            () => _ClickSummon(_config.step_2_summon_3),
            () => _ClickSummon(_config.step_2_summon_4),
            () => _ClickSummon(_config.step_2_summon_5),
            _ClickHero, _Wave2Summon, _Wave3Txt, _FollowBoss, _UnlockGamble, _UnlockMythic, _FollowEndBoss,
        ];
        foreach (var (index, lesson) in lessons.Index())
        {
            // Sent as the lesson starts. _Welcome is 001, the five summons are 002 to 006 and
            // _FollowEndBoss is 013; _Run sends 014 itself, so a lesson more or less here shifts
            // the numbers towards or away from it.
            _PostEvent($"Battle_Tutorial_01_{index + 1:000}");
            await lesson();
        }
    }

    private static async Task _Welcome()
    {
        await Wait.Frames(10, _token);
        // Nothing here lifts the pause. The summon that follows does so in _SummonHero, after its
        // tap.
        _PauseBattle();
        await _ShowTxt(_config.step_1_txt, _config.step_1_offset, _config.step_1_time);
    }

    private static async Task _ClickHero()
    {
        _tutorial.bg_white.Active = true;
        await _WaitWaveAndSecond(0, 4);
        _PauseBattle();

        var copies = new List<Unit>();
        UnitComponent.Instance.GetAllPlayerUnitByID(_config.step_3_merge_from, copies);
        // At least one such unit has to be on the board, so the summons before this lesson must
        // provide it.
        var hero = copies[0];
        var catcher = _tutorial.empty_button;

        _tutorial.bg_mask.Active = true;
        catcher.Node.AnchoredPosition = _Cell2UI(hero.cell);
        // The catcher must lie on the hero's cell while it is cloned, and is put out of sight
        // afterwards.
        _tutorial.CloneBtn(catcher.Node, CloneMode.ButtonItself, MapDirection.Up, catcher);
        catcher.Node.AnchoredPosition = OutOfSight;
        _tutorial.SetText(_config.step_3_merge_txt, new Vector2(_config.step_3_merge_offset), hide_hand: false, "");
        await _tutorial.WaitUserOperation(auto_clear: true, is_open_withe: true);

        // The page must have seen the end of this tap before the menu opens.
        await Wait.Frames(2, _token);
        _battle.ShowHero(hero, hero.cell);
        await Wait.Frames(2, _token);
        await _ShowHand(nameof(UIBattlePage), "Merge_Btn", MapDirection.Up, new(nameof(UIHeroMenuTpl)));
        _battle.CloseHeroPanels();
        _ResumeBattle();

        await Wait.NextFrame(_token);
        // The tap on the merge button has only ended its step. The merge is done here: the
        // collected copies go, and the new hero comes without cost.
        copies.ForEach(UnitFactory.Destroy);
        await _SummonHero(_config.step_3_merge_to, cost: false);
        _SummonShowAlert(_config.step_3_merge_to);
    }

    private static async Task _Wave2Summon()
    {
        await _WaitWaveAndSecond(1, 7);
        // The coins come before the summon below, which is made at a cost.
        _Give(InGameMoneyType.Coin, 30);
        await Wait.Frames(2, _token);
        _PauseBattle();
        await _ShowTxt(_config.step_4_summon_txt, _config.step_4_summon_offset, _config.step_4_summon_time);
        await _ClickSummon(_config.step_4_summon_1);
    }

    private static async Task _Wave3Txt()
    {
        await _WaitWaveAndSecond(1, 2);
        await _Interrupt();
        await _ShowTxt(_config.step_5_txt_1, _config.step_5_offset_1, _config.step_5_time_1);
        await _ShowTxt(_config.step_5_txt_2, _config.step_5_offset_2, _config.step_5_time_2);
        _LetPlay();
    }

    private static async Task _FollowBoss()
    {
        // Returns once the boss has entered or his wave is over. Factor 5 adds four times the
        // base, so 1000 health becomes 5000.
        await _ToughenBoss(2, factor: 5);
        await _WaitWaveAndSecond(2, 58);
        await _Follow(_config.step_6_follow_boss_id, _config.step_6_move_hero_id_ref!, new Vector2(30, 400));
    }

    private static async Task _FollowEndBoss()
    {
        await _Wait(300);
        await _Follow(_config.step_9_follow_boss_id, _config.step_9_move_hero_id_ref!, Vector2.Zero, health_left: 0.25f);
    }

    /// <summary>Lasts as long as the boss. The first time that he is out of the hero's reach, the player has to move the hero.</summary>
    /// <remarks>
    /// After that move he keeps at most <paramref name="health_left"/> of his health, so that bad luck can't lose the battle.
    /// </remarks>
    private static async Task _Follow(int boss_id, HeroConfig hero_config, Vector2 text_offset, float health_left = 1)
    {
        if (Room.Instance is not { is_over: false } room) return;
        // Both may be gone after any wait, so they are held as references and unwrapped anew in
        // each round. Without a boss the loop ends at once.
        EntityRef<Unit> boss_ref = UnitComponent.Instance.GetOneMonsterUnitByID(boss_id);
        EntityRef<Unit> hero_ref = UnitComponent.Instance.GetOnePlayerUnitByID(hero_config.id);

        // A continue still runs the wait, so the distance is checked about every half second.
        // After the lesson the loop goes on idly, which holds back the next lesson until the boss
        // is gone or the battle over.
        for (var is_taught = false; boss_ref.UnWrap is { } boss && !room.is_over; await _Wait(500))
        {
            // The player may have merged the hero away.
            if (is_taught || hero_ref.UnWrap is not { } hero || hero.ContainsMotionType(MotionType.Walk)) continue;
            if (Vector3.Distance(boss.pos.ToVector(), hero.pos.ToVector()) <= (float)hero_config.attack_range) continue;

            // If the hero already stands on that cell, AwaitMoveHero just waits a while, and the
            // lesson counts as taught all the same.
            await AwaitMoveHero(hero, _GetAttackMonsterCell(room.map_data, boss.cell), text_offset);
            is_taught = true;
            // The boss may have died during the move. The minimum never heals him: at 0.25 and a
            // maximum of 1000, 600 drops to 250, while 200 stays.
            if (boss_ref.UnWrap?.GetComponent<NumericComponent>() is { } numbers)
                numbers.Set(
                    NumericType.HpBase, Math.Min(numbers[NumericType.HpBase], (long)(numbers[NumericType.MaxHp] * health_left)), true);
        }
    }

    private static async Task _UnlockGamble()
    {
        await _WaitWaveAndSecond(3, 9);
        await _Interrupt();
        await _ShowTxt(_config.step_7_gamble_txt1, _config.step_7_gamble_txt1_offset, _config.step_7_gamble_txt1_time);
        await _Unlock(_battle.gamble_btn, LocalizeKey.Gamble_Unlock);
        await _ShowHand(nameof(UIBattlePage), "Gamble_Btn", MapDirection.Down);
        var window = await UIComponent.Instance.Open<UIBattleGambleWindow>();
        await _Wait(300);

        // Wish only waits for the tap. The script decides the outcome: the first wish brings the
        // configured hero, the second fails.
        await Wish();
        var unit = _CreateHero(_config.step_7_gamble_hero);
        // The battle runs for 300 ms with the new hero in it, then stops again for the rest of the
        // lesson.
        _ResumeBattle();
        await _Wait(300);
        _PauseBattle();
        _ShowThrow(unit);
        await Wait.Frames(7, _token);
        await window.uncommon_tpl.PlaySuccessAnimation(_config.step_7_gamble_hero);

        await Wish();
        await window.uncommon_tpl.PlayFail();
        await _ShowTxt(_config.step_7_gamble_txt2, _config.step_7_gamble_txt2_offset, _config.step_7_gamble_txt2_time);
        await UIComponent.Instance.Close(window.ui);
        _LetPlay();

        // The button is at the lower edge of the screen: there is no room for a hand below it.
        static Task Wish() => _ShowHand(
            nameof(UIBattleGambleWindow), "Btn_cost", MapDirection.Down, new(nameof(UIBattleGambletitemTpl), (int)UnitRare.Uncommon));
    }

    private static async Task _UnlockMythic()
    {
        await _ToughenBoss(4, factor: 35);
        await _WaitWaveAndSecond(4, 54);
        await _Interrupt();
        await _ShowTxt(_config.step_8_mythic_txt, _config.step_8_mythic_txt_offset, _config.step_8_mythic_txt_time);
        await _Unlock(_battle.mythic_btn, LocalizeKey.Mythic_Unlock);
        await _ShowHand(nameof(UIBattlePage), "Mythic_Btn", MapDirection.Down);
        await UIComponent.Instance.Open<UIBattleMythicHeroWindow>();
        await _ShowHand(nameof(UIBattleMythicHeroWindow), "Submit_Btn", MapDirection.Down);
        // Takes one unit of each part away and creates the mythic hero while the battle is still
        // paused; _LetPlay resumes it after the window has closed.
        _SummonMythic(_config.step_8_mythic_id_ref!);
        await UIComponent.Instance.CloseOne(nameof(UIBattleMythicHeroWindow));
        _LetPlay();
    }

    private static async Task _WaitBattleFinish()
    {
        _tutorial.Clear();
        await Wait.Until(static () => UIComponent.Instance.IsOpening<UIBattleStandaloneFinishWindow>(), _token);
        // The stars and rewards get their moment before the screen darkens.
        _tutorial.bg_white.Active = true;
        await _Wait(1500);
        // The script does nothing after this tap, so here the button's own function is asked for.
        await _ShowHand(nameof(UIBattleStandaloneFinishWindow), "Close_Btn", MapDirection.Down, use_source_func: true);
    }
}
