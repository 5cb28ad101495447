using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Zanpari.Model;

// What the content of a column has to keep, written on the column. The content builder checks these rules in every table, also
// in records within a row; the client never looks at them. A rule that spans several tables stands beside its content.

/// <summary>The column is the table's key; a pair-keyed table has two.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class KeyAttribute : Attribute
{
    /// <summary>The row's key, or both as a pair.</summary>
    public static object Of(object row)
    {
        var keys = (
            from column in row.GetType().GetMembers()
            where column.IsDefined(typeof(KeyAttribute))
            select column is FieldInfo field ? field.GetValue(row) : ((PropertyInfo)column).GetValue(row)).ToArray();
        return keys is [var first, var second] ? (first, second) : keys[0];
    }
}

/// <summary>One value of a record: what is stored under one column.</summary>
public sealed record Cell(object Record, FieldInfo Column, object? Value)
{
    /// <summary>Where the value stands, for messages.</summary>
    public string Row { get; init; } = "";

    /// <summary>The value itself, the values of a list, or a map's keys and values.</summary>
    public IEnumerable<object> Values => Value switch
    {
        null => [],
        string text => [text],
        IDictionary map => map.Keys.Cast<object>().Concat(map.Values.Cast<object>()),
        IEnumerable list => list.Cast<object>().SelectMany(entry => entry is Array inner ? inner.Cast<object>() : [entry]),
        _ => [Value],
    };

    public Cell Beside(string column) => Of(Record).First(cell => cell.Column.Name == column);

    public static IEnumerable<Cell> Of(object record) =>
        Form.Columns(record.GetType()).Select(column => new Cell(record, column, column.GetValue(record)));

    /// <summary>The cells of a record and of the records in it.</summary>
    public static IEnumerable<Cell> Within(object record) =>
        Of(record).SelectMany(cell => cell.Values.Where(value => Form.IsRecord(value.GetType())).SelectMany(Within).Prepend(cell));
}

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public abstract class RuleAttribute : Attribute
{
    /// <summary>Every breach of the rule in a column whose cells come in stored order.</summary>
    public virtual IEnumerable<string> Check(IReadOnlyList<Cell> column) =>
        from cell in column let problem = Check(cell) where problem != null select $"{cell.Row}: {problem}";

    protected virtual string? Check(Cell cell) => null;
}

/// <summary>
/// The value, or each one of a list, is a key of that table, or stands in one of its columns, <see cref="Column"/>. With
/// <see cref="OrNone"/> it may be 0 as well.
/// </summary>
public sealed class RefersAttribute<TTable> : RuleAttribute where TTable : ACategory<TTable>, new()
{
    private HashSet<object?>? _column;

    public bool OrNone { get; init; }
    public string? Column { get; init; }

    protected override string? Check(Cell cell)
    {
        foreach (var key in cell.Values)
            if (!(OrNone && key.ToString() is "0" or "None") && !Has(key))
                return $"{typeof(TTable).Name} has no {Column ?? "row"} {key}";
        return null;
    }

    private bool Has(object key)
    {
        var table = ACategory<TTable>.Instance;
        if (Column == null) return table.Has(key);
        _column ??= [.. table.Entries.Select(entry => Cell.Of(entry.row).First(cell => cell.Column.Name == Column).Value)];
        return _column.Contains(key);
    }
}

/// <summary>
/// The key of a table whose rows share their ids with other tables: divided by the enumeration's Division, the id gives the table's
/// kind. Rows that name rows of such tables never lead back to themselves.
/// </summary>
public sealed class KindAttribute(object kind) : RuleAttribute
{
    private static readonly Lazy<Dictionary<(Type kinds, int id), object>> _rows = new(() => (
        from table in ACategory.All
        from column in table.RowType.GetFields()
        let rule = column.GetCustomAttribute<KindAttribute>()
        where rule != null
        from entry in table.Entries
        select KeyValuePair.Create((rule.Kinds, (int)entry.key), entry.row)).ToDictionary());

    public Type Kinds => kind.GetType();

    /// <summary>How many ids each kind has.</summary>
    public int Division => (int)Enum.Parse(Kinds, "Division");

    public int FirstId => (int)kind * Division;

    public static object? Find(Type kinds, int id) => _rows.Value.GetValueOrDefault((kinds, id));

