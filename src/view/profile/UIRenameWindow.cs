/*
 * Lets the player type or draw a name, shows what it costs and sends it. Show fills in the current
 * name and the price; each edit then passes through OnContentChange, which cuts text that is too
 * wide. The rename button runs CheckName first, sends what it returns, and updates the local
 * account and closes the window after a reply without an error. On failure the window stays open,
 * so the player can try again. Widest bounds the name on every one of these paths.
 */
using System.Globalization;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A new name for the player. The first is free.</summary>
[UIAlias]
[ShowMoneyUI(typeof(UIRenameWindowSystem), nameof(UIRenameWindowSystem.ShowPrice))]
[AccountReloadedUI(typeof(UIRenameWindowSystem), nameof(UIRenameWindowSystem.ShowPrice))]
public sealed class UIRenameWindow : Entity
{
    [Ref("Btn_Close"), Click] public Empty4Raycast btn_close;
    [Ref("Btn_CloseLittle"), Click] public Button btn_closelittle;
    [Ref, Click] public Button btn_random_name;
    [Ref, Click] public Button btn_rename;
    [Ref] public Image icon_cost;
    [Ref] public Text txt_cost;
    [Ref] public InputField txt_name;

    /// <summary>The price.</summary>
    public ThingParam thing_param;
}

public static class UIRenameWindowSystem
{
    /// <summary>As <see cref="StringLength"/> counts.</summary>
    private const int Widest = 15;

    /// <summary>
    /// With rename_times at 0 the rename is free; from 1 on it costs thing_param.
    /// </summary>
    private static bool IsFree => SignedIn.user.rename_times < 1;

    public static Task Show(this UIRenameWindow self)
    {
        var name = SignedIn.user.name;
        self.txt_name.Value = Shorten(string.IsNullOrEmpty(name) ? LocalizeKey.OriginalName.Text() : name);
        // Must be set before ShowPrice, which reads it for both the check and the label.
        self.thing_param = GlobalConfigCategory.Single.account_rename_cost;
        self.ShowPrice();
        return self.icon_cost.ShowAsync(self, self.thing_param.GetIcon());
    }

    /// <summary>
    /// Also named by the attributes on the window, so it redraws the price and the button and
    /// leaves the typed name alone.
    /// </summary>
    public static void ShowPrice(this UIRenameWindow self)
    {
        var can_pay = IsFree || ThingUtil.CheckThingEnough(self.thing_param);
        self.txt_cost.ShowPrice(IsFree ? "免费".Text() : $"{self.thing_param.GetCount()}", can_pay);
        // Grey marks a price that cannot be paid; CheckName checks the money again on the click.
        self.btn_rename.ShowGrey(!can_pay);
    }

    public static void OnContentChange(this UIRenameWindow self, string text)
    {
        if (StringLength.Caculate(text) <= Widest) return;
        UIUtils.AutoAlert(LocalizeKey.name_text_limit);
        // If this assignment raises the change event again, the shortened text passes the test
        // above and the handler returns, so there is no loop.
        self.txt_name.Value = Shorten(text);
    }

    public static Task OnClickBtn_Close(this UIRenameWindow self) => self.CloseWithClick();
    public static Task OnClickBtn_CloseLittle(this UIRenameWindow self) => UIComponent.Instance.Close(self.ui);

    public static void OnClickbtn_random_name(this UIRenameWindow self)
    {
        var (first, last) = (FirstNameConfigCategory.Instance.GetAll().Values, LastNameConfigCategory.Instance.GetAll().Values);
        var start = first.Shuffle().First().local_name;
        // Lazy: endings are joined one at a time, until FirstOrDefault finds a name that fits.
        var names = last.Shuffle().Select(ending => start + ending.local_name);
        // A name fits if Shorten leaves it unchanged. If no ending fits after this start, the
        // start stands alone, cut if need be.
        self.txt_name.Value = names.FirstOrDefault(name => Shorten(name) == name) ?? Shorten(start);
    }

    public static async Task OnClickbtn_rename(this UIRenameWindow self)
    {
        // A null name has already been explained by CheckName, and a null reply ends the attempt
        // without touching the account.
        if (self.CheckName() is not { } name || await UserCommand.UpdateUserName(name, OnFailure) is not { } reply) return;
        // A reply can still carry a refusal. One that Explain has no text for ends here without an
        // alert.
        if (reply.msg_error != "")
        {
            if (Explain(reply.msg_error) is { } reason) UIUtils.AutoAlert(reason);
            return;
        }
        var account = UserComponent.Instance;
        account.UpdateName(name);
        account.UpdateRandomTimes(reply.random_times);
        UIUtils.AutoAlert(LocalizeKey.rename_success);
        await UIComponent.Instance.Close(self.ui);
    }

    /// <summary>The name to send; null after the player has been told what stands against it.</summary>
    private static string? CheckName(this UIRenameWindow self)
    {
        var name = self.txt_name.Value!.Trim();
        var price = self.thing_param;
        if (name == "") return Refuse(LocalizeKey.name_text_empty);
        // Skipped for a free rename; otherwise CheckMoneyEnoughAndTips is left to tell the player
        // what is lacking.
        if (!IsFree && !ThingUtil.CheckMoneyEnoughAndTips((MoneyType)price.GetThingId(), price.GetCount())) return null;
        // The replacement can change the length, so the width is measured after it, and the
        // replaced text is what gets sent.
        name = ChatComponentSystem.GetReplaceContent(name);
        if (StringLength.Caculate(name) > Widest) return Refuse(LocalizeKey.name_text_limit);
        return DirtyWordHelper.IsDirty(name) ? Refuse(LocalizeKey.NameLawless) : name;

        static string? Refuse(LocalizeKey reason)
        {
            UIUtils.AutoAlert(reason);
            return null;
        }
    }

    /// <param name="error">A result code, by its name or its number.</param>
    private static LocalizeKey? Explain(string error) => (Enum.TryParse(error, out ResultCode code) ? code : default) switch
    {
        ResultCode.NameUnChanged => LocalizeKey.NameUnChanged,
        ResultCode.NameLawless => LocalizeKey.NameLawless,
        ResultCode.NameExisted => LocalizeKey.NameExisted,
        _ => default(LocalizeKey?),
    };

    /// <summary>
    /// Announces this one code; for any other, this callback does nothing.
    /// </summary>
    private static void OnFailure(ResultCode code)
    {
        if (code == ResultCode.Text_WX_VERTIFY_NOT_PASS) UIUtils.AutoAlert(LocalizeKey.Text_WX_VERTIFY_NOT_PASS);
    }

    /// <summary>As many whole characters as fit. An emoji is several code units, and half of one is no text.</summary>
    private static string Shorten(string text)
    {
        // The end of the text known to fit, moved one text element at a time. If the text up to
        // here counts 14 and the next element brings it to 16, the loop stops and the 14 are kept.
        // An emoji of two code units moves it from 0 to 2, never to 1.
        var end = 0;
        while (end < text.Length)
        {
            var next = end + StringInfo.GetNextTextElementLength(text, end);
            if (StringLength.Caculate(text[..next]) > Widest) break;
            end = next;
        }
        return text[..end];
    }
}

public sealed partial class UIRenameWindowLifeCycle : ATutorialLifeCycle<UIRenameWindow>
{
    public override Task AwakeAfterBinding(UIRenameWindow self)
    {
        // Hooked up once at binding, so repeated showings do not add the handler again.
        self.txt_name.onValueChanged.Add(self.OnContentChange);
        return Task.CompletedTask;
    }

    public override Task BeforeShow(UIRenameWindow self, IUIParam? param) => self.Show();
}
