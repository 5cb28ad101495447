using Zanpari.Model;

namespace Zanpari.Content;

public sealed class Money : TableContent
{
    public override IEnumerable<object> Rows() =>
    [
        Row(MoneyType.Coin, QualityType.Blue, "金币", "到处都能赚到,升级和升星都离不开它"),
        Row(MoneyType.Gold, QualityType.Orange, "钻石", "亮闪闪的稀有货币,商店里什么都能换"),
        Row(MoneyType.MythicStone, QualityType.Orange, "神话石", "凝聚神话英雄力量的石头"),
        Row(MoneyType.RecruitToken, QualityType.Purple, "招募令", "拿着它去招募,伙伴们就会赶来"),
        Row(MoneyType.ArtifactBox, QualityType.Purple, "宝藏铲", "挖开遗迹,看看里面埋着什么神器"),
        Row(MoneyType.TalentPart, QualityType.Blue, "天赋碎片", "拼在一起,就能点亮新的天赋"),
        Row(MoneyType.SkinCurrency, QualityType.Purple, "时装券", "给英雄换一身新衣服"),
        Row(MoneyType.HatchScore, QualityType.Blue, "孵化积分", "孵蛋时攒下的积分,攒够了有礼物"),
        .. Family(MoneyType.TrainerSkinUnCommon, "训练师布料", "缝制训练师的新外套"),
        .. Family(MoneyType.SpriteBallUnCommon, "精灵球零件", "打磨出更强的精灵球"),
    ];

    /// <summary>Four currencies in a row, one a quality from green upwards.</summary>
    private static IEnumerable<MoneyConfig> Family(MoneyType first, string name, string desc) =>
        new[] { "普通", "精良", "史诗", "神话" }.Select((grade, i) => Row(first + i, QualityType.Green + i, grade + name, desc));

    private static MoneyConfig Row(MoneyType type, QualityType quality, string name, string desc) =>
        new() { money_type = type, quality = quality, _name_key = name, _desc_key = desc };
}