    /// <summary>The row itself and all that it leads to by their kinds.</summary>
    public static IEnumerable<object> Reached(object row) => (
        from cell in Cell.Within(row)
        let rule = cell.Column.GetCustomAttribute<RefersByKindAttribute>()
        where rule != null
        from int id in cell.Values
        let next = Find(rule.Kinds, id)
        where next != null
        from reached in Reached(next)
        select reached).Prepend(row);

    protected override string? Check(Cell cell)
    {
        var id = (int)cell.Value!;
        if (id / Division != (int)kind) return $"is no id of {kind}";
        var seen = new HashSet<int>();
        Follow(cell.Record, seen);
        return seen.Contains(id) ? "leads back to itself" : null;
    }

    private void Follow(object row, HashSet<int> seen)
    {
        foreach (var cell in Cell.Within(row))
            if (cell.Column.GetCustomAttribute<RefersByKindAttribute>()?.Kinds == Kinds)
                foreach (int id in cell.Values)
                    if (seen.Add(id) && Find(Kinds, id) is { } next) Follow(next, seen);
    }
}

/// <summary>The value, or each one of a list, is the id of a row in the table of its kind, or 0 for none.</summary>
public abstract class RefersByKindAttribute(Type kinds) : RuleAttribute
{
    public Type Kinds => kinds;

    protected override string? Check(Cell cell) =>
        cell.Values.Cast<int>().FirstOrDefault(id => id != 0 && KindAttribute.Find(kinds, id) == null) is not 0 and var missing
            ? $"no {kinds.Name} has a row {missing}" : null;
}

public sealed class RefersByKindAttribute<TKinds>() : RefersByKindAttribute(typeof(TKinds)) where TKinds : Enum;

/// <summary>The value, or each one of a list, is at least this.</summary>
public sealed class MinAttribute(long min) : RuleAttribute
{
    protected override string? Check(Cell cell) =>
        cell.Values.Any(value => Convert.ToDouble(value) < min) ? $"is below {min}" : null;
}

/// <summary>The value, or each one of a list, is at most this.</summary>
public sealed class MaxAttribute(long max) : RuleAttribute
{
    protected override string? Check(Cell cell) =>
        cell.Values.Any(value => Convert.ToDouble(value) > max) ? $"is above {max}" : null;
}

/// <summary>The value is more than this.</summary>
public sealed class AboveAttribute(long limit) : RuleAttribute
{
    protected override string? Check(Cell cell) => Convert.ToDouble(cell.Value) > limit ? null : $"isn't above {limit}";
}

/// <summary>The value is less than the one in the other column.</summary>
public sealed class BelowAttribute(string column) : RuleAttribute
{
    protected override string? Check(Cell cell) =>
        Convert.ToDouble(cell.Value) < Convert.ToDouble(cell.Beside(column).Value) ? null : $"isn't below {column}";
}

/// <summary>The value is any but this one.</summary>
public sealed class NotAttribute(object value) : RuleAttribute
{
    protected override string? Check(Cell cell) => value.Equals(cell.Value) ? $"can't be {value}" : null;
}

/// <summary>The value is the one in the other column.</summary>
public sealed class SameAsAttribute(string column) : RuleAttribute
{
    protected override string? Check(Cell cell) =>
        Convert.ToInt64(cell.Value) == Convert.ToInt64(cell.Beside(column).Value) ? null : $"isn't the same as {column}";
}

/// <summary>The value has no fraction.</summary>
public sealed class WholeAttribute : RuleAttribute
{
    protected override string? Check(Cell cell) =>
        cell.Value is float value && value != MathF.Truncate(value) ? $"{value} isn't whole" : null;
}

/// <summary>There is a text, a record or at least one entry.</summary>
public sealed class NotEmptyAttribute : RuleAttribute
{
    protected override string? Check(Cell cell) => cell.Values.Any(value => value is not "") ? null : "is empty";
}

/// <summary>The list is as long as the one in the other column.</summary>
public sealed class AsLongAsAttribute(string column) : RuleAttribute
{
    protected override string? Check(Cell cell) =>
        cell.Values.Count() == cell.Beside(column).Values.Count() ? null : $"isn't as long as {column}";
}

/// <summary>No two rows have the same value; with <see cref="Per"/>, no two that share that column's value.</summary>
public sealed class UniqueAttribute : RuleAttribute
{
    public string? Per { get; init; }

