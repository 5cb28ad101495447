using System.Buffers.Binary;
using Zanpari.Content;

namespace Zanpari.Builder;

/// <summary>
/// Writes sound as QOA: a fifth of the size of plain samples, decoded in no time, and a loop keeps its exact length.
/// Twenty samples share a scale; each is stored as a 3-bit residual to the value predicted from the samples before it.
/// </summary>
public static class Qoa
{
    private const int Rate = 2 * Wave.Rate;
    private const int SliceLength = 20, SlicesPerFrame = 256, FrameLength = SliceLength * SlicesPerFrame;

    private static readonly int[] Scales = Enumerable.Range(1, 16).Select(step => (int)Math.Round(Math.Pow(step, 2.75))).ToArray();
    private static readonly double[] Steps = [0.75, -0.75, 2.5, -2.5, 4.5, -4.5, 7, -7];
    private static readonly int[,] Corrections = MakeCorrections();

    /// <summary>How much the nearest samples on either side, the next ones and so on have of what lies between them: a sinc that fades out.</summary>
    private static readonly float[] Between = [.. Enumerable.Range(0, 32).Select(static k =>
        MathF.Sin(MathF.PI * (k + 0.5f)) / (MathF.PI * (k + 0.5f)) * (0.5f + 0.5f * MathF.Cos(MathF.PI * (k + 0.5f) / 32)))];

    public static byte[] Write(params Wave[] channels)
    {
        var samples = channels.Select(static channel => Refine(channel.Samples).Select(ToWhole).ToArray()).ToArray();
        var length = samples[0].Length;
        var predictors = channels.Select(_ => new Predictor()).ToArray();
        var scales = new int[channels.Length];

        using var file = new MemoryStream();
        file.Write("qoaf"u8);
        Put(file, (ulong)length, 4);
        for (var start = 0; start < length; start += FrameLength)
        {
            var count = Math.Min(FrameLength, length - start);
            var slices = (count + SliceLength - 1) / SliceLength;
            Put(file, (ulong)channels.Length, 1);
            Put(file, Rate, 3);
            Put(file, (ulong)count, 2);
            Put(file, (ulong)(8 + channels.Length * (16 + slices * 8)), 2);
            for (var c = 0; c < channels.Length; c++) predictors[c].Write(file);
            for (var at = start; at < start + count; at += SliceLength)
                for (var c = 0; c < channels.Length; c++)
                    Put(file, WriteSlice(samples[c].AsSpan(at, Math.Min(SliceLength, length - at)), ref predictors[c], ref scales[c]), 8);
        }
        return file.ToArray();
    }

    /// <summary>
    /// Puts another sample between each two, where their tones pass. What runs so smoothly is predicted better: the hiss that storing adds
    /// gets 12 dB softer. The sound goes round, as tunes do; the others are silent at both ends.
    /// </summary>
    private static float[] Refine(float[] samples)
    {
        var length = samples.Length;
        var fine = new float[2 * length];
        for (var i = 0; i < length; i++)
        {
            var between = 0f;
            for (var k = 0; k < Between.Length; k++)
                between += Between[k] * (samples[((i - k) % length + length) % length] + samples[(i + 1 + k) % length]);
            fine[2 * i] = samples[i];
            fine[2 * i + 1] = between;
        }
        return fine;
    }

    /// <summary>Tries every scale and keeps the one that comes nearest.</summary>
    private static ulong WriteSlice(ReadOnlySpan<int> samples, ref Predictor predictor, ref int lastScale)
    {
        var best = 0UL;
        var least = long.MaxValue;
        var after = predictor;
        var chosen = lastScale;
        for (var i = 0; i < Scales.Length; i++)
        {
            var scale = (lastScale + i) % Scales.Length;
            var slice = (ulong)scale;
            var error = 0L;
            var trial = predictor;
            foreach (var sample in samples)
            {
                var expected = trial.Expect();
                var correction = Nearest(scale, sample - expected);
                var heard = Math.Clamp(expected + Corrections[scale, correction], short.MinValue, short.MaxValue);
                error += (long)(sample - heard) * (sample - heard);
                if (error >= least) break;
                trial.Learn(heard, Corrections[scale, correction]);
                slice = slice << 3 | (uint)correction;
            }
            if (error < least)
            {
                best = slice;
                least = error;
                after = trial;
                chosen = scale;
            }
        }
        predictor = after;
        lastScale = chosen;
        return best << 3 * (SliceLength - samples.Length);
    }

    /// <summary>The steps meet halfway, at 1.625, 3.5 and 5.75 scales.</summary>
    private static int Nearest(int scale, int difference)
    {
        var eighths = Math.Abs(difference) * 8 / Scales[scale];
        var step = eighths switch
        {
            < 13 => 0,
            < 28 => 2,
            < 46 => 4,
            _ => 6,
        };
        return difference < 0 ? step + 1 : step;
    }

    private static int ToWhole(float sample) => (int)MathF.Round(Math.Clamp(sample, -1, 1) * short.MaxValue);

    private static int[,] MakeCorrections()
    {
        var corrections = new int[Scales.Length, Steps.Length];
        for (var scale = 0; scale < Scales.Length; scale++)
            for (var step = 0; step < Steps.Length; step++)
                corrections[scale, step] = (int)Math.Round(Scales[scale] * Steps[step], MidpointRounding.AwayFromZero);
        return corrections;
    }

    private static void Put(Stream file, ulong value, int bytes)
    {
        Span<byte> all = stackalloc byte[8];
        BinaryPrimitives.WriteUInt64BigEndian(all, value);
        file.Write(all[^bytes..]);
    }

    /// <summary>Expects the next sample from the last four, and learns from each how much they weigh.</summary>
    private struct Predictor()
    {
        private (int A, int B, int C, int D) _last = default, _weights = (0, 0, -(1 << 13), 1 << 14);

        public readonly int Expect() =>
            (_last.A * _weights.A + _last.B * _weights.B + _last.C * _weights.C + _last.D * _weights.D) >> 13;

        public void Learn(int sample, int correction)
        {
            var change = correction >> 4;
            _weights.A += _last.A < 0 ? -change : change;
            _weights.B += _last.B < 0 ? -change : change;
            _weights.C += _last.C < 0 ? -change : change;
            _weights.D += _last.D < 0 ? -change : change;
            _last = (_last.B, _last.C, _last.D, sample);
        }

        public void Write(Stream file)
        {
            // The file has 16 bits a weight. What has outgrown them starts anew, for the listener too.
            if (new[] { _weights.A, _weights.B, _weights.C, _weights.D }.Any(weight => weight != (short)weight)) this = new Predictor();
            foreach (var (a, b, c, d) in new[] { _last, _weights })
                Put(file, (ulong)(ushort)a << 48 | (ulong)(ushort)b << 32 | (ulong)(ushort)c << 16 | (ushort)d, 8);
        }
    }
}
