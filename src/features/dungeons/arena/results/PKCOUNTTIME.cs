using System.Numerics;

namespace Lantern;

/// <summary>The start of a fight between players: a banner sweeps by, and then the seconds are counted.</summary>
public sealed partial class PKCOUNTTIME : CustomBehavior
{
    public const string panelName = "pkcounttime";

    private const int Length = 6, GoWidth = 126, GoHeight = 68;
    private const float Beyond = 100, Middle = 80, SweepSeconds = 0.5f, SlowSeconds = 1, OutSeconds = 0.7f, ZoomFrom = 10;

    public int limittime = Length;
    public float counttime;
    public int lefttime;
    public float dealtime;
    public bool initflag;

    private static float Edge => (Global.mRTAnchor ? Global.mRTAnchor.Node.LocalPosition.X : 0) + Beyond;

    public void setData(int time)
    {
        limittime = time;
        MoveTo(-Middle, SweepSeconds, onAnimationHalf1);
    }

    public void onAnimationHalf1() => MoveTo(Middle, SlowSeconds, onAnimationHalf2);

    public void onAnimationHalf2() => MoveTo(Edge, SweepSeconds, onAnimationEnd);

    public void onAnimationEnd() => initflag = true;

    protected override void OnFirstFrame()
    {
        Node.LocalPosition = new(-Edge, 0, 0);
        setData(Length);
    }

    protected override void OnUpdate()
    {
        if (!initflag) return;
        counttime += Clock.RealDelta;
        dealtime += Clock.RealDelta;
        if (dealtime < 1) return;
        dealtime = 0;
        var passed = (int)counttime;
        if (passed > limittime)
        {
            UIManager.GetInstance().Close(panelName);
            return;
        }
        lefttime = limittime - passed;
        if (lefttime == Length - 1) Node.LocalPosition = Node.LocalPosition with { X = 0, Y = 0 };
        Tex.SpriteName = lefttime.ToString();
        Tex.MakePixelPerfect();
        if (lefttime == 0)
        {
            Tex.Node.LocalScale = Vector3.One;
            (Tex.Width, Tex.Height) = (GoWidth, GoHeight);
            MoveTo(Edge, OutSeconds, onAnimationEnd);
        }
        else
        {
            Node.LocalScale = new(ZoomFrom, ZoomFrom, 1);
            Motion.Scale(Node, Vector3.One, 1);
        }
    }

    protected override void OnDestroy()
    {
        initflag = false;
        Motion.Kill(Node, complete: true);
    }

    private void MoveTo(float x, float seconds, Action then) => Motion.Move(Node, new(x, 0, Node.LocalPosition.Z), seconds).Then(then);
}
