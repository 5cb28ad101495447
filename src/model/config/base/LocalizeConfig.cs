using MemoryPack;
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
        using var state = MemoryPackReaderOptionalStatePool.Rent(null);
        var reader = new MemoryPackReader(bytes, state);
        table.Read(ref reader);
        return table;
    }

    private void Read(ref MemoryPackReader reader)
    {
        reader.TryReadObjectHeader(out _);
        reader.TryReadCollectionHeader(out var count);
        for (var i = 0; i < count; i++)
        {
            var key = reader.ReadString()!;
            if (reader.TryReadObjectHeader(out var members))
                Add(key, new LocalizeRow(reader.ReadString()!, ReadText(ref reader, members)));
        }
    }

    /// <summary>The key counts as a member too. A row with a single text has it for all languages.</summary>
    private string? ReadText(ref MemoryPackReader reader, int members)
    {
        if (members < 3)
            return reader.ReadString();
        string? own = null;
        for (var column = 1; column < members; column++)
        {
            var text = reader.ReadString();
            if (column == (int)order)
                own = text;
        }
        return own;
    }
}

[LocalizeConfig(SystemLanguage.ChineseSimplified, "简体中文")]
public sealed class LocalizeConfig_CN_Category() : LocalizeTable(LocalizeOder.CN);

[LocalizeConfig(SystemLanguage.English, "English")]
public sealed class LocalizeConfig_EN_Category() : LocalizeTable(LocalizeOder.EN);