    public override IEnumerable<string> Check(IReadOnlyList<Cell> column) =>
        from same in column.GroupBy(cell => (Per == null ? null : cell.Beside(Per).Value, cell.Value))
        where same.Count() > 1
        select $"{same.Last().Row}: {same.Key.Value} stands in {same.First().Row} too";
}

/// <summary>The rows count upwards from a number without a gap; with <see cref="Per"/>, anew for each value of that column.</summary>
public sealed class NoGapAttribute(long first) : RuleAttribute
{
    public string? Per { get; init; }

    public override IEnumerable<string> Check(IReadOnlyList<Cell> column) =>
        from run in column.GroupBy(cell => Per == null ? null : cell.Beside(Per).Value)
        let wrong = run.Select((cell, i) => (cell, expected: first + i)).FirstOrDefault(at => Convert.ToInt64(at.cell.Value) != at.expected)
        where wrong.cell != null
        select $"{wrong.cell.Row}: is {wrong.cell.Value}, where {wrong.expected} is due";
}

/// <summary>Each row has more than the one before; with <see cref="Per"/>, than the one before that shares that column's value.</summary>
public sealed class RisingAttribute : RuleAttribute
{
    public string? Per { get; init; }

    public override IEnumerable<string> Check(IReadOnlyList<Cell> column) =>
        from run in column.GroupBy(cell => Per == null ? null : cell.Beside(Per).Value)
        from pair in run.Zip(run.Skip(1))
        where Convert.ToInt64(pair.Second.Value) <= Convert.ToInt64(pair.First.Value)
        select $"{pair.Second.Row}: {pair.Second.Value} isn't above {pair.First.Value}";
}

/// <summary>The key of the row so many places further on, or 0 where the table ends.</summary>
public sealed class NeighbourAttribute(int step) : RuleAttribute
{
    public override IEnumerable<string> Check(IReadOnlyList<Cell> column) =>
        from at in column.Index()
        let due = column.ElementAtOrDefault(at.Index + step) is { } other ? KeyAttribute.Of(other.Record) : 0
        where !due.Equals(at.Item.Value)
        select $"{at.Item.Row}: is {at.Item.Value}, where {due} is due";
}

/// <summary>Each key of that table has a row here.</summary>
public sealed class CoversAttribute<TTable> : RuleAttribute where TTable : ACategory<TTable>, new()
{
    public override IEnumerable<string> Check(IReadOnlyList<Cell> column) =>
        from key in ACategory<TTable>.Instance.Entries.Select(entry => entry.key).Except(column.Select(cell => cell.Value))
        select $"{key} of {typeof(TTable).Name} has no row";
}

/// <summary>The enumeration's every value has a row, but None.</summary>
public sealed class EveryValueAttribute : RuleAttribute
{
    public override IEnumerable<string> Check(IReadOnlyList<Cell> column) =>
        column.Count == 0 ? ["the table is empty"] :
        from value in Enum.GetValues(column[0].Value!.GetType()).Cast<object>()
        where value.ToString() != "None" && !column.Any(cell => value.Equals(cell.Value))
        select $"{value} has no row";
}

/// <summary>The text, if there is one, names a picture of the content.</summary>
public sealed class PictureAttribute : RuleAttribute
{
    /// <summary>The content builder knows them all. Elsewhere every name will do.</summary>
    public static Predicate<string> Exists { get; set; } = _ => true;

    protected override string? Check(Cell cell) =>
        Missing(cell.Values.OfType<string>().Where(name => name != ""));

    public static string? Missing(IEnumerable<string> names) =>
        names.FirstOrDefault(name => !Exists(name)) is { } missing ? $"there is no picture '{missing}'" : null;
}

/// <summary>The text names a picture with a dark outline, by which creatures stand out in a crowd.</summary>
public sealed class OutlinedAttribute : RuleAttribute
{
    /// <summary>The content builder knows. Elsewhere every picture will do.</summary>
    public static Predicate<string> IsOutlined { get; set; } = _ => true;

    protected override string? Check(Cell cell) => cell.Value is string name && !IsOutlined(name)
        ? $"'{name}' has no outline: write class=\"outlined\" into the first line of its drawing"
        : null;
}

/// <summary>The list has so many entries; with <see cref="OrNone"/> it may be empty as well.</summary>
public sealed class LengthAttribute(int length) : RuleAttribute
{
    public bool OrNone { get; init; }

