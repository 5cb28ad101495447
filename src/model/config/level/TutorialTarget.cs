namespace Zanpari.Model;

/// <summary>A template on the way from a window to a button: its class, and its number among like ones.</summary>
public sealed class TutorialTplDesc(string name, int idx)
{
    public string name = name;
    public int idx = idx;
}

public sealed class FloatVector2(float x, float y)
{
    public float x = x;
    public float y = y;
}
