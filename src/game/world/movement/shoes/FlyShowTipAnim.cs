using System.Numerics;

namespace Lantern;

/// <summary>A hint that bobs over what it speaks of.</summary>
public sealed class FlyShowTipAnim : Component
{
    private const float distance = 10;
    private const float Speed = 15;
    private const float Above = 75;

    public float offset;
    public int dir = 1;
    public Node? close;

    public void OnCloseClick() => Node.SetActive(false);

    protected override void OnFirstFrame()
    {
        if (close) close.OnClick(OnCloseClick);
    }

    protected override void OnEnable()
    {
        (dir, offset) = (1, 0);
        Node.LocalPosition = new Vector3(0, Above, 0);
    }

    protected override void OnUpdate()
    {
        offset += Clock.Delta * Speed * dir;
        if (offset > distance) dir = -1;
        else if (offset < 0) dir = 1;
        Node.QXSetY(Node.LocalPosition.Y + Clock.Delta * Speed * dir);
    }
}
