/*
 * Stores a binary tree in a list, with the root at index 0 and the children of i at 2i + 1 and 2i
 * + 2. No element is greater than its parent: Add restores this upwards from the end, Pop
 * downwards from the root.
 */
namespace Zanpari.Framework;

/// <summary>A heap whose top is always a greatest element.</summary>
public sealed class MaxHeap<T> where T : IComparable<T>
{
    private readonly List<T> _array = [];

    /// <summary>The greatest element, the default when the heap is empty.</summary>
    public T? Max() => _array.Count > 0 ? _array[0] : default;

    public void Add(T value)
    {
        // Adding 9 to [8, 5, 7] puts it at index 3, then swaps it with 5 and with 8, which gives
        // [9, 8, 7, 5].
        _array.Add(value);
        for (var i = _array.Count - 1; i > 0 && _array[i].CompareTo(_array[_CalcParrent(i)]) > 0; i = _CalcParrent(i))
            _Exchange(_array, i, _CalcParrent(i));
    }

    public void Pop()
    {
        if (_array.Count == 0) return;
        _Exchange(_array, 0, _array.Count - 1);
        _array.RemoveAt(_array.Count - 1);
        _Heapify(_array, 0);
    }

    private static void _Heapify(List<T> array, int i)
    {
        while (true)
        {
            var left = _CalcLeft(i);
            var right = _CalcRight(i);
            var largest = i;
            if (left < array.Count && array[left].CompareTo(array[largest]) > 0) largest = left;
            // The greater child must rise, as the lesser one would end up above a greater sibling.
            if (right < array.Count && array[right].CompareTo(array[largest]) > 0) largest = right;
            if (largest == i) return;
            _Exchange(array, largest, i);
            i = largest;
        }
    }

    private static void _Exchange(List<T> array, int x, int y) => (array[x], array[y]) = (array[y], array[x]);
    private static int _CalcParrent(int i) => (i - 1) / 2;
    private static int _CalcLeft(int i) => 2 * i + 1;
    private static int _CalcRight(int i) => 2 * i + 2;
}
