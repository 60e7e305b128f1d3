namespace Lantern.Forge;

/// <summary>The hall in which everything is played: eight echoes that feed each other and grow duller with every round.</summary>
public static class Room
{
    private static readonly int[] Delays = [1423, 1669, 1933, 2237, 2539, 2851, 3163, 3499];

    /// <param name="size">1 is a large hall, 0.4 a chamber.</param>
    /// <param name="wet">How much of the echo is added.</param>
    /// <param name="ring">Seconds until it has died away.</param>
    public static Track Play(Track dry, float size, float wet, float ring)
    {
        var result = new Track(dry.Length, dry.Circle);
        var lines = Delays.Select(delay => new float[(int)(delay * size) + 1]).ToArray();
        var dull = new float[lines.Length];
        var places = new int[lines.Length];
        var decays = lines.Select(line => MathF.Pow(0.001f, line.Length / (ring * Track.Rate))).ToArray();
        // What loops is played twice: the second round begins with the echo of the first.
        for (var round = dry.Circle ? 0 : 1; round < 2; round++)
        {
            for (var i = 0; i < dry.Length; i++)
            {
                float sum = 0, left = 0, right = 0;
                for (var k = 0; k < lines.Length; k++)
                {
                    var echo = lines[k][places[k]];
                    dull[k] += (echo - dull[k]) * 0.62f;
                    sum += dull[k];
                    if (k % 2 == 0) left += dull[k] * (k % 4 == 0 ? 1 : -1);
                    else right += dull[k] * (k % 4 == 1 ? 1 : -1);
                }
                for (var k = 0; k < lines.Length; k++)
                {
                    var fed = (k % 2 == 0 ? dry.Left[i] : dry.Right[i]) * 0.5f;
                    lines[k][places[k]] = fed + (dull[k] - sum * 2 / lines.Length) * decays[k];
                    if (++places[k] == lines[k].Length) places[k] = 0;
                }
                if (round == 0) continue;
                result.Left[i] = dry.Left[i] + left * wet;
                result.Right[i] = dry.Right[i] + right * wet;
            }
        }
        return result;
    }
}
