namespace Zanpari.Engine;

/// <summary>Walks the tree for every camera and fills the frame's draw list.</summary>
public static class Renderer
{
    private static readonly DrawList List = new();

    internal static void Draw(IBackend backend)
    {
        List.Clear();
        backend.Draw(List);
    }
}
