/*
 * Lets the player pick one entry of a box and sends its position and the count to the server.
 * Opening clears the choice and leaves user_count at 0, which keeps the slider locked. SelectThing
 * then stores the entry and raises the count to at least 1, and from there the plus, minus and use
 * buttons work; until then CheckChosen stops them with an alert.
 */
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A box whose reward the player picks.</summary>
[UIAlias]
public sealed class UIItemUseChooseWindow : ItemUseWindow
{
    public UIThingSelectTpl[] select_tpls = [];

    /// <summary>The very object of the box's entry, since two entries may be alike.</summary>
    public ThingParam? select_thing;
}

public static class UIItemUseChooseWindowSystem
{
    public static async Task _UpdateView(this UIItemUseChooseWindow self, ItemUseWindow.OpenParam param)
    {
        // The window may still hold the choice of an earlier showing, so it is cleared before the
        // first await.
        self.select_thing = null;
        await self.ShowBox(param);
        // A box without a config gives an empty list of rewards.
        var entries = GoodsBoxConfigCategory.Instance.Get(param.item.Item_Id)?.thing_list ?? [];
        self.select_tpls = await self.ui.ReplaceTpls<UIThingSelectTpl>(
            self.content_reward, entries.Select(entry => new UIThingSelectTpl.OpenParam(entry.thing, self.SelectThing)), "thing");
        foreach (var cell in self.select_tpls) cell.SetSelect(null);
    }

    public static Task SelectThing(this UIItemUseChooseWindow self, ThingParam param)
    {
        if (self.is_use)
        {
            self.select_thing = param;
            foreach (var cell in self.select_tpls) cell.SetSelect(param);
            // The first choice turns the count from 0 into 1 and unlocks the slider. A later
            // change of mind keeps the count, say 5, as it is already in range.
            self._FitCount(self.user_count);
        }
        else
        {
            foreach (var cell in self.select_tpls) cell.OpenTips(param);
        }
        return Task.CompletedTask;
    }

    public static void OnClickbtn_add(this UIItemUseChooseWindow self)
    {
        if (self.CheckChosen()) self.Step(1);
    }

    public static void OnClickbtn_de(this UIItemUseChooseWindow self)
    {
        if (self.CheckChosen()) self.Step(-1);
    }

    /// <summary>
    /// The argument is the zero-based position among the cells, a colon and the count: the third
    /// entry taken 5 times gives "2:5". The cells stand in the order of the config's entries, so
    /// the position is also the entry's.
    /// </summary>
    public static Task OnClickBtn_use(this UIItemUseChooseWindow self) => self.CheckChosen()
        ? self.Use($"{Array.FindIndex(self.select_tpls, cell => cell.thing_param == self.select_thing)}:{self.user_count}")
        : Task.CompletedTask;

    public static Task OnClickbtn_close(this UIItemUseChooseWindow self) => self.Close();
    public static Task OnClickClose_Btn(this UIItemUseChooseWindow self) => self.Close();

    /// <summary>
    /// Alerts as a side effect when it returns false, so callers need no message of their own.
    /// </summary>
    private static bool CheckChosen(this UIItemUseChooseWindow self)
    {
        if (self.select_thing == null) UIUtils.AutoAlert(LocalizeKey.GOODS_CHOOSE_BOX_NOT_CHOOSE);
        return self.select_thing != null;
    }
}

public sealed partial class UIItemUseChooseWindowLifeCycle : ATutorialLifeCycle<UIItemUseChooseWindow, ItemUseWindow.OpenParam>
{
    public override Task AwakeAfterBinding(UIItemUseChooseWindow self) => self.Bind();

    public override Task BeforeShow(UIItemUseChooseWindow self, ItemUseWindow.OpenParam param) => self._UpdateView(param);
}
