namespace Zanpari.Model;

/// <summary>
/// A battle's only source of chance, the Mersenne Twister MT19937. Every draw takes exactly one output, whatever its bounds. A draw's
/// reason tells the reader what it is for and changes nothing.
/// </summary>
public sealed class FixedRandom
{
    private const int N = 624;
    private const int M = 397;
    private const uint MATRIX_A = 0x9908B0DF;
    private const uint UPPER_MASK = 0x80000000;
    private const uint LOWER_MASK = 0x7FFFFFFF;
    private const int MAX_RAND_INT = int.MaxValue;

    private readonly uint[] mt = new uint[N];
    private int mti;

    public FixedRandom(uint seed) => SetSeed(seed);

    public delegate int GetWeight(int index);

    /// <summary>The outputs taken since the seeding. Two clients that differ in it have split.</summary>
    public long draws { get; private set; }

    public static int MaxRandomInt => MAX_RAND_INT;

    public void SetSeed(uint seed) => init_genrand(seed);
    public void Initialize(int seed) => init_genrand((uint)seed);
    public void Initialize(int[] init) => init_by_array(Array.ConvertAll(init, word => (uint)word), init.Length);

#pragma warning disable RS0030
    /// <summary>Seeds from the clock, so never for a battle.</summary>
    public void Initialize() => Initialize(DateTime.Now.Millisecond);
#pragma warning restore RS0030

    public void init_genrand(uint seed)
    {
        mt[0] = seed;
        for (var i = 1; i < N; i++) mt[i] = 1812433253 * (mt[i - 1] ^ (mt[i - 1] >> 30)) + (uint)i;
        mti = N;
        draws = 0;
    }

    public void init_by_array(uint[] key, int length)
    {
        init_genrand(19650218);
        var i = 1;
        for (var k = 0; k < Math.Max(N, length); k++) Mix(1664525, key[k % length] + (uint)(k % length));
        for (var k = 1; k < N; k++) Mix(1566083941, (uint)-i);
        mt[0] = UPPER_MASK;

        void Mix(uint factor, uint addend)
        {
            mt[i] = (mt[i] ^ (mt[i - 1] ^ (mt[i - 1] >> 30)) * factor) + addend;
            if (++i == N)
            {
                mt[0] = mt[N - 1];
                i = 1;
            }
        }
    }

    public uint genrand_int32()
    {
        if (mti >= N) Twist();
        draws++;
        var y = mt[mti++];
        y ^= y >> 11;
        y ^= (y << 7) & 0x9D2C5680;
        y ^= (y << 15) & 0xEFC60000;
        return y ^ (y >> 18);
    }

    public int genrand_int31() => (int)(genrand_int32() >> 1);

    // From 0 to 1: with both ends, with 0 only, with neither, and with 0 only in 53 bits, which takes two outputs.
    public double genrand_real1() => genrand_int32() * (1.0 / uint.MaxValue);
    public double genrand_real2() => genrand_int32() / 4294967296.0;
    public double genrand_real3() => (genrand_int32() + 0.5) / 4294967296.0;
    public double genrand_res53() => ((genrand_int32() >> 5) * 67108864.0 + (genrand_int32() >> 6)) / (1L << 53);

    public double NextDouble(bool include_one = false) => include_one ? genrand_real1() : genrand_real2();
    public float NextFloat(bool include_one = false) => (float)NextDouble(include_one);
    public double NextDoublePositive() => genrand_real3();
    public float NextFloatPositive() => (float)genrand_real3();
    public double Next53BitRes() => genrand_res53();

    /// <summary>31 bits.</summary>
    public int Next() => genrand_int31();
    public int CallNext() => Next();

    public int Next(int maxValue, string reason) => Next(0, maxValue, reason);

    /// <summary>From the smaller bound to just below the larger. Equal bounds set no upper limit.</summary>
    public int Next(int minValue, int maxValue, string reason)
    {
        var low = Math.Min(minValue, maxValue);
        var range = Math.Max(minValue, maxValue) - low;
        return low + (range == 0 ? Next() : Next() % range);
    }

    public int Range(int minValue, int maxValue, string reason) => Next(minValue, maxValue, reason);

    /// <summary>An index, or -1. The first entry has one chance more than its weight, the last one less.</summary>
    public int RandomByWeight(int count, GetWeight getter, string reason)
    {
        Span<int> weights = stackalloc int[Math.Max(count, 0)];
        for (var i = 0; i < count; i++) weights[i] = getter(i);
        return RandomByWeight(weights, reason);
    }

    /// <inheritdoc cref="RandomByWeight(int, GetWeight, string)"/>
    public int RandomByWeight(ReadOnlySpan<int> weights, string reason)
    {
        var sum = 0;
        foreach (var weight in weights) sum += weight;
        var draw = Next(sum, reason);
        for (int i = 0, total = 0; i < weights.Length; i++)
            if (draw <= (total += weights[i])) return i;
        return -1;
    }

    /// <summary>Takes one draw less than the list has entries.</summary>
    public void FixedShuffle<T>(IList<T> list, string reason)
    {
        for (var n = list.Count; n > 1;)
        {
            var j = Next(0, n--, reason);
            (list[j], list[n]) = (list[n], list[j]);
        }
    }

    private void Twist()
    {
        for (var k = 0; k < N; k++)
        {
            var y = (mt[k] & UPPER_MASK) | (mt[(k + 1) % N] & LOWER_MASK);
            mt[k] = mt[(k + M) % N] ^ (y >> 1) ^ ((y & 1) * MATRIX_A);
        }
        mti = 0;
    }
}
