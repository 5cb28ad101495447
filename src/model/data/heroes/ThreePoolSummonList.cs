namespace Zanpari.Model;

/// <summary>A deal of the three-pool, from its text: slots joined by '|', each "reward#position#shown position#taken".</summary>
public sealed class ThreePoolSummonList(string? text)
{
    public readonly List<ThreePoolOneSlot> summon_list = [.. (text ?? "").Split('|').Select(ThreePoolOneSlot.Parse)];

    public ThreePoolOneSlot? GetOneSlotByPos(int client_pos) => summon_list.Find(slot => slot.Client_Pos == client_pos);
}

/// <param name="Reward">A thing in its text form.</param>
/// <param name="Is_Got">Above 0 once it has been drawn.</param>
public sealed record ThreePoolOneSlot(string Reward, int Pos, int Client_Pos, int Is_Got)
{
    public static ThreePoolOneSlot Parse(string text) => text.Split('#') is [var reward, var pos, var client_pos, var is_got, ..]
        ? new ThreePoolOneSlot(reward, int.Parse(pos), int.Parse(client_pos), int.Parse(is_got))
        : new ThreePoolOneSlot("", 1, 1, 0);

    public override string ToString() => $"{Reward}#{Pos}#{Client_Pos}#{Is_Got}";
}
