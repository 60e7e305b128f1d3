using System.Numerics;
using Lantern.Engine;

namespace Lantern;

/// <summary>A tap on the ground, and the character runs there.</summary>
internal sealed class WalkStage : IStage
{
    private static readonly Vector3 Way = new(-3, 0, 5);

    private Vector3? goal;
    private bool held;

    public string Name => "walk";

    public string? After => "world";

    public bool Reached => goal is { } there && DisplayMap.mTarget && Vector3.Distance(DisplayMap.mTarget.Node.Position, there) < 0.5f;

    public string Waiting => "the character to arrive";

    public void Step()
    {
        if (Ui.Input is not HandInput hand || !DisplayMap.mTarget || !CameraManager.MainCamera) return;
        if (goal is null)
        {
            var swims = false;
            goal = GameRecastManager._instance.Snap(DisplayMap.mTarget.Node.Position + Way, ref swims);
            var place = CameraManager.MainCamera.WorldToScreen(goal!.Value);
            hand.Touch(new Vector2(place.X, place.Y));
            held = true;
        }
        else if (held)
        {
            hand.Release();
            held = false;
        }
    }
}
