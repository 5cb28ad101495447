namespace Zanpari.Model;

/// <summary>Something that players can say in a battle. Each reads it in their own language.</summary>
public sealed class BattleChatConfig
{
    [Key] public int id;
    [NotEmpty] public string _content_key;

    public string content => _content_key.Text();
}

public sealed class BattleChatConfigCategory : KeyedCategory<BattleChatConfigCategory, int, BattleChatConfig>;
