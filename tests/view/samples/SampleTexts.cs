/*
 * Supplies English wording for the samples, keyed by their Chinese text. AddTo merges it into the
 * English table and leaves the table of any other language as it is.
 */
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>The samples' words in English. The game's own are in content/texts.</summary>
public static class SampleTexts
{
    /// <summary>
    /// The names in SampleGoods.Today are among these keys, so renaming a good there needs the same
    /// change here. A value keeps its key's {0}, or the number has no place to go. A key listed
    /// twice raises no error: the later value wins.
    /// </summary>
    private static readonly Dictionary<string, string> English = new()
    {
        ["任务"] = "Quests",
        ["欢迎，<color=yellow>{0}</color>"] = "Welcome, <color=yellow>{0}</color>",
        ["特惠"] = "Offers",
        ["全部"] = "All",
        ["可领取"] = "Ready",
        ["领取"] = "Take",
        ["去完成"] = "Go",
        ["召唤 {0} 次"] = "Summon {0} times",
        ["击败 {0} 个首领"] = "Defeat {0} bosses",
        ["合成 {0} 次"] = "Merge {0} times",
        ["收集 {0} 金币"] = "Collect {0} coins",
        ["每日商店"] = "Daily shop",
        ["{0} 后刷新"] = "New goods in {0}",
        ["关闭"] = "Close",
        ["免费刷新"] = "Refresh",
        ["售罄"] = "Sold out",
        ["钻石"] = "Diamond",
        ["幻晶球"] = "Crystal ball",
        ["经验果"] = "Apple",
        ["神秘药剂"] = "Magic wand",
        ["孵化蛋"] = "Egg",
        ["宝箱钥匙"] = "Key",
    };

    public static ALocalizeCategory AddTo(ALocalizeCategory texts)
    {
        if (texts is LocalizeConfig_EN_Category)
            texts.AppendKeyValue(English.ToDictionary(text => text.Key, text => new LocalizeRow(text.Key, text.Value)));
        // The same table comes back in either case, so a caller can go on with the result.
        return texts;
    }
}
