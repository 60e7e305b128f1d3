namespace Lantern.Engine;

/// <summary>Chance that is the same at the same place, from 0 to 1: for pictures that are computed.</summary>
public static class Speckle
{
    public static float Grain(int x, int y)
    {
        var n = (uint)(x * 374761393 + y * 668265263);
        n = (n ^ n >> 13) * 1274126177;
        return ((n ^ n >> 16) & 0xFFFF) / 65535f;
    }

    /// <summary>Soft hills, about one a unit.</summary>
    public static float Noise(float x, float y)
    {
        int left = (int)MathF.Floor(x), low = (int)MathF.Floor(y);
        float u = Soft(x - left), v = Soft(y - low);
        var below = float.Lerp(Grain(left, low), Grain(left + 1, low), u);
        var above = float.Lerp(Grain(left, low + 1), Grain(left + 1, low + 1), u);
        return float.Lerp(below, above, v);

        static float Soft(float share) => share * share * (3 - 2 * share);
    }
}
