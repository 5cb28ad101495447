/*
 * Supplies the display rows for the game's currencies, each a MoneyConfig with a quality, a name
 * and a description. Rows lists single currencies by hand and has Family build runs of four, whose
 * names are a grade put before a shared noun, such as 罕见 + 布料. Family counts upwards from its
 * first MoneyType, so the enum's four members of a family must stay next to each other in rising
 * quality.
 */
using Zanpari.Model;

namespace Zanpari.Content;

public sealed class Money : TableContent
{
    public override IEnumerable<object> Rows() =>
    [
        Row(MoneyType.Coin, QualityType.Green, "金币", "到处都能赚到，升级和升星都离不开它"),
        Row(MoneyType.Gold, QualityType.Purple, "幻晶", "亮闪闪的稀有晶石，商店里什么都能换"),
        Row(MoneyType.MythicStone, QualityType.Orange, "万能碎片", "能当任何一只神话精灵的碎片用"),
        Row(MoneyType.RecruitToken, QualityType.Purple, "神圣晶球", "拿着它去招募，精灵们就会赶来"),
        Row(MoneyType.ArtifactBox, QualityType.Purple, "神秘药剂", "滴在遗迹上，看看会冒出什么圣物"),
        Row(MoneyType.TalentPart, QualityType.Blue, "天赋碎片", "拼在一起，就能点亮新的天赋"),
        Row(MoneyType.SkinCurrency, QualityType.Purple, "时装券", "给精灵换一身新衣服"),
        Row(MoneyType.HatchScore, QualityType.Blue, "孵化积分", "孵蛋时攒下的积分，攒够了有礼物"),
        .. Family(MoneyType.TrainerSkinUnCommon, "布料", "缝制训练家的新外套"),
        .. Family(MoneyType.SpriteBallUnCommon, "球芯", "打磨出更强的精灵球"),
    ];

    /// <summary>Four currencies in a row, one a quality from green upwards.</summary>
    private static IEnumerable<MoneyConfig> Family(MoneyType first, string name, string desc) =>
        new[] { "罕见", "稀有", "传说", "神话" }.Select((grade, i) => Row(first + i, QualityType.Green + i, grade + name, desc));

    private static MoneyConfig Row(MoneyType type, QualityType quality, string name, string desc) =>
        new() { money_type = type, quality = quality, _name_key = name, _desc_key = desc };
}
