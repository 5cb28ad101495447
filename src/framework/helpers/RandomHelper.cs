using System.Runtime.InteropServices;

namespace Zanpari.Framework;

/// <summary>Chance that nobody has to repeat. Battles have a generator of their own.</summary>
public static class RandomHelper
{
    private static Random random = new();

    /// <summary>Makes a run repeatable.</summary>
    public static void Seed(int seed) => random = new Random(seed);

    /// <summary>From <paramref name="lower"/> up to, but not including, <paramref name="upper"/>.</summary>
    public static int RandomNumber(int lower, int upper) => random.Next(lower, upper);

    public static int RandInt32() => random.Next();
    public static uint RandUInt32() => (uint)random.Next();

    public static long RandInt64()
    {
        long value = 0;
        random.NextBytes(MemoryMarshal.AsBytes(new Span<long>(ref value)));
        return value;
    }

    public static ulong RandUInt64() => (ulong)RandInt64();

    public static long NextLong(long min_value, long max_value)
    {
        if (max_value < min_value)
            throw new ArgumentException("minValue is great than maxValue", nameof(min_value));
        return random.NextInt64(min_value, max_value);
    }

    public static bool RandomBool() => random.Next(2) == 0;

    public static float RandFloat01() => RandomNumber(0, 1000000) / 1000000f;

    /// <summary>The index of an entry, each as likely as its weight; -1 when no entry has any.</summary>
    public static int RandomByWeight(int[] weights) => Pick(weights, Rand(weights.Sum()));

    public static int RandomByWeight(List<int> weights) => RandomByWeight(weights, 0);

    /// <summary>Draws against at least the given total: what the weights lack of it is the chance for -1.</summary>
    public static int RandomByWeight(List<int> weights, int weight_random_min_value) => weights.Count switch
    {
        0 => -1,
        1 => 0,
        _ => Pick(CollectionsMarshal.AsSpan(weights), Rand(Math.Max(weights.Sum(), weight_random_min_value))),
    };

    public static int RandomByWeight(List<long> weights)
    {
        if (weights.Count < 2) return weights.Count - 1;
        var left = NextLong(1, weights.Sum() + 1);
        for (var i = 0; i < weights.Count; i++)
        {
            left -= weights[i];
            if (left <= 0) return i;
        }
        return -1;
    }

    /// <summary>So many different numbers, in the order in which they were drawn.</summary>
    public static int[] GetRandoms(int sum, int min, int max) => [.. GetRandomList(sum, min, max)];

    public static List<int> GetRandomList(int sum, int min, int max)
    {
        if ((long)max - min < sum)
            throw new ArgumentException($"{sum} different numbers don't fit between {min} and {max}");
        var drawn = new HashSet<int>(sum);
        var numbers = new List<int>(sum);
        while (numbers.Count < sum)
        {
            var number = random.Next(min, max);
            if (drawn.Add(number)) numbers.Add(number);
        }
        return numbers;
    }

    public static T RandomArray<T>(T[] array) => array[RandomNumber(0, array.Length)];
    public static T RandomArray<T>(List<T> array) => array[RandomNumber(0, array.Count)];

    public static void Shuffle<T>(T[] array) => Shuffle((IList<T>)array);

    public static void Shuffle<T>(IList<T> list)
    {
        for (var n = list.Count; n > 1; n--)
        {
            var k = random.Next(n);
            (list[k], list[n - 1]) = (list[n - 1], list[k]);
        }
    }

    /// <summary>A quick shuffle that favours some orders.</summary>
    public static void BreakRank<T>(List<T> list)
    {
        if (list.Count < 2) return;
        for (var i = 0; i < list.Count; i++)
        {
            var j = random.Next(0, list.Count);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }

    /// <summary>Copies a run of neighbours, around the end if need be. The last element never starts it.</summary>
    public static bool GetRandListByCount<T>(List<T>? sourceList, List<T>? destList, int randCount)
    {
        if (sourceList == null || destList == null || randCount < 0) return false;

        destList.Clear();
        if (sourceList.Count <= randCount)
        {
            destList.AddRange(sourceList);
            return true;
        }
        if (randCount == 0) return true;

        var start = random.Next(0, sourceList.Count - 1);
        for (var i = 0; i < randCount; i++) destList.Add(sourceList[(start + i) % sourceList.Count]);
        return true;
    }

    private static int Rand(int n) => random.Next(1, n + 1);

    private static int Pick(ReadOnlySpan<int> weights, int left)
    {
        for (var i = 0; i < weights.Length; i++)
        {
            left -= weights[i];
            if (left <= 0) return i;
        }
        return -1;
    }
}
