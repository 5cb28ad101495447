/*
 * Checks a list that exposes its backing array, so the tests look at the slots past `size` as well
 * as at the items.
 */
using Xunit;

namespace Zanpari.Framework.Tests;

public sealed class BetterListTests
{
    private static BetterList<T> List<T>(params T[] items)
    {
        var list = new BetterList<T>();
        foreach (var item in items) list.Add(item);
        return list;
    }

    [Fact]
    public void The_array_grows_and_is_kept()
    {
        // One item more than 32 doubles the array to 64.
        var list = List(Enumerable.Range(0, 33).ToArray());
        Assert.Equal((64, 33, 32), (list.buffer!.Length, list.size, list[32]));
        // Resets the size but keeps an array that is large enough; a larger request gets exactly
        // the length asked for.
        list.CleanPreWrite(10);
        Assert.Equal((64, 0), (list.buffer.Length, list.size));
        list.CleanPreWrite(100);
        Assert.Equal(100, list.buffer.Length);
        Assert.Null(list.ToArray());
        Assert.Equal(0, list.Pop());
    }

    [Fact]
    public void Items_come_and_go_without_leaving_anything_behind()
    {
        var list = List("a", "b", "c", "d", "e");
        list.Insert(1, "x");
        Assert.Equal(["a", "x", "b", "c", "d", "e"], list.buffer![..list.size]);
        Assert.True(list.SetItemNull("x") && list.SetItemNull("d"));
        list.ClearNullItem();
        // Closing the gaps also empties the two slots left over at the end, so the array holds on
        // to no removed item.
        Assert.Equal(["a", "b", "c", "e", null, null], list.buffer[..6]);
        Assert.True(list.Remove("b"));
        Assert.False(list.Remove("b"));
        // A count past the end is cut to what is there.
        list.RemoveAt(1, 10);
        Assert.Equal(["a"], list.ToArray()!);
    }

    [Fact]
    public void Sorting_keeps_equals_in_order_and_tells_whether_it_moved_any()
    {
        var list = List("bb", "a", "cc", "d", "eee");
        // Equal lengths keep their order: "bb" stays before "cc", and "a" before "d".
        Assert.True(list.Sort(static (left, right, sign) => sign * left.Length.CompareTo(right.Length), 1));
        Assert.Equal(["a", "d", "bb", "cc", "eee"], list.buffer![..list.size]);
        Assert.False(list.Sort((left, right) => left.Length.CompareTo(right.Length)));
    }
}
