/*
 * Draws one row from the first-name table and, independently, one from the last-name table, then
 * joins their local_name texts. Only the first part has trailing white space trimmed before
 * joining.
 */
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Makes up names for the players that the computer plays.</summary>
[SceneComponent(48)]
public sealed class LangNameComponent : SceneComponent<LangNameComponent>;

public static class LangNameComponentSystem
{
    public static string GetRandomName(this LangNameComponent self) =>
        Any(FirstNameConfigCategory.Instance.GetAll().Values).local_name.TrimEnd()
        + Any(LastNameConfigCategory.Instance.GetAll().Values).local_name;

    private static T Any<T>(IReadOnlyList<T> rows) => rows[RandomHelper.RandomNumber(0, rows.Count)];
}
