/*
 * Tells MemoryPack to serialize a marked OrderedDictionary member with the library's formatter for
 * any dictionary type.
 */
using MemoryPack;
using MemoryPack.Formatters;

namespace Zanpari.Model;

/// <summary>The column is a map whose order counts.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class OrderedAttribute<TKey, TValue> : MemoryPackCustomFormatterAttribute<
    GenericDictionaryFormatter<OrderedDictionary<TKey, TValue>, TKey, TValue>, OrderedDictionary<TKey, TValue>?> where TKey : notnull where TValue : struct
{
    /// <summary>
    /// It adds entries in the order read, and OrderedDictionary keeps that order when enumerated.
    /// </summary>
    public override GenericDictionaryFormatter<OrderedDictionary<TKey, TValue>, TKey, TValue> GetFormatter() => new();
}
