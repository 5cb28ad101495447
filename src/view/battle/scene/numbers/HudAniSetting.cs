using Zanpari.Engine;
using Zanpari.Model;

namespace Zanpari.View;

public enum HUDAlignType { align_left = 0, align_center = 1, align_right = 2 }

/// <summary>How an atlas gives the rectangles of its sprites.</summary>
public enum HudCoordinates { Pixels = 0, TexCoords = 1 }

/// <summary>How one type of number moves. The curves go by its age in seconds, lengths are points of the view.</summary>
public struct HudAnimAttibute
{
    public Curve AlphaCurve, ScaleCurve, MoveCurve;
    public float OffsetX, OffsetY, GapTime;

    /// <summary>Between two glyphs.</summary>
    public int Sprite_Gap;
    public HUDAlignType AlignType;

    /// <summary>The offsets don't count.</summary>
    public bool Screen_Align;
    public HUDAlignType Screen_Align_Type;

    /// <summary>For the reader of the file: the place in the list decides.</summary>
    public HudNumberType type;
}

/// <summary>The settings of the floating numbers, in content/settings.</summary>
public sealed class HudAniSetting
{
    [OlderName("Duration_Time")] public float duration_time = 2;
    [OlderName("Calback_Time")] public float calback_time = 1;

    /// <summary>One for each <see cref="HudNumberType"/>, in its order.</summary>
    [OlderName("Hud_Anims_List")] public List<HudAnimAttibute> hud_anim_list = [];

    // What a number's size is divided by at the far and at the near distance from the camera.
    [OlderName("Number_Scale_Min")] public float number_scale_min = 1;
    [OlderName("Number_Scale_Max")] public float number_scal_max = 1;
    [OlderName("Camera_Near_Dist")] public float camera_near_dist = 6.5f;
    [OlderName("Camera_Far_Dist")] public float camera_far_dist = 40;
    [OlderName("Refresh")] public bool refresh;
}
