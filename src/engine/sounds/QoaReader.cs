/*
 * Turns the bytes of a clip into samples, one frame at a time. The constructor walks all frame
 * headers once, to refuse a damaged file and to size one buffer for the longest frame. Read hands
 * out that buffer and has DecodeFrame refill it when it is used up. Position and buffer belong to
 * the reader, so two readers can play one clip independently.
 */
using System.Buffers.Binary;

namespace Zanpari.Engine;

/// <summary>
/// Decodes a sound of the content (QOA) piece by piece, and begins anew after its end. Twenty samples share a scale, and each is stored as
/// what it differs from a prediction, which learns from every sample.
/// </summary>
public sealed class QoaReader
{
    private const int FileHeader = 8, FrameHeader = 8, ChannelState = 16, SliceSize = 8, SliceLength = 20;

    private static readonly int[] Corrections = MakeCorrections();

    private readonly byte[] _file;
    private readonly short[] _frame;
    /// <summary>
    /// The first is a byte offset in the file, the others count samples in the buffer. Both start
    /// at 0, so the first Read decodes.
    /// </summary>
    private int _place = FileHeader, _next, _end;

    /// <exception cref="AssetException">The file is damaged.</exception>
    public QoaReader(AudioClip clip)
    {
        _file = clip.File;
        var longest = 0;
        var place = FileHeader;
        for (; place + FrameHeader <= _file.Length; place += FrameSize(place))
        {
            Channels = _file[place];
            longest = Math.Max(longest, FrameLength(place));
            Length += FrameLength(place);
            var slices = (FrameLength(place) + SliceLength - 1) / SliceLength;
            // Two channels of 5120 samples have 256 slices each: 8 + 2 * (16 + 256 * 8) = 4136
            // bytes. A mismatch leaves the place short of the file's end, which the next check
            // refuses.
            if (FrameSize(place) != FrameHeader + Channels * (ChannelState + slices * SliceSize) || Channels != _file[FileHeader]) break;
        }
        if (place != _file.Length || Length * Channels == 0) throw new AssetException($"The sound '{clip.Name}' is damaged.");
        Rate = (int)(Big32(FileHeader) & 0xffffff);
        _frame = new short[longest * Channels];
    }

    public int Channels { get; }
    public int Rate { get; }

    /// <summary>Samples of each channel.</summary>
    public int Length { get; }

    /// <summary>Fills all of it with the samples that come next, those of the channels in turn.</summary>
    public void Read(Span<short> samples)
    {
        while (samples.Length > 0)
        {
            // A frame without samples just leads to the next one; the constructor made sure that
            // some frame has samples.
            if (_next == _end) DecodeFrame();
            var count = Math.Min(samples.Length, _end - _next);
            _frame.AsSpan(_next, count).CopyTo(samples);
            samples = samples[count..];
            _next += count;
        }
    }

    private void DecodeFrame()
    {
        if (_place == _file.Length) _place = FileHeader;
        var length = FrameLength(_place);
        var slices = _place + FrameHeader + Channels * ChannelState;
        for (var channel = 0; channel < Channels; channel++)
        {
            // Each frame brings its last four samples, oldest first, and their weights, so
            // starting over needs nothing from the frame before.
            var state = _place + FrameHeader + channel * ChannelState;
            var (a, b, c, d) = (Big16(state), Big16(state + 2), Big16(state + 4), Big16(state + 6));
            var (wa, wb, wc, wd) = (Big16(state + 8), Big16(state + 10), Big16(state + 12), Big16(state + 14));
            for (var i = 0; i < length; i += SliceLength)
            {
                // Slices of the channels alternate: with two, sample 40 of channel 1 lies in slice
                // 2 * 2 + 1 = 5.
                var slice = BinaryPrimitives.ReadUInt64BigEndian(_file.AsSpan(slices + (i / SliceLength * Channels + channel) * SliceSize));
                var scale = (int)(slice >> 60) * 8;
                for (var k = i; k < Math.Min(i + SliceLength, length); k++)
                {
                    // Drops the scale first, then each used correction, so the next three bits are
                    // always on top.
                    slice <<= k == i ? 4 : 3;
                    var correction = Corrections[scale + (int)(slice >> 61)];
                    var sample = Math.Clamp((a * wa + b * wb + c * wc + d * wd >> 13) + correction, short.MinValue, short.MaxValue);
                    var change = correction >> 4;
                    // The weights learn from the samples that made the prediction, so this must
                    // come before those move up.
                    wa += a < 0 ? -change : change;
                    wb += b < 0 ? -change : change;
                    wc += c < 0 ? -change : change;
                    wd += d < 0 ? -change : change;
                    (a, b, c, d) = (b, c, d, sample);
                    _frame[k * Channels + channel] = (short)sample;
                }
            }
        }
        _place += FrameSize(_place);
        _next = 0;
        _end = length * Channels;
    }

    private int FrameLength(int place) => (int)(Big32(place + 4) >> 16);
    private int FrameSize(int place) => (int)(Big32(place + 4) & 0xffff);
    private uint Big32(int place) => BinaryPrimitives.ReadUInt32BigEndian(_file.AsSpan(place));
    private int Big16(int place) => BinaryPrimitives.ReadInt16BigEndian(_file.AsSpan(place));

    private static int[] MakeCorrections()
    {
        double[] steps = [0.75, -0.75, 2.5, -2.5, 4.5, -4.5, 7, -7];
        // Rows of eight, one for each scale, in the order of the stored codes. The first is 1, -1,
        // 3, -3, 5, -5, 7, -7; rounding halves to even would turn 2.5 into 2.
        return
        [
            .. from scale in Enumerable.Range(1, 16)
               from step in steps
               select (int)Math.Round(Math.Round(Math.Pow(scale, 2.75)) * step, MidpointRounding.AwayFromZero),
        ];
    }
}
