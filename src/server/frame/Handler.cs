/*
 * Turns marked methods into callable handlers and text into their arguments, by reflection. Two
 * tables, built once from the attributes that Catalog finds, lead from a path or a command word to
 * its handler. For a request, GameServer logs what Missing reports, identifies the caller if
 * NeedsPlayer says so, and only then calls Invoke within the turn. Invoke fills the parameters in
 * order and passes each outside value through Read, which converts it or throws a refusal.
 */
using System.Globalization;
using System.Reflection;

namespace Zanpari.Server;

/// <summary>An endpoint or a development command, and the reading of its values. No value reaches a rule unchecked.</summary>
public sealed class Handler
{
    private readonly MethodInfo _method;
    private readonly (ParameterInfo Parameter, RangeAttribute? Range)[] _parameters;

    private Handler(MethodInfo method)
    {
        _method = method;
        _parameters = [.. method.GetParameters().Select(parameter => (parameter, parameter.GetCustomAttribute<RangeAttribute>()))];
        NeedsPlayer = _parameters.Any(found => found.Parameter.ParameterType == typeof(Player));
    }

    /// <summary>
    /// A method with several paths gets a handler for each. Two methods with the same path make
    /// ToDictionary throw.
    /// </summary>
    public static IReadOnlyDictionary<string, Handler> Endpoints { get; } =
        Catalog.Methods<EndpointAttribute>().ToDictionary(found => found.Mark.Path, found => new Handler(found.Method));

    public static IReadOnlyDictionary<string, Handler> DevCommands { get; } =
        Catalog.Methods<DevCommandAttribute>().ToDictionary(found => found.Mark.Word, found => new Handler(found.Method));

    public bool NeedsPlayer { get; }
    public bool AnswersInPlainText => _method.ReturnType == typeof(PlainText);

    /// <summary>The values that it takes from outside.</summary>
    public IEnumerable<ParameterInfo> Fields =>
        _method.GetParameters().Where(value => value.ParameterType != typeof(Player) && value.ParameterType != typeof(Call));

    /// <summary>What a form lacks. A field with a default may be left out, but not misspelt.</summary>
    internal IEnumerable<string> Missing(IReadOnlyDictionary<string, string> form)
    {
        // Form names that no field takes hint at a misspelling: with "cuont" sent, an absent
        // optional "count" is reported, as the letters match.
        var unread = form.Keys.Except(Fields.Select(field => field.Name!)).Where(name => name != "uid").ToList();
        return from field in Fields
               let name = field.Name!
               where !form.ContainsKey(name) && (!field.HasDefaultValue || unread.Exists(other => IsLike(other, name)))
               select name;
    }

    /// <param name="find">The text of a value, by its name and its place among the values.</param>
    internal object? Invoke(Call call, Func<string, int, string?> find)
    {
        var values = new object?[_parameters.Length];
        // The place counts outside values only: in (Call call, int day, int hour), day has place
        // 0.
        for (int i = 0, place = 0; i < values.Length; i++)
        {
            var (parameter, range) = _parameters[i];
            if (parameter.ParameterType == typeof(Call)) values[i] = call;
            else if (parameter.ParameterType == typeof(Player)) values[i] = call.Caller;
            else values[i] = Read(parameter, range, find(parameter.Name!, place++));
        }
        var area = _method.IsStatic ? null : Array.Find(call.Server.Areas, _method.DeclaringType!.IsInstanceOfType);
        // Unwrapped, a rule's ResultCodeException reaches ToRefusal as itself and keeps its code.
        var result = _method.Invoke(area, BindingFlags.DoNotWrapExceptions, null, values, null);
        return result == null && _method.ReturnType != typeof(void) ? throw new InvalidOperationException("There is no reply.") : result;
    }

    /// <summary>Whether both are about as long and use the same letters, but for two at most, in any order.</summary>
    private static bool IsLike(string name, string other) =>
        Math.Abs(name.Length - other.Length) <= 2 && name.Except(other).Count() + other.Except(name).Count() <= 2;

    private static object? Read(ParameterInfo parameter, RangeAttribute? range, string? text)
    {
        var type = parameter.ParameterType;
        // Empty text counts as left out only where there is a default; otherwise a string
        // parameter receives it as it is.
        if (string.IsNullOrEmpty(text) && parameter.HasDefaultValue) return parameter.DefaultValue;
        if (text == null) throw Refuse.Invalid();
        if (type == typeof(string)) return text;
        if (type == typeof(bool))
            return text is "True" or "true" or "1" || (text is "False" or "false" or "0" ? false : throw Refuse.Invalid());
        // TryParse also takes numbers and comma lists, whose members it combines; hence the checks
        // for a comma and for a defined member.
        if (type.IsEnum)
            return !text.Contains(',')
                && Enum.TryParse(type, text, out var member) && Enum.IsDefined(type, member) ? member : throw Refuse.Invalid();

        if (!long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)) throw Refuse.Invalid();
        // Without a range, negative numbers are refused. One too big for the type, such as
        // 3000000000 for an int, makes ChangeType throw an OverflowException, which ToRefusal also
        // answers as invalid.
        var (least, most) = range == null ? (0, long.MaxValue) : (Convert.ToDouble(range.Minimum), Convert.ToDouble(range.Maximum));
        return number >= least && number <= most ? Convert.ChangeType(number, type) : throw Refuse.Invalid();
    }
}
