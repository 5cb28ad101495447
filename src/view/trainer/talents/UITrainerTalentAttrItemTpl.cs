using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>The sum on one line of the talents' summary. The window's file writes the caption beside it.</summary>
[UIAlias]
public sealed class UITrainerTalentAttrItemTpl : Entity
{
    [Ref] public Text txt_value;
}

public static class UITrainerTalentAttrItemTplSystem
{
    public static void UpdateView(this UITrainerTalentAttrItemTpl self, string text) => self.txt_value.Value = text;
}
