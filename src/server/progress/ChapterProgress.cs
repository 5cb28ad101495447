using System.Text.Json.Serialization;

namespace Zanpari.Server;

/// <summary>How far a character has come in the chapters.</summary>
[Section("chapters")]
public sealed class ChapterProgress
{
    /// <summary>The furthest chapter that is open.</summary>
    public int current_id = First;

    /// <summary>The best wave in it.</summary>
    public int current_wave;

    /// <summary>The chapter that the home page shows.</summary>
    public int select_id = First;

    /// <summary>By chapter, how many of its boxes have been opened.</summary>
    public Dictionary<int, int> boxes = [];

    /// <summary>What the last battle paid, until an advertisement has paid it again.</summary>
    public string last_rewards = "";
    public AdCounter ads = new();

    public static int First => BattleStandloneConfigCategory.Instance.GetAll().Keys.First();

    [JsonIgnore] public IEnumerable<int> Passed => BattleStandloneConfigCategory.Instance.GetAll().Keys.Where(IsPassed);

    /// <summary>The current chapter counts as passed from the wave of its third box on.</summary>
    public bool IsPassed(int chapter_id) => chapter_id == current_id
        ? current_wave >= BattleStandloneConfigCategory.Instance.Get(chapter_id)?.box3_wave
        : chapter_id < current_id;

    /// <summary>Notes a wave of the current chapter. That of its last box opens the next chapter, if there is one.</summary>
    public void Reach(int wave)
    {
        var chapter = BattleStandloneConfigCategory.Instance.Get(current_id)!;
        current_wave = Math.Clamp(wave, current_wave, Math.Max(current_wave, chapter.box3_wave));
        if (IsPassed(chapter.id) && chapter.next_id > 0)
        {
            current_id = chapter.next_id;
            select_id = chapter.next_id;
            current_wave = 0;
        }
    }
}
