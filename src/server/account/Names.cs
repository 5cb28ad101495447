using MemoryPack;
using Zanpari.Engine;

namespace Zanpari.Server;

/// <summary>The names of characters: none twice, none rude, none that the client would read as markup.</summary>
public sealed class Names : Area
{
    private const int Widest = 15;

    private string[] _words = [];

    public override void OnStart(Call call)
    {
        var package = Updates.Content(call.Server.Settings);
        _words =
        [
            .. from entry in package.BuiltIn.Entries
               where entry.Location.StartsWith("DirtyWord_")
               from word in MemoryPackSerializer.Deserialize<List<string>>(package.BuiltInBytes(entry.Location))!
               where Letters(word) != ""
               select Letters(word),
        ];
    }

    /// <summary>Whether the text holds a listed word, also with blanks or signs between its letters.</summary>
    public bool IsRude(string text) => _words.Any(Letters(text).Contains);

    /// <summary>What the rename window can explain is no refusal: it comes back as the name of a code.</summary>
    [Endpoint(ServerCommon.SERVER_API_USER_CHANGE_NAME)]
    public MsgUserReName Rename(Player player, string name)
    {
        if (string.IsNullOrWhiteSpace(name) || StringLength.Caculate(name) > Widest)
            throw new ResultCodeException(ResultCode.NameLengthLawless, "名字长度限制为15字");
        var profile = player.Profile;
        ResultCode? fault = name == profile.name ? ResultCode.NameUnChanged
            : name.Any(c => char.IsControl(c) || c is '<' or '>') || IsRude(name) ? ResultCode.NameLawless
            : Characters.Named(player.Call.Db, name) != null ? ResultCode.NameExisted
            : null;
        if (fault == null)
        {
            if (profile.rename_times++ > 0) player.Pay(GlobalConfigCategory.Single.account_rename_cost);
            Characters.Rename(player, name);
        }
        return new MsgUserReName { msg_error = fault?.ToString() ?? "", random_times = profile.rename_times };
    }

    /// <summary>A free name from the tables, in the player's language; once those get scarce, an ending and a number.</summary>
    internal static string Invent(Call call, string language)
    {
        var english = language != nameof(SystemLanguage.English) ? null : LocalizeTable.Decode(
            typeof(LocalizeConfig_EN_Category), Updates.Content(call.Server.Settings).BuiltInBytes(nameof(LocalizeConfig_EN_Category)));
        for (var tries = 0; ; tries++)
        {
            var last = Word(call.Draw(LastNameConfigCategory.Instance.GetAll().Values).name);
            var name = tries < 20
                ? Word(call.Draw(FirstNameConfigCategory.Instance.GetAll().Values).name) + last
                : last + call.Random.Next(1_000_000);
            if (StringLength.Caculate(name) <= Widest && Characters.Named(call.Db, name) == null) return name;
        }

        string Word(string chinese) => english?.GetData($"name/{chinese}")?.value ?? chinese;
    }

    private static string Letters(string text) => string.Concat(text.Where(char.IsLetterOrDigit)).ToLowerInvariant();
}
