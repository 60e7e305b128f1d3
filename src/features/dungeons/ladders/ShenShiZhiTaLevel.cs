using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>For scripts: the number of a floor, which flies up and fades.</summary>
public sealed partial class ShenShiZhiTaLevel : Component
{
    private const float Step = 0.2f;
    private const int BelowAnchor = 200;

    /// <summary>It begins below this.</summary>
    public Node? Anchor;

    public void MoveOver() => StartRoutine(FadeOut());

    public IEnumerator FadeOut()
    {
        while ((_Label.Alpha -= Step) > Step + 0.001f) yield return null;
        _Label.Node.Destroy();
    }

    protected override void OnFirstFrame()
    {
        var anchor = Anchor.OrNull()?.LocalPosition.Y ?? BelowAnchor;
        Node.LocalPosition = new Vector3(0, anchor - BelowAnchor, 0);
    }
}
