/*
 * Checks what players see of their progress and what must hold for missions: artifact texts,
 * stable mission ids, goals that can be reached, unlock texts, the default face and sprite ball
 * stars. Several tests read the loaded tables and their Chinese texts, so a change of content can
 * break them without any change of code. Others build single rows by hand, to reach cases such as
 * unknown ids and unreadable numbers.
 */
using Xunit;
using Zanpari.Builder;
using Zanpari.Content;

namespace Zanpari.Model.Tests;

public sealed class ProgressTests
{
    /// <summary>
    /// Only the plain {0} and {1} are filled, as often as they occur; {1:F1} and {2} stay as they
    /// are. Numbers keep seven significant digits, so a third ends after seven 3s and 10,000,000,
    /// with its eight digits, turns into 1E+07. A null text gives an empty one.
    /// </summary>
    [Theory]
    [InlineData("+{0} / {0}, {1:F1} {2}", 12.5f, 0, "+12.5 / 12.5, {1:F1} {2}")]
    [InlineData("{0} {1}", 10, 1 / 3f, "10 0.3333333")]
    [InlineData("{0} {1}", 10_000_000, 0.3f * 3, "1E+07 0.9")]
    [InlineData(null, 1, 2, "")]
    public void An_artifacts_text_shows_its_numbers(string? text, float first, float second, string shown) =>
        Assert.Equal(shown, new ArtifactStarLevelConfig { _desc_key = text!, value0 = first, value1 = second }.show_desc);

    /// <summary>By their ids accounts know what they have claimed. The file lists the missions in players' hands, by what they count.</summary>
    [Fact]
    public void No_mission_has_the_id_of_another()
    {
        // Each line holds a counter's name and then the ids that use it. An id whose mission is
        // gone is passed over, and a mission not in the file isn't checked. As names are compared,
        // renaming a MissionCondition member fails here too, until the file follows.
        var moved = from line in File.ReadLines(Path.Combine(Repository.Root, "tests/model/tables/missions.txt"))
                    let words = line.Split(' ')
                    from id in words.Skip(1)
                    let counter = MissionConfigCategory.Instance.Get(int.Parse(id))?.condition
                    where counter != null && $"{counter}" != words[0]
                    select $"{id} counted {words[0]}, and now {counter}";
        Assert.Empty(moved);
    }

    /// <summary>The server tells neither eggs nor any other deeds apart by their kind, and nobody owns more than there is.</summary>
    [Theory]
    [InlineData(MissionCondition.Hatch_Main, 0, 10, true), InlineData(MissionCondition.Hatch_Main, 1, 10, false)]
    [InlineData(MissionCondition.HeroCountWithLevel_Main, 10, 5, true), InlineData(MissionCondition.HeroCountWithLevel_Main, 0, 5, false)]
    [InlineData(MissionCondition.HeroCountWithLevel_Main, 10, 500, false), InlineData(MissionCondition.HeroCountWithStar_Main, 99, 1, false)]
    [InlineData(MissionCondition.ArtifactCountWithLevel_Main, 2, 5, true)]
    [InlineData(MissionCondition.ArtifactCountWithStar_Main, 1, 500, false)]
    [InlineData(MissionCondition.PassBattle_Main, Adventures.Normal, 2, true), InlineData(MissionCondition.PassBattle_Main, 0, 2, false)]
    [InlineData(MissionCondition.PassBattleWave80_Main, Adventures.Normal, 2, true)]
    [InlineData(MissionCondition.PassBattleWave80_Main, Chapters.First, 2, false)]
    [InlineData(MissionCondition.PassStandalone_Main, 0, Chapters.First, true)]
    [InlineData(MissionCondition.PassStandalone_Main, 0, 1, false)]
    [InlineData(MissionCondition.Level_Main, 0, 5000, false), InlineData(MissionCondition.UpgradeTalent_Main, 0, 5000, false)]
    [InlineData(MissionCondition.UnlockMythicHero_Main, 0, 5000, false), InlineData(MissionCondition.ArtifactUnlock_Main, 0, 5000, false)]
    public void A_mission_that_can_never_be_done_is_known(MissionCondition condition, int of, int target, bool can_be_done) => Assert.Equal(
        can_be_done,
        Missions.CanBeDone(new() { condition = condition, sub_condition = new IntCondition(of), target_condition_value = target }));

