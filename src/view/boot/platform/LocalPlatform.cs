using System.Runtime.InteropServices;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// Stands in for the partner's kit on a desktop: one account for this device, which logs in at once. Like the kit, it answers by the
/// messages of <see cref="PlatformHelper"/>.
/// </summary>
public static partial class LocalPlatform
{
    /// <summary>Under which the device keeps its id, which becomes its passport.</summary>
    public const string Account = "LocalAccount";

    private static readonly LocalizeKey PayQuestion = "pay/question";

    /// <summary>The run of the game in which a payment is under way.</summary>
    private static PlatformHelper? _paying;

    public static void InitSDK() => Answer(static bridge => bridge.OnSdkInitSuccess(""));

    public static void Login()
    {
        var answer = new Dictionary<string, string>
        {
            ["result"] = "success",
            ["msg"] = "",
            ["uid"] = FindAccount(),
            ["time"] = $"{TimeUtil.Now()}",
            ["gametoken"] = "",
            ["sessid"] = "",
        };
        Answer(bridge => bridge.OnSdkLoginSuccess(JsonSerializer.Serialize(answer)));
    }

    public static void Logout() => Answer(static bridge => bridge.OnSdkLogoutSuccess(""));

    /// <summary>Nobody pays on a desktop. The player is told so and asked; on a yes the local server delivers.</summary>
    /// <param name="json">The order. It holds the app key, so it is neither logged nor passed on whole.</param>
    public static async Task Pay(string json)
    {
        // As in a store. A second tap, made before the question shows, would buy the same thing twice.
        if (_paying == PlatformHelper.Instance) return;
        _paying = PlatformHelper.Instance;
        try
        {
            await AskAndPay(json);
        }
        finally
        {
            _paying = null;
        }
    }

    public static void Restart() => Device.Restart();
    public static void ForceExit() => Loop.Quit();

    public static void GetAndroidLog() => Answer(static bridge =>
        bridge.OnGetAndroidLog($"{Device.Model}, {RuntimeInformation.FrameworkDescription}"));

    private static async Task AskAndPay(string json)
    {
        var order = PlatformJson.ParseObject(json)!;
        var product = PayOrder.Product((int)order["productid"]!);
        if (!await UIUtils.Popup("pay/title", PayQuestion.Format((string)order["subject"]!, product.price_text), "pay/buttons")) return;

        // A store's ids may hold underscores of their own.
        var description = ((string)order["extrainfo"]!).Split('_', 2)[0];
        using var form = PayOrder.Form(product, description, (string)order["billno"]!);
        var response = await HttpComponent.Post<bool>(ServerCommon.SERVER_API_BUY_TEST, form);
        if (response.is_success) Answer(static bridge => bridge.OnPaySuccess(""));
    }

    /// <summary>
    /// The id is the only way back to the player's character, so both files of the device hold it: if one is damaged, the other mends it.
    /// </summary>
    private static string FindAccount()
    {
        var kept = Preferences.Get(Account, "");
        LocalPrefsWrapper.GetValue(Account, out string copy);
        var account = new[] { kept, copy }.Where(id => !string.IsNullOrWhiteSpace(id)).MaxBy(IsWhole)
            ?? FindInDamagedFiles() ?? Guid.NewGuid().ToString("N");
        if (kept != account) Preferences.Set(Account, account);
        if (copy != account) LocalPrefsWrapper.SetValue(Account, account);
        return account;
    }

    /// <summary>Most flipped bits leave a text that is no id, and it mustn't replace the sound one.</summary>
    private static bool IsWhole(string id) => id.Length == 32 && id.All(char.IsAsciiHexDigitLower);

    /// <summary>What was set aside as damaged may still hold the id in one piece. In both files it follows its name.</summary>
    private static string? FindInDamagedFiles() => new DirectoryInfo(Device.DataFolder).EnumerateFiles("*" + SafeFile.Damaged)
        .OrderByDescending(file => file.LastWriteTimeUtc)
        .Select(file => StoredAccount().Match(File.ReadAllText(file.FullName, Encoding.Latin1)))
        .FirstOrDefault(found => found.Success)?.Groups[1].Value;

    [GeneratedRegex($@"{Account}\W+([0-9a-f]{{32}})\b")]
    private static partial Regex StoredAccount();

    /// <summary>Between frames, as a device does.</summary>
    private static void Answer(Action<PlatformHelper> message) => MainThread.Run(() => message(PlatformHelper.Instance));
}
