namespace Zanpari.Framework;

public enum ABTestType
{
    Origin = 0,
    B = 2,
}

/// <summary>A table that knows which path the test group gets instead of another.</summary>
public interface AABCategory
{
    string? GetPath(string key);
}

/// <summary>Players of a test group get other assets under the same paths.</summary>
public static class ABTestComponent
{
    public static ABTestType type;
    public static AABCategory? category;

    public static void Init(ABTestType test_type, AABCategory? b_category = null)
    {
        type = test_type;
        if (test_type != ABTestType.B) return;
        category = b_category;
        YooAssetComponent.Instance.ChangeRedirect(Redirect);
    }

    public static string? Redirect(string? key)
    {
        if (type == ABTestType.Origin) return key;
        if (string.IsNullOrEmpty(key)) return "";
        return category?.GetPath(key) ?? key;
    }
}
