using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>
/// The game's red dots. Who knows that something waits for the player switches a dot, <c>RedDotManager.Set("Mail", true)</c>; the
/// badges of the screens gather them.
/// </summary>
public static class RedDotManager
{
    private static RedDotComponent Dots => RedDotComponent.Instance;

    /// <summary>Dots of one type differ by their id; each stays on while it is on in any group.</summary>
    public static void Set(string type, bool value, string id = "", string group = "") => Dots.Set(type, value, id, group);

    /// <summary>The dot of one table row, such as a hero: its id and its group are the number of the row.</summary>
    public static void SetOf(string type, int row_id, bool value) => Set(type, value, $"{row_id}", $"{row_id}");

    public static bool GetState(string type, string id = "", string group = "") => Dots.GetState(type, id, group);

    /// <inheritdoc cref="RedDotComponent.Regist"/>
    public static void Regist(string type, string child_type) => Dots.Regist(type, child_type);

    /// <inheritdoc cref="RedDotComponent.Unregist"/>
    public static void Unregist(string type) => Dots.Unregist(type);

    /// <inheritdoc cref="RedDotComponent.RegistRedDotGameObject"/>
    public static void RegistRedDotObject(string type, string id, string? group, Node? go) =>
        Dots.RegistRedDotGameObject(type, id, group ?? "", go);

    public static void UnregistRedDotObject(Node go) => Dots.UnregistRedDotGameObject(go);

    /// <inheritdoc cref="RedDotComponent.UpdateGroup(string, string, string)"/>
    public static void UpdateGroup(string type, string id, string group) => Dots.UpdateGroup(type, id, group);

    /// <inheritdoc cref="RedDotComponent.UpdateGroup(Node, string[])"/>
    public static void UpdateGroup(Node go, string? group) => Dots.UpdateGroup(go, RedDotComponent.ParseGroup(group));

    public static void UpdateGroup(Node go, IEnumerable<string> groups) => Dots.UpdateGroup(go, [.. groups]);
}
