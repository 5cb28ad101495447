namespace Zanpari.Model;

/// <summary>A protocol message. Texts and lists that are absent on the wire read as empty; absent nested messages read as null.</summary>
public interface IMessage;

/// <summary>A message that carries the server's change index.</summary>
public interface IMessageWithIndex : IMessage
{
    long index { get; set; }
}

internal static class WireEnum
{
    /// <summary>Fails the decoding of a message whose enumeration field holds a value that this client doesn't know.</summary>
    public static T Listed<T>(this T value) where T : struct, Enum =>
        Enum.IsDefined(value) ? value : throw new InvalidDataException($"{value} is not a {typeof(T).Name}");
}
