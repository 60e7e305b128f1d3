namespace Lantern;

/// <summary>An arrow that points by swinging; a touch shows its hint for a moment.</summary>
public sealed class TweenArrow : Component
{
    /// <summary>How far it swings to.</summary>
    [Copied] public int x;
    [Copied] public Node? TipsKuang;

    /// <summary>For what scripts put behind it.</summary>
    public void BG_Click()
    {
        if (!TipsKuang) return;
        TipsKuang.QXShow();
        TipsKuang.LocalScale = new(2, 2, 1);
        Motion.Scale(TipsKuang, System.Numerics.Vector3.One, 0.25f).Then(ScaleOver);
    }

    public void ScaleOver() => TipsKuang.QXHide();

    protected override void OnFirstFrame()
    {
        TipsKuang.QXHide();
        Motion.Move(Node, Node.LocalPosition with { X = x }, 0.3f).Loops(-1, true);
    }

    protected override void OnDestroy() => Motion.Kill(Node);
}
