/*
 * Plants one id, 987654, beside ids that an account's saved document already holds, and checks
 * that the game can live with it. The test fills the account by play, sends two letters with such
 * rewards, and then rewrites the stored JSON through AddGone. After that it signs in, lets the
 * letters' keeping time pass and signs in again.
 */
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Xunit;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;

namespace Zanpari.View.Tests;

/// <summary>An update has taken rows out of the tables, and accounts still hold what they described.</summary>
public sealed class RemovedRowsTests : RealGame
{
    private const int Gone = 987654;

    [Fact]
    public void Whoever_holds_what_has_left_the_tables_gets_in_each_day_and_his_old_letters_pay_the_rest()
    {
        Me.UnlockAdventures();
        Me.Give([.. Things(count: 5)]);
        Me.EndBattle(wave: 30);
        SignIn();
        Me.Edit(player =>
        {
            Mailbox.Send(player, "Hello", "Some of it is gone", [new ThingGoodsParam(Gone, 1), Gold(7)]);
            Mailbox.Send(player, "Hello", "All of it is gone", [new ThingHeroParam(Gone, 1)]);
            player.Get<BattlePassState>().season.level = Gone;
        });
        var gold = Me.Count(MoneyType.Gold);
        Server.Game.Run(call =>
        {
            var document = JsonNode.Parse(call.Db.Text($"SELECT document FROM characters WHERE uid = {Me.Uid}")!)!.AsObject();
            // The others go by numbers of enumerations.
            foreach (var (name, section) in document)
                if (name is not ("money" or "counters" or "activity_points" or "shops")) AddGone(section);
            call.Db.Run($"UPDATE characters SET document = {document.ToJsonString()} WHERE uid = {Me.Uid}");
        });

        SignIn();
        Finish(UI.Open<UIMailWindow>());
        CloseWindows();
        Server.Skip(days: MailComponent.KeptDays);
        Play(5);
        SignIn();
        // The 7 is what the first letter holds beside its missing thing.
        Assert.Equal(gold + 7, Me.Count(MoneyType.Gold));
        AssertNoFaults(Logged.Errors);
    }

    /// <summary>Beside the last row for which something is stored, adds one that isn't there.</summary>
    private static void AddGone(JsonNode? node)
    {
        if (node is JsonArray { Count: > 0 } list && list[^1] is JsonValue item && item.TryGetValue(out int _)) list.Add(Gone);
        if (node is not JsonObject fields) return;
        foreach (var (_, value) in fields) AddGone(value);
        // An empty object has to be turned away first: All is true for it, and Last would throw.
        if (fields.Count == 0 || !fields.All(field => int.TryParse(field.Key, out _))) return;
        var (id, last) = fields.Last();
        // With 12 as the last key, {"12":{"id":12}} gains "987654":{"id":987654}, while the word
        // boundaries leave a 112 alone. The entry goes through text because a JSON node can have
        // only one parent.
        fields[$"{Gone}"] = JsonNode.Parse(Regex.Replace(last!.ToJsonString(), $@"\b{id}\b", $"{Gone}"));
    }
}