    [Fact]
    public void An_unlock_text_names_what_it_is_about()
    {
        // These ids and texts are from the loaded tables: a face can depend on owning a frame, and
        // a frame on owning a face.
        Assert.Equal("拥有头像框“冰晶框”", UserFaceConfigCategory.Instance.Get(11)!.show_unlock_text);
        Assert.Equal("拥有头像“小青龙”", UserFaceFrameConfigCategory.Instance.Get(5)!.show_unlock_text);
        Assert.Equal("精灵总星数达到20", UserFaceConfigCategory.Instance.Get(5)!.show_unlock_text);

        const string text = "{X} {count}";
        // The parameter is read as a number despite its spaces and sign, and only {X} is replaced;
        // {count} is left for others to fill.
        Assert.Equal("冰晶框 {count}", Condition(OwnConditionType.OwnThingUserFaceFrame, " +3 ").FormatConditionText(text));
        // With an unknown id, an unreadable one or a type that names no thing, as in the next
        // lines, the text stays whole and nothing throws.
        Assert.Equal(text, Condition(OwnConditionType.OwnThingUserFace, "99").FormatConditionText(text));
        Assert.Equal(text, Condition(OwnConditionType.OwnThingUserFace, "x").FormatConditionText(text));
        Assert.Equal(text, Condition(OwnConditionType.HeroTotalStar, "3").FormatConditionText(text));

        static OwnConditionConfig Condition(OwnConditionType type, string about) => new() { condition_type = type, _xParam_key = about };
    }

    /// <summary>The first that everybody owns, whatever is before it.</summary>
    [Fact]
    public void Players_start_with_a_face()
    {
        // Faces 3 and 4 both have condition 1, and the earlier becomes the default. Faces 2 and 4
        // share an icon to show which of them is found by it.
        var faces = UserFaceConfigCategory.Of(Face(1, 99, "a"), Face(2, 2, "b"), Face(3, 1, "c"), Face(4, 1, "b"));
        Assert.Equal(3, faces.default_config!.face_id);
        // The later row wins for a shared icon. Case matters, and null finds nothing instead of
        // throwing.
        Assert.Equal((4, null, null), (faces.GetConfigByIcon("b")!.face_id, faces.GetConfigByIcon("B"), faces.GetConfigByIcon(null)));
        // Without a face of condition 1 there is no default, and the first row doesn't step in.
        Assert.Null(UserFaceConfigCategory.Of(Face(1, 99, "a"), Face(2, 2, "b")).default_config);

        static UserFaceConfig Face(int id, int condition, string icon) => new() { face_id = id, condition_id = condition, icon = icon };
    }

    [Fact]
    public void A_star_tells_whether_it_brings_a_new_skill()
    {
        var stars = SpriteBallStarLevelConfigCategory.Instance;
        // The first star counts as a change, as there is no skill before it.
        Assert.Equal([true, false, true, false, true], Enumerable.Range(1, 5).Select(star => stars.Get(1, star)!.is_skill_changed));
        // The two rows for star 7 differ only in their skill, so the star alone doesn't decide.
        Assert.Equal([true, false, false], new[] { Star(7, 11), Star(7, 99), Star(5, 12) }.Select(star => star.is_skill_changed));
        // A ball without rows has 0 as its highest star.
        Assert.Equal((5, 0), (stars.getBallMaxStarLevel(1), stars.getBallMaxStarLevel(9)));

        static SpriteBallStarLevelConfig Star(int star, int skill) => new() { ball_id = 1, star_level = star, ball_skill_id = skill };
    }
}
