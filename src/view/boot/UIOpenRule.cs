/*
 * Check returns true only for an opening page with a window to check against; a null or missing
 * config gives false, an undefined layer throws.
 */
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>Which windows open over others: only pages do.</summary>
public static class UIOpenRule
{
    public static bool Check(UIBase? opening, UIBase? for_check)
    {
        if (for_check == null || opening?.ui_config?.property is not { } property) return false;
        if (!Enum.IsDefined(property.ui_layer))
            throw new ArgumentOutOfRangeException(nameof(opening), property.ui_layer, null);
        return property.ui_layer == UILayer.Page;
    }
}
