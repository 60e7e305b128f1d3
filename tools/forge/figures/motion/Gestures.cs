namespace Lantern.Forge;

/// <summary>
/// Gestures that every weapon knows. The right hand leads; what the other one does is the business of the style.
/// All begin and end ready for the next blow, and none is longer than its effect.
/// </summary>
public static class Gestures
{
    private static Clip Make(FightStyle style, float length, float impact, params Key[] keys) =>
        new Clip("skill", length, false, [new(0, style.Guard), .. keys, new(length, style.Guard, Ease.Settle)]) { Impact = impact }
            .With(pose => pose == style.Guard ? pose : style.Hold(pose));

    /// <summary>Coils up, and goes forward with the whole body behind the point.</summary>
    public static Clip Thrust(FightStyle style) => Make(style, 0.8f, 0.32f,
        new(0.18f, style.Guard with
        {
            Hips = new(0, -0.16f, -0.12f), HipTurn = new(6, -42, 0), Back = new(8, -18, 0), Head = new(-6, 50, 0),
            HandL = new(5, -5, 0.9f), HandR = new(120, -28, 0.7f), BladeR = new(12, 4, 1), Elbows = new(0, 0.4f),
        }, Ease.Settle),
        new(0.32f, style.Guard with
        {
            Hips = new(0, -0.3f, 0.42f), HipTurn = new(14, 38, 0), Back = new(12, 16, 0), Head = new(-14, -44, 0),
            HandL = new(125, -12, 0.95f), HandR = new(2, 3, 1), BladeR = new(0, 2, 1),
            FootL = new(0.1f, 0, -0.42f), FootR = new(0.08f, 0, 0.78f), StepL = new(-18, 55, 20), StepR = new(0, 0, 4),
        }, Ease.Strike),
        new(0.5f, style.Guard with
        {
            Hips = new(0, -0.31f, 0.45f), HipTurn = new(15, 40, 0), Back = new(13, 18, 0), Head = new(-14, -46, 0),
            HandL = new(130, -16, 0.95f), HandR = new(2, 2, 1), BladeR = new(0, 1, 1),
            FootL = new(0.1f, 0, -0.42f), FootR = new(0.08f, 0, 0.78f), StepL = new(-22, 55, 20), StepR = new(0, 0, 4),
        }));

    /// <summary>One whole turn on the ball of the foot, the weapon stretched out.</summary>
    public static Clip Whirl(FightStyle style)
    {
        var open = style.Guard with
        {
            Hips = new(0, -0.12f, 0), HipTurn = new(4, 0, 0), Back = new(6, -10, 0), Head = new(0, 10, 0),
            HandL = new(100, -8, 0.95f), HandR = new(92, -8, 1), BladeR = new(95, -4, 1),
            FootL = new(0.12f, 0.02f, -0.06f), FootR = new(0.14f, 0.1f, 0.1f), StepL = new(-25, 10, 10), StepR = new(-30, 20, 20),
        };
        return Make(style, 1.0f, 0.36f,
            new(0.16f, style.Guard with
            {
                Hips = new(0, -0.2f, 0), HipTurn = new(6, -45, 0), Back = new(12, -40, 0), Head = new(-6, 50, 0),
                HandL = new(-10, -20, 0.7f), HandR = new(120, -22, 0.95f), BladeR = new(140, -8, 1), Whirl = -20,
            }, Ease.Settle),
            new(0.36f, open with { Whirl = 170 }, Ease.Strike), new(0.5f, open with { Whirl = 350, Hips = new(0, -0.08f, 0) }, Ease.Even),
            new(0.66f, open with { Whirl = 520 }, Ease.Even), new(0.82f, open with { Whirl = 690, Hips = new(0, -0.16f, 0) }, Ease.Settle),
            new(0.999f, style.Guard with { Whirl = 720 }, Ease.Settle));
    }

    /// <summary>Gathers strength and lifts the weapon to the sky; what is called comes down at the blow.</summary>
    public static Clip Call(FightStyle style) => Make(style, 1.1f, 0.62f,
        new(0.24f, style.Guard with
        {
            Hips = new(0, -0.16f, -0.02f), HipTurn = new(8, 0, 0), Back = new(14, 0, 0), Head = new(10, 0, 0), Eyes = 0.2f,
            HandL = new(-12, -18, 0.55f), HandR = new(-12, -18, 0.55f), BladeR = new(0, 82, 1), Elbows = new(0.5f, 0.5f),
        }, Ease.Settle),
        new(0.46f, style.Guard with
        {
            Hips = new(0, 0.03f, 0), HipTurn = new(-6, 0, 0), Back = new(-16, 0, 0), Head = new(-22, 0, 0),
            HandL = new(70, 30, 0.95f), HandR = new(20, 84, 1), BladeR = new(10, 88, 1),
            FootL = new(0.08f, 0.03f, -0.08f), FootR = new(0.08f, 0.03f, 0.1f), StepL = new(-25, 20, 10), StepR = new(-20, 10, 8),
        }, Ease.Settle),
        new(0.62f, style.Guard with
        {
            Hips = new(0, -0.18f, 0.18f), HipTurn = new(12, 12, 0), Back = new(20, 8, 0), Head = new(-18, -14, 0),
            HandL = new(105, -25, 0.9f), HandR = new(4, 4, 0.98f), BladeR = new(2, 14, 1),
            FootL = new(0.1f, 0, -0.3f), FootR = new(0.1f, 0, 0.45f),
        }, Ease.Strike),
        new(0.84f, style.Guard with
        {
            Hips = new(0, -0.19f, 0.18f), HipTurn = new(12, 12, 0), Back = new(21, 8, 0), Head = new(-18, -14, 0),
            HandL = new(105, -28, 0.9f), HandR = new(3, 0, 0.97f), BladeR = new(0, 8, 1),
            FootL = new(0.1f, 0, -0.3f), FootR = new(0.1f, 0, 0.45f),
        }));