    protected override string? Check(Cell cell)
    {
        var count = cell.Values.Count();
        return count == length || (OrNone && count == 0) ? null : $"hasn't {length} entries";
    }
}

/// <summary>The whole text matches the pattern.</summary>
public sealed class MatchesAttribute(string pattern) : RuleAttribute
{
    protected override string? Check(Cell cell) =>
        cell.Value is string text && !Regex.IsMatch(text, $"^({pattern})$") ? $"'{text}' doesn't match {pattern}" : null;
}

/// <summary>
/// The text has a place, {0}, and names a picture with each of these numbers in it. An enumeration stands for its values.
/// </summary>
public sealed class PatternAttribute(params object[] numbers) : RuleAttribute
{
    private IEnumerable<int> Numbers => numbers.SelectMany(number =>
        number is Type type ? Enum.GetValues(type).Cast<int>().Where(value => value > 0) : [(int)number]);

    protected override string? Check(Cell cell) =>
        cell.Value is string text && text.Contains("{0}")
            ? PictureAttribute.Missing(Numbers.Select(number => string.Format(text, number)))
            : "lacks {0}";
}

/// <summary>The money among the things is of this type.</summary>
public sealed class PaidInAttribute(MoneyType money) : RuleAttribute
{
    protected override string? Check(Cell cell) =>
        cell.Values.OfType<ThingMoneyParam>().Any(cost => cost.money_type != money) ? $"isn't paid in {money}" : null;
}

/// <summary>The text is a key, so each language has a text for it. Columns whose names end in _key are keys without saying so.</summary>
public sealed class TextKeyAttribute : Attribute;

/// <summary>The record, or each one of a list, is of one of these kinds.</summary>
public sealed class OnlyAttribute(params Type[] kinds) : RuleAttribute
{
    protected override string? Check(Cell cell) =>
        cell.Values.FirstOrDefault(value => !kinds.Contains(value.GetType())) is { } wrong
            ? $"{wrong.GetType().Name} can't stand here, only {string.Join(", ", kinds.Select(kind => kind.Name))}"
            : null;
}

/// <summary>The value, or each one of a list, is an item of the bag, whichever table it stands in.</summary>
public sealed class GoodsAttribute : RuleAttribute
{
    protected override string? Check(Cell cell) =>
        cell.Values.FirstOrDefault(id => !IsThere(id)) is { } id ? $"there are no goods {id}" : null;

    private static bool IsThere(object id) =>
        GoodsCostConfigCategory.Instance.Has(id) || GoodsBoxConfigCategory.Instance.Has(id)
        || GoodsRandomBoxConfigCategory.Instance.Has(id);
}

/// <summary>The value is a product that is sold for real money and delivered by the handler of this kind of offer.</summary>
public sealed class ProductAttribute(IapProductType type) : RuleAttribute
{
    protected override string? Check(Cell cell) =>
        IapProductConfigCategory.Instance.Get((int)cell.Value!)?.iap_product_type == type ? null : $"{cell.Value} is no product of {type}";
}

/// <summary>The column is empty where the other one isn't.</summary>
public sealed class NotWithAttribute(string column) : RuleAttribute
{
    protected override string? Check(Cell cell) => Given(cell) && Given(cell.Beside(column)) ? $"stands beside {column}" : null;

    private static bool Given(Cell cell) => cell.Values.Any(value => value.ToString() is not ("0" or "None"));
}

/// <summary>The attributes are components, which that kind of unit has: a unit has no use for others.</summary>
public sealed class ComponentAttribute : RuleAttribute
{
    public bool OfHeroes { get; init; }
    public bool OfMonsters { get; init; }

    protected override string? Check(Cell cell)
    {
        foreach (NumericType type in cell.Values)
            if (type < NumericType.Max)
                return $"{type} is no component";
            else if ((OfHeroes && !type.OnHeroes()) || (OfMonsters && !type.OnMonsters()))
                return $"{(OfHeroes ? "heroes" : "monsters")} have no {type}";
        return null;
    }
}

/// <summary>The cost is money whose amount is known: what can't be told before the battle would look free.</summary>
public sealed class InGameCostAttribute : RuleAttribute
{
    protected override string? Check(Cell cell) =>
        cell.Values.OfType<InGameMoneyParam>().Any(cost => !cost.Can_Give) ? "can't be a cost" : null;
}
