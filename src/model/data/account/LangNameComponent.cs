using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Makes up names for the players that the computer plays.</summary>
[SceneComponent(48)]
public sealed class LangNameComponent : SceneComponent<LangNameComponent>;

public static class LangNameComponentSystem
{
    /// <param name="seed">The same one makes the same name, so a partner keeps his when the player comes back into their battle.</param>
    public static string GetRandomName(this LangNameComponent self, int seed)
    {
        var random = new Random(seed);
        return Any(FirstNameConfigCategory.Instance.GetAll().Values).local_name.TrimEnd()
            + Any(LastNameConfigCategory.Instance.GetAll().Values).local_name;

        T Any<T>(IReadOnlyList<T> rows) => rows[random.Next(rows.Count)];
    }
}
