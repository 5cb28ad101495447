namespace Zanpari.Content;

/// <summary>A small hall. Walls at eight distances throw back what reaches them, each a little of it to all others.</summary>
public static class Room
{
    private static readonly int[] Distances = [887, 1109, 1373, 1621, 1877, 2141, 2389, 2677];

    /// <summary>Adds the hall's reverb to two channels that go round. The first round only fills the hall.</summary>
    public static void Add(float[][] channels, float share, float seconds = 1.6f)
    {
        var dry = channels.Select(channel => new Wave(channel).Above(250).Samples).ToArray();
        var walls = Distances.Select(distance => new float[distance]).ToArray();
        var kept = Distances.Select(distance => MathF.Pow(0.001f, distance / (seconds * Wave.Rate))).ToArray();
        var dull = new float[walls.Length];
        for (var i = 0; i < dry[0].Length * 2; i++)
        {
            var at = i % dry[0].Length;
            var sum = 0f;
            for (var w = 0; w < walls.Length; w++) sum += dull[w] += 0.55f * (walls[w][i % walls[w].Length] - dull[w]);
            for (var w = 0; w < walls.Length; w++)
            {
                walls[w][i % walls[w].Length] = dry[w % 2][at] + kept[w] * (dull[w] - sum * 2 / walls.Length);
                if (i >= dry[0].Length) channels[w % 2][at] += dull[w] * share * (w % 4 < 2 ? 0.6f : -0.6f);
            }
        }
    }
}
