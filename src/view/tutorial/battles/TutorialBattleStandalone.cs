namespace Zanpari.View;

/// <summary>The two scripted battles. The login asks for the first, the battle button for the second.</summary>
public static class TutorialBattleStandalone
{
    public static TutorialBattle_01 battle_01 { get; } = new();
    public static TutorialBattle_02 battle_02 { get; } = new();
}