    /// <summary>Up into the air and down on one knee, the weapon into the ground.</summary>
    public static Clip Slam(FightStyle style) => Make(style, 1.0f, 0.5f,
        new(0.12f, style.Guard with { Hips = new(0, -0.3f, 0), Back = new(22, 0, 0), Head = new(-10, 0, 0), HandR = new(60, -40, 0.8f), BladeR = new(20, 40, 1) },
            Ease.Settle),
        new(0.34f, style.Guard with
        {
            Hips = new(0, 0.62f, 0.14f), HipTurn = new(-10, 0, 0), Back = new(-20, 0, 0), Head = new(14, 0, 0),
            HandL = new(40, 80, 0.75f), HandR = new(14, 100, 0.85f), BladeR = new(0, 140, 1),
            FootL = new(0.1f, 0.6f, -0.35f), FootR = new(0.1f, 0.85f, 0.12f), StepL = new(-70, 10, 14), StepR = new(-30, 5, 14),
        }, Ease.Settle),
        new(0.5f, style.Guard with
        {
            Hips = new(0, -0.46f, 0.24f), HipTurn = new(30, 6, 0), Back = new(34, 4, 0), Head = new(-30, -6, 0),
            HandL = new(80, -20, 0.9f), HandR = new(4, -24, 0.96f), BladeR = new(0, 40, 1),
            FootL = new(0.12f, 0.04f, -0.36f), FootR = new(0.14f, 0, 0.5f), StepL = new(-65, 5, 10), StepR = new(0, 5, 12),
        }, Ease.Strike),
        new(0.74f, style.Guard with
        {
            Hips = new(0, -0.48f, 0.24f), HipTurn = new(32, 6, 0), Back = new(36, 4, 0), Head = new(-26, -6, 0),
            HandL = new(84, -24, 0.9f), HandR = new(4, -26, 0.95f), BladeR = new(0, 37, 1),
            FootL = new(0.12f, 0.04f, -0.36f), FootR = new(0.14f, 0, 0.5f), StepL = new(-65, 5, 10), StepR = new(0, 5, 12),
        }));

    /// <summary>Draws power in with the free hand and pushes it out.</summary>
    public static Clip Cast(FightStyle style) => Make(style, 0.9f, 0.4f,
        new(0.2f, style.Guard with
        {
            Hips = new(0, -0.1f, -0.1f), HipTurn = new(0, 30, 0), Back = new(-4, 28, 0), Head = new(4, -42, 0),
            HandL = new(100, -12, 0.5f), HandR = new(50, -32, 0.75f), Elbows = new(0.6f, 0.1f),
        }, Ease.Settle),
        new(0.4f, style.Guard with
        {
            Hips = new(0, -0.16f, 0.2f), HipTurn = new(8, -24, 0), Back = new(10, -18, 0), Head = new(-8, 34, 0),
            HandL = new(0, 6, 1), HandR = new(112, -26, 0.85f), BladeR = new(110, 20, 1),
            FootL = new(0.1f, 0, 0.42f), FootR = new(0.1f, 0, -0.3f), StepL = new(0, 4, 5), StepR = new(-10, 45, 20),
        }, Ease.Strike),
        new(0.62f, style.Guard with
        {
            Hips = new(0, -0.17f, 0.21f), HipTurn = new(8, -25, 0), Back = new(11, -19, 0), Head = new(-8, 35, 0),
            HandL = new(0, 4, 1), HandR = new(114, -28, 0.85f), BladeR = new(112, 18, 1),
            FootL = new(0.1f, 0, 0.42f), FootR = new(0.1f, 0, -0.3f), StepL = new(0, 4, 5), StepR = new(-12, 45, 20),
        }));

    /// <summary>Both arms open slowly: a blessing, a shield, a breath of strength.</summary>
    public static Clip Bless(FightStyle style) => Make(style, 1.0f, 0.5f,
        new(0.26f, style.Guard with
        {
            Hips = new(0, -0.08f, 0), HipTurn = new(4, 0, 0), Back = new(10, 0, 0), Head = new(16, 0, 0), Eyes = 0,
            HandL = new(-16, -12, 0.5f), HandR = new(-10, -16, 0.52f), BladeR = new(0, 86, 1), Elbows = new(0.6f, 0.5f),
            FootL = new(0.08f, 0, 0), FootR = new(0.08f, 0, 0.02f),
        }, Ease.Settle),
        new(0.55f, style.Guard with
        {
            Hips = new(0, 0.01f, 0), HipTurn = new(-2, 0, 0), Back = new(-12, 0, 0), Head = new(-10, 0, 0),
            HandL = new(74, 22, 0.9f), HandR = new(74, 22, 0.86f), BladeR = new(60, 82, 1),
            FootL = new(0.1f, 0, 0), FootR = new(0.1f, 0, 0.02f),
        }, Ease.Settle),
        new(0.78f, style.Guard with
        {
            Hips = new(0, 0, 0), Back = new(-10, 0, 0), Head = new(-8, 0, 0),
            HandL = new(78, 14, 0.92f), HandR = new(78, 14, 0.88f), BladeR = new(62, 80, 1),
            FootL = new(0.1f, 0, 0), FootR = new(0.1f, 0, 0.02f),
        }));
}
