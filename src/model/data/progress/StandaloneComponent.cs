using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>What the server last said about the chapters. Before that all figures are 0.</summary>
[SceneComponent(63)]
public sealed class StandaloneComponent : Entity
{
    private MsgStandaloneInfo? _data;

    public static StandaloneComponent? Instance { get; internal set; }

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

    public int cur_id => _data?.progress?.current_id ?? 0;
    public int cur_wave => _data?.progress?.current_wave ?? 0;
    public int ad_count => _data?.progress?.ad_count ?? 0;
    public int cur_select_id => _data?.progress?.select_id ?? 0;
}

public static class StandaloneComponentSystem
{
    /// <summary>The current chapter counts as passed from the wave of its third box on.</summary>
    public static bool IsChapterPassed(this StandaloneComponent self, int chapter_id) => chapter_id == self.cur_id
        ? self.cur_wave >= BattleStandloneConfigCategory.Instance.Get(chapter_id)?.box3_wave
        : chapter_id < self.cur_id;
}

public sealed class StandaloneComponentAwakeSystem : AwakeSystem<StandaloneComponent>
{
    protected override void Awake(StandaloneComponent self) => StandaloneComponent.Instance = self;
}

public sealed class StandaloneComponentDestroySystem : DestroySystem<StandaloneComponent>
{
    protected override void Destroy(StandaloneComponent self)
    {
        self.data = null;
        StandaloneComponent.Instance = null;
    }
}
