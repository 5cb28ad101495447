/*
 * Draws one tab of the hatch page. Bind must come first: it stores the slot, the egg's cid and the
 * function for a tap. After that the page calls Update on its tabs whenever the eggs or the choice
 * may have changed, and the number held is read afresh each time.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A kind of egg with the number held; dark while there is none.</summary>
[UIAlias]
public sealed class UIHatchTabItemTpl : Entity
{
    [Ref("Button_click"), Click] public Empty4Raycast button_click;
    [Ref] public Image img_grass;
    [Ref] public Image img_normal;
    [Ref] public Node img_select;
    [Ref("Image_icon")] public ImageSwapper image_icon;
    [Ref("Image_red_dot")] public RedDot image_red_dot;
    [Ref("Text_num")] public Text text_num;

    public int index;
    public int cid;
    public Func<Task> click_func;

    public readonly record struct OpenParam(int index, int cid, Func<Task> click_func);
}

public static class UIHatchTabItemTplSystem
{
    public static readonly int DARKNESS = Material.PropertyId("_Darkness");
    /// <summary>
    /// One material is shared by all dark tabs, so a change to it would show on each of them.
    /// </summary>
    private static readonly Material Dark = new() { [DARKNESS] = 0.5f };

    public static void Bind(this UIHatchTabItemTpl self, UIHatchTabItemTpl.OpenParam param)
    {
        (self.index, self.cid, self.click_func) = param;
        // The icon goes by slot and not by cid, so the swapper's pictures must be in the order of
        // the tabs.
        self.image_icon.Swap(param.index);
    }

    public static void Update(this UIHatchTabItemTpl self, bool selected)
    {
        var count = HatchComponent.Instance.GetNum(self.cid);
        self.image_red_dot.SetGroup($"{self.cid}");
        self.img_select.Active = selected;
        self.text_num.Value = $"x{count}";
        self.text_num.Color = count > 0 ? Color.White : new Color(0.5f, 0.5f, 0.5f);
        // Null takes the dark material off again once there is an egg.
        self.img_normal.Material = self.image_icon.Material = self.img_grass.Material = count > 0 ? null : Dark;
    }

    public static Task OnClickButton_click(this UIHatchTabItemTpl self)
    {
        AudioComponent.Play(SoundType.click_btn);
        return self.click_func();
    }
}

public sealed partial class UIHatchTabItemTplLifeCycle : ATutorialLifeCycle<UIHatchTabItemTpl>;
