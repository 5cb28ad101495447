using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The column of a language in the stored texts.</summary>
public enum LocalizeOder
{
    None = 0,
    CN = 1,
    EN = 2,
}

/// <summary>A language's texts. The asset holds those of every language: each table keeps its own column.</summary>
public abstract class LocalizeTable(LocalizeOder order) : ALocalizeCategory
{
    public static LocalizeTable Decode(Type type, byte[] bytes)
    {
        var table = (LocalizeTable)Activator.CreateInstance(type)!;
        table.Read(new AssetReader(bytes));
        return table;
    }

    private void Read(AssetReader bytes)
    {
        bytes.Byte();
        for (var left = bytes.Count(); left > 0; left--)
        {
            var key = bytes.Text()!;
            if (bytes.Byte() is var columns and not Form.None)
                Add(key, new LocalizeRow(bytes.Text()!, ReadText(bytes, columns)));
        }
    }

    /// <summary>The key counts as a column too. A row with a single text has it for all languages.</summary>
    private string? ReadText(AssetReader bytes, int columns)
    {
        if (columns < 3) return bytes.Text();
        string? own = null;
        for (var column = 1; column < columns; column++)
        {
            var text = bytes.Text();
            if (column == (int)order) own = text;
        }
        return own;
    }
}

[LocalizeConfig(SystemLanguage.ChineseSimplified, "简体中文")]
public sealed class LocalizeConfig_CN_Category() : LocalizeTable(LocalizeOder.CN);

[LocalizeConfig(SystemLanguage.English, "English")]
public sealed class LocalizeConfig_EN_Category() : LocalizeTable(LocalizeOder.EN);
