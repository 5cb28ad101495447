/*
 * Feeds SourceChecks small source trees and compares the faults it finds. Write puts each file
 * into a temporary repository, and Faults then searches that folder, asking a callback whether a
 * text has English. One test covers red dots that pages show but no code switches, the other
 * refusals without a translation.
 */
using Xunit;
using Zanpari.Builder;

namespace Zanpari.Model.Tests;

public sealed class SourceChecksTests : IDisposable
{
    private readonly string _repository = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_repository, recursive: true);

    [Fact]
    public void A_badge_needs_a_dot_that_something_switches()
    {
        // Names count from constants, from the first argument of Set, even on the next line, and
        // from both branches of a condition. "chat" is a later argument and "quest" belongs to
        // another call, so neither does. Shop{type}Free covers ShopCoinFree, but not ShopFree,
        // where nothing fills the gap.
        Write("src/Dots.cs", """
            private const string NewDot = "New";
            private static readonly string[] Dots = ["Gift6", "Gift30"];
            RedDotManager.Set(
                "Mail", true, "chat");
            RedDotManager.SetOf(mythic ? "Mythic" : "Common", id, true);
            RedDotManager.Set($"Shop{type}Free", true);
            Use("quest", shop);
            """);
        Write("content/tables/Events.cs", """new() { reddot = "Daily", icon = "drum" },""");
        Write("src/server/Shop.cs", "");
        Write("src/UIPage.xml", """
            <Page>
              <RedDot type="New Gift6 Gift30 Mail Mythic Common ShopCoinFree Daily"/>
              <RedDot x="3" type="chat quest drum ShopFree Mail2"/>
            </Page>
            """);
        // The callback accepts every text, so only red dots can be at fault here.
        Assert.Equal(
            new[] { "chat", "quest", "drum", "ShopFree", "Mail2" }.Select(dot => $"UIPage.xml:3: nothing switches the red dot '{dot}'"),
            SourceChecks.Faults(_repository, _ => true));
    }

    [Fact]
    public void A_refusal_needs_a_text_in_every_language()
    {
        Write("content/tables/Events.cs", "");
        Write("src/server/Shop.cs", """
            if (sold) throw Refuse.Because("shop/sold_out");
            if (late) throw Refuse.Because("卖完了");
            throw new ResultCodeException(
                ResultCode.Reject, sold ? "shop/sold_out" : "shop/shut");
            """);
        // The last refusal spans two lines and is reported at the one where it begins. Both of its
        // branches are checked, but only "shop/shut" lacks English.
        Assert.Equal(
            ["Shop.cs:2: the refusal '卖完了' has no English in content/texts", "Shop.cs:3: the refusal 'shop/shut' has no English in content/texts"],
            SourceChecks.Faults(_repository, text => text == "shop/sold_out"));
    }

    private void Write(string file, string text)
    {
        var path = Path.Combine(_repository, file);
        // The folders have to exist first, since WriteAllText doesn't create them.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
