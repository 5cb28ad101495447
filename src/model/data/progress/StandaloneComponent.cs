using Zanpari.Framework;
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

/// <summary>What the server last said about the chapters. Before that all figures are 0.</summary>
[SceneComponent(63)]
public sealed class StandaloneComponent : SceneComponent<StandaloneComponent>, IAccountData
{
    public enum BoxState
    {
        Locked = 0,

        /// <summary>It can be opened.</summary>
        Active = 1,
        Opend = 2,
    }

    private MsgStandaloneInfo? _data;

    /// <summary>By chapter.</summary>
    public readonly Dictionary<int, MsgStandaloneBox> all_box = [];

    public MsgStandaloneInfo? data
    {
        get => _data;
        set
        {
            _data = value;
            all_box.Clear();
            foreach (var box in value?.all_box ?? []) all_box[box.chapter_id] = box;
        }
    }

    /// <summary>The server's answer to the latest battle's result.</summary>
    public Task<ResultCode> settlement = Task.FromResult(ResultCode.Success);

    public int cur_id => _data?.progress?.current_id ?? 0;
    public int cur_wave => _data?.progress?.current_wave ?? 0;
    public int ad_count => _data?.progress?.ad_count ?? 0;
    public int cur_select_id => _data?.progress?.select_id ?? 0;

    public void Forget() => data = null;
}

public static class StandaloneComponentSystem
{
    /// <summary>The current chapter counts as passed from the wave of its third box on.</summary>
    public static bool IsChapterPassed(this StandaloneComponent self, int chapter_id) => chapter_id == self.cur_id
        ? self.cur_wave >= BattleStandloneConfigCategory.Instance.Get(chapter_id)?.box3_wave
        : chapter_id < self.cur_id;

    public static bool IsChapterUnlocked(this StandaloneComponent self, int chapter_id) => chapter_id <= self.cur_id;

    /// <summary>The chapter's three boxes, in the order in which they open.</summary>
    public static List<StandaloneComponent.BoxState> GetBoxState(this StandaloneComponent self, int id)
    {
        var opened = self.all_box.GetValueOrDefault(id)?.box_index ?? 0;
        var row = BattleStandloneConfigCategory.Instance.Get(id);
        return [State(0, row?.box1_wave), State(1, row?.box2_wave), State(2, row?.box3_wave)];

        StandaloneComponent.BoxState State(int place, int? wave) =>
            !(id < self.cur_id || (id == self.cur_id && self.cur_wave >= wave)) ? StandaloneComponent.BoxState.Locked
            : place < opened ? StandaloneComponent.BoxState.Opend
            : StandaloneComponent.BoxState.Active;
    }

    /// <summary>The boxes that wait to be opened in the chapters before and after this one.</summary>
    public static (int before, int after) GetBoxRewardCount(this StandaloneComponent self, int id)
    {
        var chapters = BattleStandloneConfigCategory.Instance.GetAll().Keys;
        return chapters.Contains(id) ? (Waiting(other => other < id), Waiting(other => other > id)) : (0, 0);

        int Waiting(Func<int, bool> which) =>
            chapters.Where(which).Sum(chapter => self.GetBoxState(chapter).Count(box => box == StandaloneComponent.BoxState.Active));
    }

    /// <summary>Whether a box waits in any chapter but the current one.</summary>
    public static bool HasAnyReward(this StandaloneComponent self) => self.GetBoxRewardCount(self.cur_id) != (0, 0);

    public static Task<bool> LoadData(this StandaloneComponent self) => self.Request(SERVER_API_STANDALONE_LOAD);

    /// <summary>Opens the chapter's next box.</summary>
    public static Task<bool> OpenBox(this StandaloneComponent self, int chapter_id) =>
        self.Request(SERVER_API_STANDALONE_OPENBOX, ("chapter_id", chapter_id));

    /// <summary>Reports a finished battle. Its rewards have been given only if this succeeds.</summary>
    /// <param name="battle_key">By which the server knows a repeat; the id is the same for all chapters.</param>
    public static async Task<ResultCode> Settlement(
        this StandaloneComponent self, int id, int passed_wave, bool success, long score, string battle_id,
        MsgBattleRecordDetailList detail, string battle_key)
    {
        using var form = ParamUtils.PackHttpParams().With(
            ("id", id), ("passed_wave", passed_wave), ("success", success), ("score", score), ("battle_id", battle_id),
            ("detail", Convert.ToBase64String(ProtobufHelper.ToBytes(detail))), ("battle_key", battle_key));
        var is_settled = await self.Receive(PostResult<MsgStandaloneInfo>(SERVER_API_STANDALONE_SETTLEMENT, form));
        // Since the battle ended somebody may have asked for the pass, too early to hear of the experience.
        BattlePassComponent.Instance.initialize = false;
        return is_settled;
    }

    /// <summary>Claims the last battle's rewards a second time, for an advertisement.</summary>
    public static async Task<bool> WatchAD(this StandaloneComponent self) =>
        self.ad_count > 0 && await self.Request(SERVER_API_STANDALONE_WATCHAD);

    /// <summary>Shows at once. The player may look at a locked chapter, but the server only remembers an open one.</summary>
    public static async Task SetSelectedID(this StandaloneComponent self, int chapter_id)
    {
        if (self.data?.progress is not { } progress || progress.select_id == chapter_id) return;
        progress.select_id = chapter_id;
        if (self.IsChapterUnlocked(chapter_id) && BattleStandloneConfigCategory.Instance.Get(chapter_id) != null)
            await Post<MsgStandaloneProgress>(SERVER_API_STANDALONE_SELECTID, ("chapter_id", chapter_id));
    }

    private static Task<bool> Request(this StandaloneComponent self, string path, params (string name, object? value)[] fields) =>
        self.Receive(Post<MsgStandaloneInfo>(path, fields)).Succeeded();

    private static Task<ResultCode> Receive(this StandaloneComponent self, Task<HttpResponse<MsgStandaloneInfo>> request) =>
        request.Then(reply =>
        {
            self.data = reply;
            // Their dots wait for a chapter.
            TrainerSkillComponent.Instance?.CheckRedDot();
            SpriteBallComponent.Instance?._CheckRedDot();
            MissionComponent.Instance?.CheckRedDots();
        });
}

public sealed class StandaloneComponentDestroySystem : DestroySystem<StandaloneComponent>
{
    protected override void Destroy(StandaloneComponent self) => self.data = null;
}
