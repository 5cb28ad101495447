namespace Zanpari.Server;

/// <summary>How far a character has come in the chapters.</summary>
[Section("chapters")]
public sealed class ChapterProgress
{
    /// <summary>The furthest chapter that is open.</summary>
    public int current_id = BattleStandloneConfigCategory.Instance.GetAll().Keys.First();

    /// <summary>The best wave in it.</summary>
    public int current_wave;

    /// <summary>The current chapter counts as passed from the wave of its third box on.</summary>
    public bool IsPassed(int chapter_id) => chapter_id == current_id
        ? current_wave >= BattleStandloneConfigCategory.Instance.Get(chapter_id)?.box3_wave
        : chapter_id < current_id;
}
