/*
 * Turns two lists of words into first-name and last-name rows, numbered from 1 by position. Twenty
 * beginnings and twenty ends allow 400 pairs. Add new words at the end of a list, as one in the
 * middle renumbers those behind it.
 */
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>The names of players whom the computer plays: one beginning, one end.</summary>
public sealed class Names : TableContent
{
    private static readonly string[] First =
    [
        "爱吃糖的", "迷路的", "没睡醒的", "打喷嚏的", "会飞的", "跑得快的", "爱晒太阳的", "偷偷努力的", "数星星的", "穿反鞋的",
        "不怕黑的", "攒金币的", "早起的", "唱跑调的", "带雨伞的", "吹泡泡的", "追蝴蝶的", "想家的", "说大话的", "最后一名的",
    ];

    private static readonly string[] Last =
    [
        "松鼠", "小火苗", "土豆", "龙猫", "蘑菇", "水母", "布丁", "云朵", "刺猬", "骑士",
        "海獭", "饭团", "雷电", "团长", "小熊", "西瓜", "魔法师", "企鹅", "豆豆", "船长",
    ];

    public override IEnumerable<object> Rows() =>
    [
        .. First.Select((name, i) => new FirstNameConfig { id = i + 1, name = name }),
        .. Last.Select((name, i) => new LastNameConfig { id = i + 1, name = name }),
    ];
}
