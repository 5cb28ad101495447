namespace Zanpari.Engine;

/// <summary>
/// The motions, particles, text styles and backgrounds that one family of screens adds for itself. A public class in any layer that
/// implements it is found by itself.
/// </summary>
public interface IThemeExtension
{
    /// <summary>
    /// Calls <see cref="Motions.Add"/>, <see cref="Sprays.Add"/> and the theme's Add methods. A name that is taken throws.
    /// </summary>
    void Register();
}

internal static class ThemeExtensions
{
    private static bool _isLoaded;

    /// <summary>The search takes time, so it waits until a name is asked for that the engine lacks.</summary>
    public static T? Find<T>(Dictionary<string, T> table, string name) where T : class =>
        table.GetValueOrDefault(name) ?? Complete(table).GetValueOrDefault(name);

    public static Dictionary<string, T> Complete<T>(Dictionary<string, T> table)
    {
        if (_isLoaded) return table;
        _isLoaded = true;
        foreach (var type in ElementKind.PublicTypes.Where(type => type.IsClass && type.IsAssignableTo(typeof(IThemeExtension))))
            ((IThemeExtension)Activator.CreateInstance(type)!).Register();
        return table;
    }
}
