/*
 * Yields the rows that describe the battle numbers' picture, a grid with a line for each kind and
 * a column for each character. Place and Sprite turn the same kind and character into a rectangle
 * and an id, and Rows joins the two, so both follow the order of Characters.
 */
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>The battle's floating numbers: one picture with a line of characters for each kind of number.</summary>
public sealed class HudNumbers : TableContent
{
    /// <summary>
    /// The index sets both column and id: '+' has index 14, so for a kind of value 0 it lies at x
    /// 560 and has id 114.
    /// </summary>
    public const string Characters = "0123456789.Mkb+";
    private const int Cell = 40;

    /// <summary>
    /// Height counts these while Place multiplies their numeric values, so the values must run from
    /// 0 without gaps.
    /// </summary>
    private static readonly HudNumberType[] Kinds = Enum.GetValues<HudNumberType>();

    public static int Width => Cell * Characters.Length;
    public static int Height => Cell * Kinds.Length;

    public override IEnumerable<object> Rows()
    {
        yield return new HudAtlasConfig { id = 1, path = "HudNumbers", width = Width, height = Height };
        foreach (var kind in Kinds)
        {
            for (var i = 0; i < Characters.Length; i++)
                yield return new HudSpriteConfig
                {
                    id = Sprite(kind, Characters[i]),
                    atlas = 1,
                    outter = Place(kind, Characters[i]),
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

    /// <summary>Where a character is in the picture, its edge included.</summary>
    public static RectParam Place(HudNumberType kind, char character) => new()
    {
        x = Cell * Characters.IndexOf(character),
        y = Cell * (int)kind,
        width = character switch { '.' => 16, 'M' => 38, _ => 25 },
        height = Cell,
    };

    private static int Sprite(HudNumberType kind, char character) => ((int)kind + 1) * 100 + Characters.IndexOf(character);
}
