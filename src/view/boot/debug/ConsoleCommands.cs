using System.ComponentModel;
using System.Reflection;

namespace Zanpari.View;

/// <summary>Makes a method of <see cref="GMCommand"/> a console command of the same name.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ConsoleMethodAttribute(string help) : Attribute
{
    public readonly string help = help;
}

/// <summary>Turns a typed line into the call of a command.</summary>
public static class ConsoleCommands
{
    private static readonly MethodInfo[] All =
        [.. typeof(GMCommand).GetMethods().Where(static method => method.IsDefined(typeof(ConsoleMethodAttribute)))];

    /// <summary>A line that names no command prints all of them; one with wrong arguments prints that command's help.</summary>
    public static Task Run(string line, Action<string> print)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var command = Array.Find(All, method => method.Name == words.FirstOrDefault());
        if (command != null && Parse(command.GetParameters(), words[1..]) is { } arguments) return (Task)command.Invoke(null, arguments)!;
        foreach (var method in command == null ? All : [command]) print(Help(method));
        return Task.CompletedTask;
    }

    private static object?[]? Parse(ParameterInfo[] parameters, string[] words)
    {
        if (parameters.Length != words.Length) return null;
        try
        {
            return [.. parameters.Zip(words, static (parameter, word) =>
                TypeDescriptor.GetConverter(parameter.ParameterType).ConvertFromInvariantString(word))];
        }
        catch (Exception e) when (e is ArgumentException or FormatException)
        {
            return null;
        }
    }

    private static string Help(MethodInfo method) =>
        $"{method.Name}{string.Concat(method.GetParameters().Select(static parameter => $" <{parameter.Name}>"))}: "
        + method.GetCustomAttribute<ConsoleMethodAttribute>()!.help;
}
