using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The groups of the main tutorial that the player has completed.</summary>
[SceneComponent(43)]
public sealed class GuideComponent : SceneComponent<GuideComponent>
{
    /// <summary>As the server sends them: "1|2".</summary>
    public string complete_guides = "";
    public readonly HashSet<int> Complete_Guides_Set = [];
}

public static class GuideComponentSystem
{
    public static void RefreshGuide(this GuideComponent self, MsgUserCompleteGuide? msg)
    {
        self.complete_guides = msg?.complete_guides ?? "";
        self.Complete_Guides_Set.Clear();
        self.Complete_Guides_Set.UnionWith(NumberText.ReadList(self.complete_guides));
    }

    /// <summary>Whether the group still has to run.</summary>
    public static bool CheckRun(this GuideComponent self, int group_id) => !self.Complete_Guides_Set.Contains(group_id);

    public static bool CanSkipGuide(this GuideComponent self) => self.complete_guides.Length == 0;
}
