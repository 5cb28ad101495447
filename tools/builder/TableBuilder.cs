using System.Diagnostics;
using System.Reflection;
using Zanpari.Content;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.Builder;

/// <summary>Writes the table assets and checks their content.</summary>
public static class TableBuilder
{
    /// <summary>One asset a table, named like its class, and everything that is wrong with them.</summary>
    public static Dictionary<string, byte[]> Build(out List<string> problems)
    {
        var known = problems = [];
        var assets = Write(known);
        Load(assets);
        foreach (var table in ACategory.All) Add(Check(table));
        Add(MissingTexts());
        foreach (var part in All<TableContent>()) Add(Check(part));
        return assets;

        void Add(IEnumerable<string> found)
        {
            try
            {
                foreach (var problem in found) known.Add(problem);
            }
            catch (Exception) when (known.Count > 0)
            {
                // What is wrong already can trip up a check, which then has to wait until that is mended.
            }
        }
    }

    /// <summary>Makes these assets the source of the tables that are read from now on.</summary>
    public static void Load(Dictionary<string, byte[]> assets)
    {
        ConfigLoader.Fetch = (_, path) => Task.FromResult(assets[path]);
        EventSystem.Instance.Add(typeof(ACategory).Assembly);
        ConfigLoader.Load(0).GetAwaiter().GetResult();
    }

    /// <summary>All rows that the content makes, of every table.</summary>
    public static List<object> Rows()
    {
        var rows = new List<object>();
        var problems = new List<string>();
        foreach (var part in All<TableContent>())
            try
            {
                rows.AddRange(part.Rows());
            }
            catch (Exception error)
            {
                var cause = error.GetBaseException();
                var places = from frame in new StackTrace(cause, fNeedFileInfo: true).GetFrames()
                             where frame.GetMethod()?.DeclaringType?.Assembly == typeof(TableContent).Assembly
                             select $"{Path.GetFileName(frame.GetFileName())}:{frame.GetFileLineNumber()}";
                problems.Add($"{cause.Message} ({string.Join(", ", places)})");
            }
        // The rules would go on to name all that refers to the missing rows.
        return problems.Count == 0 ? rows : throw new BuildError(string.Join('\n', problems.Distinct()));
    }

    public static Dictionary<string, byte[]> Write(List<string> problems)
    {
        var assets = new Dictionary<string, byte[]>();
        var rows = Rows();
        foreach (var table in All<ACategory>())
        {
            var name = table.GetType().Name;
            foreach (var row in rows.Where(table.RowType.IsInstanceOfType)) Try(name, () => table.Add(row));
            // The other tables' rules can still be checked beside an empty one.
            assets.Add(name, [0]);
            Try(name, () => assets[name] = table.Encode());
            rows.RemoveAll(table.RowType.IsInstanceOfType);
        }
        problems.AddRange(rows.Select(row => $"{row.GetType().Name} is no table's row"));

        var texts = TextBuilder.Write(TextBuilder.Read(problems));
        foreach (var language in new[] { "LocalizeConfig_CN_Category", "LocalizeConfig_EN_Category", "LocalizeConfig_BuildIn" })
            assets.Add(language, texts);
        return assets;

        void Try(string table, Action step)
        {
            try
            {
                step();
            }
            catch (Exception error)
            {
                problems.Add($"{table}: {error.Message}");
            }
        }
    }

    private static IEnumerable<T> All<T>() =>
        from type in typeof(T).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(T)) && !type.IsAbstract
        orderby type.Name
        select (T)Activator.CreateInstance(type)!;

    /// <summary>Breaches of the rules that are on the table's columns.</summary>
    public static IEnumerable<string> Check(ACategory table) =>
        from column in Columns(table)
        from rule in column.Key.GetCustomAttributes<RuleAttribute>()
        from problem in rule.Check(column.Value)
        select $"{Name(table, column.Key)}, {problem}";

    /// <summary>Some parts look for all their problems at once, as soon as they are asked: here that waits until the first is read.</summary>
    private static IEnumerable<string> Check(TableContent part)
    {
        foreach (var problem in part.Check()) yield return $"{part.GetType().Name}: {problem}";
    }

    /// <summary>Texts of columns that no language knows. A number is its own text.</summary>
    private static IEnumerable<string> MissingTexts()
    {
        var texts = TextBuilder.Read([]);
        return
            from table in ACategory.All
            from column in Columns(table)
            where column.Key.Name.EndsWith("_key") || column.Key.IsDefined(typeof(TextKeyAttribute))
            from cell in column.Value
            where cell.Value is string { Length: > 0 } key && !texts.ContainsKey(key) && !int.TryParse(key, out _)
            select $"{Name(table, column.Key)}, {cell.Row}: '{cell.Value}' has no English";
    }

    private static string Name(ACategory table, FieldInfo column) => $"{table.GetType().Name}, {column.DeclaringType!.Name}.{column.Name}";

    /// <summary>The cells by column, in stored order; also those of records within a row.</summary>
    private static OrderedDictionary<FieldInfo, List<Cell>> Columns(ACategory table)
    {
        var columns = new OrderedDictionary<FieldInfo, List<Cell>>();
        foreach (var column in Form.Columns(table.RowType)) columns.Add(column, []);
        foreach (var (key, row) in table.Entries)
            foreach (var cell in Cell.Within(row))
            {
                if (!columns.TryGetValue(cell.Column, out var column)) columns.Add(cell.Column, column = []);
                column.Add(cell with { Row = key.ToString()! });
            }
        return columns;
    }
}
