/*
 * Shows one multiple as a label and hands its number back to whoever opened it. BeforeShow stores
 * the number and the callback, and a click passes the one to the other. The item doesn't mark
 * itself as selected on a click, so its owner has to call SetState once the choice has taken
 * effect.
 */
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>One choice of how many times the price is paid, and the hero received.</summary>
[UIAlias]
public sealed class UIItemHeroSummonThreePoolMultipleTpl : Entity
{
    [Ref("Button_select"), Click] public Button button_select;
    [Ref("Image_lock")] public Node image_lock;
    [Ref("Image_select")] public Node image_select;
    [Ref] public Text text_multiple;

    public int multiple;
    public Action<int>? onclick;

    public sealed record OpenParam(int multiple, Action<int> onclick) : IUIParam;
}

public static class UIItemHeroSummonThreePoolMultipleTplSystem
{
    public static void OnClickButton_select(this UIItemHeroSummonThreePoolMultipleTpl self) => self.onclick?.Invoke(self.multiple);

    public static void SetState(this UIItemHeroSummonThreePoolMultipleTpl self, bool is_select, bool is_lock)
    {
        self.image_select.Active = is_select;
        // The lock appears just on the selected choice: with is_select false and is_lock true,
        // both images stay hidden.
        self.image_lock.Active = is_select && is_lock;
    }
}

public sealed partial class UIItemHeroSummonThreePoolMultipleTplLifeCycle
    : ATutorialLifeCycle<UIItemHeroSummonThreePoolMultipleTpl, UIItemHeroSummonThreePoolMultipleTpl.OpenParam>
{
    public override Task BeforeShow(UIItemHeroSummonThreePoolMultipleTpl self, UIItemHeroSummonThreePoolMultipleTpl.OpenParam param)
    {
        self.multiple = param.multiple;
        self.onclick = param.onclick;
        self.text_multiple.Value = $"×{param.multiple}";
        return Task.CompletedTask;
    }
}
