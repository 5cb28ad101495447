using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>The battle's floating numbers: one picture with a line of characters for each kind of number.</summary>
public sealed class HudNumbers : TableContent
{
    private const string Characters = "0123456789.Mkb+";
    private const int Cell = 64;

    private static readonly HudNumberType[] Kinds = Enum.GetValues<HudNumberType>();

    public override IEnumerable<object> Rows()
    {
        yield return new HudAtlasConfig { id = 1, path = "HudNumbers", width = Cell * Characters.Length, height = Cell * Kinds.Length };
        foreach (var kind in Kinds)
        {
            for (var i = 0; i < Characters.Length; i++)
                yield return new HudSpriteConfig
                {
                    id = Sprite(kind, Characters[i]),
                    atlas = 1,
                    outter = new RectParam { x = Cell * i, y = Cell * (int)kind, width = Cell, height = Cell },
                };
            yield return new HudNumberSpriteSettingConfig
            {
                type = kind,
                add_id = kind is HudNumberType.InGameCoin or HudNumberType.InGameChip ? Sprite(kind, '+') : 0,
                number_ids = [.. "0123456789".Select(digit => Sprite(kind, digit))],
                science_pattern = [.. ".Mkb".Select(sign => Sprite(kind, sign))],
            };
        }
    }

    private static int Sprite(HudNumberType kind, char character) => ((int)kind + 1) * 100 + Characters.IndexOf(character);
}
