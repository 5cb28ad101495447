/*
 * Runs the recruit game from the tap to the final reward window. RequestRecruit asks the server,
 * SetRecruitEffect sends out one unit per chosen reward, and each unit reports back through
 * OnUnitArrive, which credits it and calls EndWave after the last. EndWave either offers a free
 * wave, which goes through RequestRecruit again, or resets the page with UpdateView. is_busy
 * guards this loop against a second request and against leaving. Gains pile up in
 * All_Get_Rewards_List until _Close merges and shows them.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// Rewards walk past a trap to the castle. The server has decided who gets through, and has paid already; the page plays it out, and
/// sums up all gains when the player leaves.
/// </summary>
[UIAlias]
[ShowMoneyUI(typeof(UIRecruitPageSystem), nameof(UIRecruitPageSystem.OnMoneyChange))]
public sealed class UIRecruitPage : Entity
{
    /// <summary>
    /// Animation states of the traps: _SetTrap plays the idle one, and a caught unit plays the hit
    /// in MoveAnim.
    /// </summary>
    public const string hit_anim = "Hit", idle_anim = "Idle";

    [Ref] public Animator trap_view1;
    [Ref] public Animator trap_view2;
    [Ref] public Animator trap_view3;
    [Ref, Click] public Button btn_freerecruit;
    [Ref, Click] public Button btn_rate;
    [Ref, Click] public Button btn_return;
    [Ref, Click] public Button btn_tenrecruit;
    [Ref, Click] public ButtonWithAttachment btn_recruit;
    [Ref("Ige_BtnBlack")] public Node ige_btnblack;
    [Ref] public Node ige_reddot;
    [Ref] public Node ige_ten_reddot;
    [Ref("Ige_TenBtnBlack")] public Node ige_tenbtnblack;
    [Ref("Ige_TipBg")] public Node ige_tipbg;
    [Ref("Ige_TipBottom")] public Node ige_tipbottom;
    [Ref("Scroll_Rewards")] public LoopHorizontalScrollRect scroll_rewards;
    [Ref] public Node audience;
    [Ref] public Node end_area;
    [Ref] public Node fx_complete;
    [Ref] public Node fx_recruit_success;
    [Ref] public Node obj_content1;
    [Ref] public Node obj_content2;
    [Ref] public Node obj_content3;
    [Ref] public Node obj_content4;
    [Ref] public Node obj_content5;
    [Ref("Panel_Finish")] public Node panel_finish;
    [Ref("Panel_FreeChance")] public Node panel_freechance;
    [Ref] public Node scale_end_area;
    [Ref] public Node spawn_area;
    [Ref("Trap_Des_Root")] public Node trap_des_root;
    [Ref] public Node cost_one;
    [Ref] public Node cost_ten;
    [Ref("Txt_Count")] public Text txt_count;
    [Ref("Txt_Free")] public Text txt_free;

    public UICostThingTpl one_cost;
    public UICostThingTpl ten_cost;

    /// <summary>0 for a paid recruit; free waves count on from there.</summary>
    public int wave;
    /// <summary>
    /// Outlives its wave, because a free recruit takes its wave id from here. AfterHide clears it.
    /// </summary>
    public MsgRecruitResult? result;
    /// <summary>
    /// A free wave is requested with the same type as the recruit that won it.
    /// </summary>
    public RecruitType current_type;

    /// <summary>What the strip shows: the gains of one paid recruit and its free waves.</summary>
    public readonly List<ThingParam> Once_Get_Rewards_List = [];
    /// <summary>
    /// Gains of all recruits since the page was bound. UpdateView leaves them alone, because _Close
    /// sums them up.
    /// </summary>
    public readonly List<ThingParam> All_Get_Rewards_List = [];
    /// <summary>
    /// Heroes that the server called new in any answer so far. _Close needs them to tell a first
    /// copy from fragments.
    /// </summary>
    public readonly HashSet<int> New_Hero_Ids = [];

    /// <summary>Units of this wave whose walk is over, and those of them that got through.</summary>
    public int all_reward_count, get_reward_count;

    /// <summary>-1 while no trap is shown.</summary>
    public int current_trap_idx;

    /// <summary>From a request until the page offers something again. Taps that waited for the window's lock meanwhile are void.</summary>
    internal bool is_busy;

    /// <summary>
    /// The order must match the table of sounds and lead times in UIRecruitUnitTplSystem, as one
    /// index is used for both.
    /// </summary>
    internal Animator[] Traps => [trap_view1, trap_view2, trap_view3];
}

public static class UIRecruitPageSystem
{
    private const string Units = nameof(UIRecruitUnitTpl);

    public static Task OnClickbtn_recruit(this UIRecruitPage self) => self.RequestRecruit(RecruitType.One, free: false);
    public static Task OnClickbtn_tenrecruit(this UIRecruitPage self) => self.RequestRecruit(RecruitType.Ten, free: false);
    public static Task OnClickbtn_freerecruit(this UIRecruitPage self) => self.RequestRecruit(self.current_type, free: true);
    public static Task OnClickbtn_rate(this UIRecruitPage self) => UIComponent.Instance.Open<UIRecruitProbabilityWindow>();
    /// <summary>
    /// Leaving is refused while units walk: a unit hidden on its way doesn't report, so its reward
    /// would be missing from the sum.
    /// </summary>
    public static Task OnClickbtn_return(this UIRecruitPage self) => self.is_busy ? Task.CompletedTask : self._Close();

    public static Task OnMoneyChange(this UIRecruitPage self, UserMoneyChange change)
    {
        if (change.info.ContainsKey(MoneyType.RecruitToken)) self._UpdateBtnView();
        return Task.CompletedTask;
    }

    /// <summary>Makes the page ready for a paid recruit.</summary>
    public static Task UpdateView(this UIRecruitPage self)
    {
        self.all_reward_count = 0;
        self.get_reward_count = 0;
        self.wave = 0;
        self.is_busy = false;
        self.current_type = RecruitType.One;
        self.panel_freechance.Active = self.panel_finish.Active = self.audience.Active = false;
        self.Once_Get_Rewards_List.Clear();
        self.scroll_rewards.totalCount = 0;
        self.ShowControls(true);
        self._UpdateBtnView();
        self.ShowCount();
        self._SetWaveContent();
        self._SetTrap(-1);
        return LoopScrollComponentSystem.Refresh(self.scroll_rewards);
    }

    public static async Task RequestRecruit(this UIRecruitPage self, RecruitType type, bool free)
    {
        if (self.is_busy) return;
        if (!free && !_CheckTokenEnough(type))
        {
            UIUtils.AutoAlert(LocalizeKey.recruit_unenough);
            return;
        }

        // A paid recruit sends wave 0, a free one the id that the last result announced.
        var wave = free ? self.result?.next_wave_id ?? 0 : 0;
        // Taken before the await and checked after it: if it has been cancelled meanwhile, the
        // answer is dropped and the page isn't touched.
        var token = self.ui.token;
        self.is_busy = true;
        self.panel_freechance.Active = false;
        var response = await RecruitCommand.Recruit(type, wave);
        if (token.IsCancellationRequested) return;
        if (response.data is not { } result)
        {
            // Without an answer the free wave may be tried again. If that answer was only lost, the server refuses the second try: the wave
            // has been paid out.
            if (free && response.code.IsAnswer()) await self.UpdateView();
            else
            {
                self.is_busy = false;
                self.panel_freechance.Active = free;
                // SetRecruitEffect hid this button for the paid recruit. Showing it lets the
                // player leave instead of trying the free wave again.
                self.btn_return.Node.Active = true;
            }
            return;
        }

        TutorialMain.CloseMask();
        // Set only once the server has answered with a result, so a failed free try leaves the old
        // wave and its counts in place.
        self.wave = wave;
        self.all_reward_count = 0;
        self.get_reward_count = 0;
        await self.SetRecruitEffect(result, type);
    }

    public static async Task SetRecruitEffect(this UIRecruitPage self, MsgRecruitResult result, RecruitType type)
    {
        self.result = result;
        self.current_type = type;
        self.New_Hero_Ids.UnionWith(result.new_hero_ids_list);
        self.audience.Active = true;
        self.ShowControls(false);
        self.ShowCount();
        self._SetWaveContent();
        // The trap is chance and only for show; who is caught stands in the result.
        self._SetTrap(RandomHelper.RandomNumber(0, self.Traps.Length));

        // Kept in locals so that the units use the same trap after the await, whatever the field
        // holds by then.
        var index = self.current_trap_idx;
        var trap = self.Traps[self.current_trap_idx];
        var units = await self.ui.ReplaceTpls<UIRecruitUnitTpl>(self.spawn_area, result.select_reward_ids.Select(Unit), Units);
        // The first two traps throw their victims to the child with their own index. The last has
        // no destination, and null makes MoveAnim lift the unit.
        var destination = index + 1 == self.Traps.Length ? null : self.trap_des_root.Child(index);
        // Not awaited, so the units walk side by side, each starting later by its index. Their end
        // comes back through OnUnitArrive.
        for (var i = 0; i < units.Length; i++) units[i].MoveAnim(i, index, trap, destination).ForgetLog("[UI]");
        // With no units nobody would report an arrival, and the page would stay busy.
        if (units.Length == 0) self.EndWave().ForgetLog("[UI]");

        // Caught units are told by their place in the list and not by reward id, so of two equal
        // rewards one may be caught while the other gets through.
        UIRecruitUnitTpl.OpenParam Unit(int reward_id, int place)
        {
            var is_caught = result.not_gain_reward_index.Contains(place);
            var end = is_caught ? trap.Node : self.end_area;
            return new(reward_id, is_caught, end.Position, self.scale_end_area.Position, self.OnUnitArrive, type);
        }
    }

    public static async Task OnUnitArrive(this UIRecruitPage self, UIRecruitUnitTpl unit)
    {
        var token = self.ui.token;
        // A reward that the tables don't know is not credited, yet the unit still counts as
        // arrived below; otherwise the wave would never end.
        if (!unit.param.is_fake && unit.Reward() is { } reward) await self.Credit(reward);
        // Counted only after the credit, so that EndWave sees the full get_reward_count. The count
        // meets the total once, at the last unit, and a cancelled page counts no further.
        if (!token.IsCancellationRequested && ++self.all_reward_count == self.result?.select_reward_ids.Count) await self.EndWave();
    }

    public static IUIParam? GetParam(this UIRecruitPage self, int index) => index < self.Once_Get_Rewards_List.Count
        ? new UIRecruitItemTpl.OpenParam(self.Once_Get_Rewards_List[index], index == self.Once_Get_Rewards_List.Count - 1)
        : null;

    public static Task RefreshTpl(Entity row, IUIParam? param) =>
        row is UIRecruitItemTpl item && param is UIRecruitItemTpl.OpenParam reward ? item.UpdateView(reward) : Task.CompletedTask;

    private static Task Credit(this UIRecruitPage self, ThingParam reward)
    {
        self.get_reward_count++;
        self.Once_Get_Rewards_List.Add(reward);
        self.All_Get_Rewards_List.Add(reward);
        self.ShowCount();
        Restart(self.fx_recruit_success);
        AudioComponent.Play(IsMythic(reward) ? SoundType.outgame_recruit_bottom_myth : SoundType.outgame_recruit_bottom_hero);
        // The total must include the new reward before the refill, which starts from the end to
        // bring the newest cell into view.
        self.scroll_rewards.totalCount = self.Once_Get_Rewards_List.Count;
        return self.scroll_rewards.RefillCellsFromEnd();
    }

    private static async Task EndWave(this UIRecruitPage self)
    {
        self.audience.Active = false;
        if (self.result!.next_wave_id > 0)
        {
            self.panel_freechance.Active = true;
            self.is_busy = false;
            // wave is still the one just played, so this is the number that had to get through.
            // Without a requirement the number that did stands in.
            self.txt_free.Value = LocalizeKey.recruit_free.Format(self.Needed() ?? self.get_reward_count);
            self._SetTrap(-1);
            Restart(self.fx_complete);
        }
        else
        {
            self.panel_finish.Active = true;
            // is_busy stays on during this pause, until UpdateView clears it. If the page doesn't
            // stay, nothing more is done here.
            if (!await self.ui.Stays(2000)) return;
            await UIComponent.Instance.CloseOne(nameof(UIThingDetailWindow));
            await self.UpdateView();
        }
        AudioComponent.Play(SoundType.outgame_recruit_door);
    }

    /// <summary>
    /// The list is complete before Pop closes the page. OrderBy is stable, so apart from the
    /// fragments moving to the end the merged order is kept.
    /// </summary>
    private static async Task _Close(this UIRecruitPage self)
    {
        // Fragments come last, behind all that was caught itself.
        List<ThingParam> gains =
        [
            .. ThingParamUtil.Merge(self.All_Get_Rewards_List, force_merge_artifact: false).SelectMany(AsReceived)
                .OrderBy(static thing => thing is ThingHeroDebrisParam),
        ];
        await UIComponent.Instance.Pop();
        if (gains.Count == 0) return;
        AudioComponent.Play(SoundType.outgame_recruit_gethero);
        await ThingUtil.ShowReawrdWindow(gains);

        // Only the first copy of a mythic hero is a hero; the server has turned the others into fragments.
        IEnumerable<ThingParam> AsReceived(ThingParam thing)
        {
            if (thing is not ThingHeroParam hero) return [thing];
            hero.Is_New = self.New_Hero_Ids.Contains(hero.cfg_id);
            if (!IsMythic(hero)) return [hero];
            // Three copies of a new mythic hero leave a surplus of 2: one hero is shown, and
            // fragments for two. If the hero isn't new, all 3 become fragments and no hero is
            // shown. A single new copy has no surplus and passes unchanged.
            var surplus = hero.count - (hero.Is_New ? 1 : 0);
            if (surplus == 0) return [hero];
            var debris = HeroDebrisComponent.Instance
                .GetHeroDebrisThingParam(hero.cfg_id, surplus * GlobalConfigCategory.Single.repeat_get_hero_convert_to_debris_count);
            return hero.Is_New ? [new ThingHeroParam(hero.cfg_id, 1) { Is_New = true }, debris] : [debris];
        }
    }

    private static long Tokens => MoneyComponent.Instance.GetCount(MoneyType.RecruitToken);

    /// <summary>
    /// Without a config row the comparison is with null and gives false, so the recruit counts as
    /// too dear.
    /// </summary>
    private static bool _CheckTokenEnough(RecruitType type) => Tokens >= RecruitConfigCategory.Instance.Get(type)?.consume;

    private static bool IsMythic(ThingParam thing) =>
        thing is ThingHeroParam hero && HeroConfigCategory.Instance.Get(hero.cfg_id)?.rare == UnitRare.Mythic;

    /// <summary>How many must get through for a free wave; null in the last wave.</summary>
    private static int? Needed(this UIRecruitPage self)
    {
        // The wave is the index: with counts of 5 and 3, wave 0 needs 5, wave 1 needs 3, and wave
        // 2 has no requirement, which ShowCount shows as complete.
        var counts = RecruitConfigCategory.Instance.Get(self.current_type)!.free_require_counts;
        return self.wave < counts.Length ? counts[self.wave] : null;
    }

    private static void ShowCount(this UIRecruitPage self) =>
        self.txt_count.Value = self.Needed() is { } needed ? $"{self.get_reward_count}/{needed}" : LocalizeKey.recruit_complete;

    private static void ShowControls(this UIRecruitPage self, bool show) =>
        self.btn_return.Node.Active = self.btn_recruit.Node.Active = self.btn_tenrecruit.Node.Active =
            self.ige_tipbg.Active = self.ige_tipbottom.Active = show;

    private static void _UpdateBtnView(this UIRecruitPage self)
    {
        Show(RecruitType.One, self.btn_recruit, self.one_cost, self.ige_reddot, self.ige_btnblack);
        Show(RecruitType.Ten, self.btn_tenrecruit, self.ten_cost, self.ige_ten_reddot, self.ige_tenbtnblack);

        static void Show(RecruitType type, Button button, UICostThingTpl cost, Node dot, Node lack)
        {
            var enough = _CheckTokenEnough(type);
            dot.Active = enough;
            lack.Active = !enough;
            cost.UpdateView($"{Tokens}/{RecruitConfigCategory.Instance.Get(type)?.consume}", enough);
            button.ShowGrey(!enough);
        }
    }

    private static void _SetWaveContent(this UIRecruitPage self)
    {
        Node[] decorations = [self.obj_content1, self.obj_content2, self.obj_content3, self.obj_content4, self.obj_content5];
        // Exactly one decoration is on. Waves beyond the fifth keep the last one: wave 7 gives
        // index 4.
        for (var i = 0; i < decorations.Length; i++) decorations[i].Active = i == Math.Min(self.wave, decorations.Length - 1);
    }

    private static void _SetTrap(this UIRecruitPage self, int index)
    {
        self.current_trap_idx = index;
        // An index of -1 matches no trap and hides them all, which is why the animation below
        // needs its check.
        foreach (var (i, trap) in self.Traps.Index()) trap.Node.Active = i == index;
        if (index >= 0) self.Traps[index].Play(UIRecruitPage.idle_anim);
    }

    private static void Restart(Node effect)
    {
        // Off and on again, since an effect that is still active from the last time wouldn't start
        // anew.
        effect.Active = false;
        effect.Active = true;
    }
}

public sealed partial class UIRecruitPageLifeCycle : ATutorialLifeCycle<UIRecruitPage>
{
    public override async Task AwakeAfterBinding(UIRecruitPage self)
    {
        self.All_Get_Rewards_List.Clear();
        self.New_Hero_Ids.Clear();
        // Models that wait here are drawn only outside a mask, so this mask hides them until they
        // walk out of the spawn area.
        self.spawn_area.Add<SpriteMask>();
        var token = new UICostThingTpl.OpenParam(ThingType.Money, (int)MoneyType.RecruitToken);
        self.one_cost = await self.ui.AddButtonPrice(self.cost_one, token);
        self.ten_cost = await self.ui.AddButtonPrice(self.cost_ten, token);
        // Has to be done before BeforeShow, whose UpdateView refreshes the strip through these
        // callbacks.
        LoopScrollComponentSystem.Init(
            self.scroll_rewards, self.ui, self.GetParam, UIRecruitPageSystem.RefreshTpl, typeof(UIRecruitItemTpl));
    }

    public override Task BeforeShow(UIRecruitPage self, IUIParam? param) => self.UpdateView();

    public override Task AfterHide(UIRecruitPage self)
    {
        self.fx_recruit_success.Active = self.fx_complete.Active = false;
        // With no result, a late OnUnitArrive can't match the total and so can't end a wave on a
        // hidden page.
        self.result = null;
        self.wave = 0;
        return Task.CompletedTask;
    }
}

[UILink(LinkType.Recruit)]
public sealed class UILink_Recruit_Handler : AUILinkHandler
{
    public override Task Handle(LinkTypeParam? param) => UIComponent.Instance.Push<UIRecruitPage>();
}
