/*
 * Lets only a window configured for the Page layer pass; a missing for_check, window or config
 * gives false, and an undefined layer throws.
 */
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>Which windows open over others: only pages do.</summary>
public static class UIOpenRule
{
    public static bool Check(UIBase? opening, UIBase? for_check)
    {
        if (for_check == null || opening?.ui_config?.property is not { } property)
            return false;
        return Enum.IsDefined(property.ui_layer) ? property.ui_layer == UILayer.Page : throw new ArgumentOutOfRangeException(nameof(opening));
    }
}
