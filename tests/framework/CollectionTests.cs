/*
 * Checks the framework's keyed collections, the pool of scratch lists and the heap, above all at
 * their edges: the last value of a key, missing keys, double disposal and empty reads.
 */
using Xunit;

namespace Zanpari.Framework.Tests;

public sealed class CollectionTests : World
{
    [Fact]
    public void A_key_goes_with_its_last_value()
    {
        var lists = new DicList<int, string> { { 1, "a" }, { 1, "b" }, { 1, "a" } };
        // Takes the first of the two equal values, so "b" moves to the front.
        Assert.True(lists.Remove(1, "a"));
        Assert.Equal(["b", "a"], lists[1]!);
        Assert.Equal("b", lists.GetOne(1));
        // Removing the last value drops the key too, after which reads give null or an empty
        // result instead of throwing.
        Assert.True(lists.Remove(1, "a") && lists.Remove(1, "b"));
        Assert.False(lists.Remove(1, "a"));
        Assert.Null(lists[1]);
        Assert.Null(lists.GetOne(1));
        Assert.Empty(lists.GetAll(1));

        var maps = new DicDic<string, int, int> { { "a", 1, 10 }, { "a", 2, 20 } };
        Assert.Throws<ArgumentException>(() => maps.Add("a", 1, 11));
        Assert.True(maps.ContainValue("a", 1, 20));
        Assert.True(maps.Remove("a", 1, out var value) && maps.Remove("a", 2));
        Assert.Equal(10, value);
        Assert.False(maps.TryGetDic("a", out _));
        Assert.False(maps.TryGetValue("a", 1, out _));

        var sorted = new SortedDicList<int, string> { { 30, "c" }, { 10, "a" }, { 20, "b" }, { 10, "z" } };
        // Keys come sorted, while the values of one key keep the order in which they were added.
        Assert.Equal([10, 20, 30], sorted.Keys);
        Assert.Equal(["a", "z"], sorted[10]);
        Assert.Empty(sorted[11]);
        // Reading the missing key above did not add it.
        Assert.False(sorted.ContainsKey(11));
    }

    [Fact]
    public void Emptied_sets_serve_the_next_keys()
    {
        var sets = new DicSet<int, string>();
        sets.Add(1, "a");
        var set = sets[1];
        Assert.True(sets.Remove(1, "a"));
        Assert.False(sets.ContainsKey(1));
        sets.Add(2, "b");
        // The emptied set is recycled for the next key, so a reference kept from key 1 now shows
        // the values of key 2.
        Assert.Same(set, sets[2]);
        Assert.Empty(sets[3]);
        Assert.True(sets.ContainsKey(3));
        Assert.Equal(1, sets.Count);
    }

    [Fact]
    public void A_scratch_list_is_handed_out_to_one_holder_at_a_time()
    {
        var first = ListComponent<int>.Create();
        var second = ListComponent<int>.Create();
        first.Add(5);
        first.Dispose();
        // Disposing twice must put the list back once; otherwise the third Create below would hand
        // `first` to a second holder.
        first.Dispose();
        second.Dispose();
        // Lists come back in the order of their return, emptied of the 5 added before.
        Assert.Same(first, ListComponent<int>.Create());
        Assert.Empty(first.List);
        Assert.Same(second, ListComponent<int>.Create());
        Assert.NotSame(first, ListComponent<int>.Create());
    }

    [Fact]
    public void A_heap_gives_its_values_from_the_greatest_down()
    {
        var heap = new MaxHeap<int>();
        int[] values = [5, 1, 9, 5, 7, 3, 9, 0, 8];
        // The values include duplicates, 5 and 9, each of which must come out twice.
        foreach (var value in values) heap.Add(value);
        foreach (var value in values.OrderDescending())
        {
            Assert.Equal(value, heap.Max());
            heap.Pop();
        }
        // Popping an empty heap does nothing, and its greatest value is then the type's default.
        heap.Pop();
        Assert.Equal(0, heap.Max());
    }
}
