using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The body of a recruiting line: "adventure|room|level". Level "0" lets everybody in.</summary>
public sealed record RecruitCall(AdventureConfig adventure, string room_id, string condition)
{
    /// <summary>Null for a body that is too short, or names no adventure.</summary>
    public static RecruitCall? Parse(string content) =>
        content.Split('|') is [var id, var room_id, var condition, ..] && int.TryParse(id, out var adventure_id)
        && AdventureConfigCategory.Instance.Get(adventure_id) is { } adventure
            ? new(adventure, room_id, condition)
            : null;
}

/// <summary>A room that waits for a second player.</summary>
public abstract class RecruitLine : PlayerRow
{
    // The pictures for the easiest adventure, and for the harder ones.
    [Ref] public Node jd_di;
    [Ref] public Node kn_di;

    [Ref] public Text txt_difficulty;
    [Ref] public Text room_id;
    [Ref] public Node txt_condition_desc;
    [Ref] public Text text_condition;
    [Ref] public Node txt_no_condition;

    public RecruitCall call;
}

public static class RecruitLineSystem
{
    /// <param name="data">A line that <see cref="RecruitCall.Parse"/> understands.</param>
    public static Task Show(this RecruitLine self, ChannelChatData data)
    {
        var (adventure, room_id, condition) = self.call = RecruitCall.Parse(data.Content)!;
        self.jd_di.Active = adventure.prev == 0;
        self.kn_di.Active = adventure.prev != 0;
        self.txt_difficulty.Value = $"Zanpari-{adventure.desc}";
        self.room_id.Value = "房间号：".Text() + room_id.Literal();
        self.text_condition.Value = condition.Literal();
        self.txt_no_condition.Active = condition == "0";
        self.txt_condition_desc.Active = condition != "0";
        return self.ShowSender(data, opens_card: !data.IsSelf());
    }
}
