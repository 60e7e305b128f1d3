namespace Lantern.Engine;

/// <summary>A point of a curve and how steeply the curve comes and goes there.</summary>
public struct CurveKey
{
    public float Time;
    public float Value;
    public float In;
    public float Out;
}

/// <summary>A smooth line through a few points; before the first and after the last one it stays level.</summary>
[Serializable]
public sealed class Curve
{
    public CurveKey[] Keys = [];

    public static readonly Curve Straight = Of((0, 0), (1, 1));

    /// <summary>Straight from point to point.</summary>
    public static Curve Of(params (float Time, float Value)[] points)
    {
        var keys = new CurveKey[points.Length];
        for (var i = 0; i < keys.Length; i++)
        {
            keys[i] = new CurveKey { Time = points[i].Time, Value = points[i].Value };
            if (i == 0) continue;
            keys[i].In = keys[i - 1].Out = (points[i].Value - points[i - 1].Value) / (points[i].Time - points[i - 1].Time);
        }
        return new Curve { Keys = keys };
    }

    public float Evaluate(float time)
    {
        if (Keys.Length == 0) return 0;
        if (time <= Keys[0].Time) return Keys[0].Value;
        for (var i = 1; i < Keys.Length; i++)
        {
            ref readonly var to = ref Keys[i];
            if (time > to.Time) continue;
            ref readonly var from = ref Keys[i - 1];
            var span = to.Time - from.Time;
            float t = (time - from.Time) / span, t2 = t * t, t3 = t2 * t;
            return (2 * t3 - 3 * t2 + 1) * from.Value + (t3 - 2 * t2 + t) * span * from.Out
                + (3 * t2 - 2 * t3) * to.Value + (t3 - t2) * span * to.In;
        }
        return Keys[^1].Value;
    }
}

/// <summary>A number that may differ from particle to particle, and change in the course of its life.</summary>
public struct MinMaxCurve
{
    /// <summary>Counts for curves only.</summary>
    public float CurveMultiplier;
    public float ConstantMin;
    public float ConstantMax;
    public Curve? CurveMin;
    public Curve? CurveMax;

    public static implicit operator MinMaxCurve(float value) => Between(value, value);

    public static MinMaxCurve Between(float min, float max) => new() { CurveMultiplier = 1, ConstantMin = min, ConstantMax = max };

    public static MinMaxCurve Along(Curve curve, float multiplier = 1) =>
        new() { CurveMultiplier = multiplier, CurveMin = curve, CurveMax = curve };

    /// <summary>Nothing at all: the module that it belongs to is off.</summary>
    public readonly bool IsZero => CurveMax is null && ConstantMin == 0 && ConstantMax == 0;

    /// <param name="age">From 0 to 1.</param>
    /// <param name="chance">The particle's own place between least and most.</param>
    public readonly float At(float age, float chance)
    {
        if (CurveMax is null) return ConstantMin + (ConstantMax - ConstantMin) * chance;
        var most = CurveMax.Evaluate(age);
        var least = CurveMin is null || ReferenceEquals(CurveMin, CurveMax) ? most : CurveMin.Evaluate(age);
        return (least + (most - least) * chance) * CurveMultiplier;
    }

    public readonly MinMaxCurve Scaled(float scale) => this with
    {
        CurveMultiplier = CurveMultiplier * scale,
        ConstantMin = ConstantMin * scale,
        ConstantMax = ConstantMax * scale,
    };
}

/// <summary>Colours in the course of a life; white where nothing is said.</summary>
public struct ColourPoint
{
    public float Age;
    public Colour Colour;
}
