using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The window of a box: what it may hold and, from the bag, how many to open.</summary>
public abstract class ItemUseWindow : ItemWindow
{
    [Ref, Click] public Button btn_add;
    [Ref, Click] public Button btn_de;
    [Ref("Btn_use"), Click] public Button btn_use;
    [Ref("Content_reward")] public Node content_reward;
    [Ref] public Node panel_use;
    [Ref] public Slider slider_thing;
    [Ref] public Text text_amount;

    public bool is_use;

    /// <summary>So many will be opened; 0 while the player still has to choose a reward.</summary>
    public int user_count;

    /// <param name="is_use">Without it the box is only looked into.</param>
    public sealed record OpenParam(BagItemData item, bool is_use) : IUIParam;
}

public static class ItemUseWindowSystem
{
    private const int MaxAtOnce = 100;

    public static int GetMaxCanUse(this ItemUseWindow self) => (int)Math.Clamp(self.item.Count, 1, MaxAtOnce);

    internal static Task Bind(this ItemUseWindow self)
    {
        self.slider_thing.onValueChanged.Add(self._OnClickslider_thing);
        return self.AddCell();
    }

    internal static Task ShowBox(this ItemUseWindow self, ItemUseWindow.OpenParam param)
    {
        self.panel_use.Active = self.is_use = param.is_use;
        var loading = self._UpdateTopView(param.item);
        self.user_count = 0;
        self._UpdateSlider();
        return loading;
    }

    internal static void _FitCount(this ItemUseWindow self, int count)
    {
        self.user_count = Math.Clamp(count, 1, self.GetMaxCanUse());
        self._UpdateSlider();
    }

    internal static void Step(this ItemUseWindow self, int change)
    {
        if (self.user_count + change > self.GetMaxCanUse()) UIUtils.AutoAlert(LocalizeKey.GOODS_USE_ONCE_MAX);
        self._FitCount(self.user_count + change);
    }

    /// <summary>The server's pushes show the rewards and update the bag.</summary>
    internal static async Task Use(this ItemUseWindow self, string args)
    {
        await BagComponent.Instance.UseItem(self.item.Item_Id, self.user_count, args);
        await self.Close();
    }

    private static void _OnClickslider_thing(this ItemUseWindow self, float value)
    {
        if (self.user_count > 0) self._FitCount((int)value);
    }

    private static void _UpdateSlider(this ItemUseWindow self)
    {
        var slider = self.slider_thing;
        var count = self.user_count;
        var most = self.GetMaxCanUse();
        // A single box fills the bar.
        (slider.Minimum, slider.Maximum) = count == 0 ? (1, 1) : (most < 2 ? 0 : 1, most);
        slider.Value = count;
        slider.Interactable = count > 0;
        self.btn_de.ShowGrey(count <= 1);
        self.btn_add.ShowGrey(count <= 0 || count >= most);
        self.text_amount.Value = $"{count}/{self.item.Count}";
    }
}
