/*
 * Wraps protobuf-net so that messages go to and from arrays and streams, with the type given at
 * compile time or at run time. ProtoObject builds on it: Clone writes the object to bytes and
 * reads them back as its own runtime class.
 */
using System.Buffers;
using ProtoBuf;

namespace Zanpari.Framework;

/// <summary>Protocol messages to bytes and back.</summary>
public static class ProtobufHelper
{
    public static object FromBytes(Type type, byte[] bytes) => FromBytes(type, bytes, 0, bytes.Length);
    public static object FromBytes(Type type, byte[] bytes, int index, int count) =>
        Serializer.NonGeneric.Deserialize(type, bytes.AsSpan(index, count));

    public static T FromBytes<T>(byte[] bytes) => FromBytes<T>(bytes, 0, bytes.Length);
    public static T FromBytes<T>(byte[] bytes, int index, int count) => Serializer.Deserialize<T>(bytes.AsSpan(index, count));

    /// <summary>
    /// Reads from the stream's current position, so after ToStream on the same stream the caller
    /// must first set it back.
    /// </summary>
    public static object FromStream(Type type, MemoryStream stream) => Serializer.NonGeneric.Deserialize(type, stream);
    public static T FromSteam<T>(MemoryStream stream) => Serializer.Deserialize<T>(stream);

    public static byte[] ToBytes<T>(T message)
    {
        var bytes = new ArrayBufferWriter<byte>();
        Serializer.Serialize(bytes, message);
        return bytes.WrittenSpan.ToArray();
    }

    public static void ToStream<T>(T message, MemoryStream stream) => Serializer.Serialize(stream, message);
}

/// <summary>The base of framework objects that travel as protocol messages.</summary>
public abstract class ProtoObject : Object
{
    /// <summary>A copy of everything that the message carries.</summary>
    public object Clone() => ProtobufHelper.FromBytes(GetType(), ProtobufHelper.ToBytes<object>(this));
}
