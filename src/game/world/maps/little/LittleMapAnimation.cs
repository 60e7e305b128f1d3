using System.Collections;

namespace Lantern;

/// <summary>Slides the shop and the battery of the main screen off its right edge, and back.</summary>
public sealed class LittleMapAnimation : Component
{
    public const int RightOutScreen = 0;
    public const int RightTopIdle = 1;
    public const int Reset = 2;

    private const float offset = 350;
    private const float shop_startx = 6.68f;
    private const float battery_startx = -175.74f;
    private const float SlideSeconds = 0.5f;

    public static LittleMapAnimation? instance;

    public Node? shop;
    public Node? battery;
    public bool start_moveout;
    public bool start_movein;

    public delegate void MoveCompleted();

    public static void SendMsg(int msgtype, MoveCompleted? completed)
    {
        if (!instance) return;
        if (msgtype == RightOutScreen) instance.MoveOutScreen(completed);
        else if (msgtype == RightTopIdle) instance.MoveIntoScreen();
        else if (msgtype == Reset) instance.ResetPosition();
    }

    public void MoveOutScreen(MoveCompleted? completed)
    {
        if (start_moveout || !shop || !battery) return;
        if (start_movein)
        {
            After(0.7f, () => MoveOutScreen(completed));
            return;
        }
        start_moveout = true;
        Slide(0, offset);
        StartRoutine(AfterOut(completed));
    }

    public void MoveIntoScreen()
    {
        if (start_movein || !shop || !battery) return;
        start_movein = true;
        Slide(offset, 0);
        StartRoutine(AfterIn());
    }

    public void ResetPosition()
    {
        if (!shop || !battery) return;
        Motion.Kill(shop);
        Motion.Kill(battery);
        shop.QXSetX(shop_startx);
        battery.QXSetX(battery_startx);
    }

    protected override void OnEnable() => instance = this;

    protected override void OnDisable() => instance = null;

    private IEnumerator AfterOut(MoveCompleted? completed)
    {
        yield return Wait.Seconds(0.6f);
        start_moveout = false;
        completed?.Invoke();
    }

    private IEnumerator AfterIn()
    {
        yield return Wait.Seconds(0.6f);
        start_movein = false;
    }

    private void Slide(float from, float to)
    {
        Move(shop!, shop_startx);
        Move(battery!, battery_startx);

        void Move(Node node, float start)
        {
            Motion.Kill(node);
            node.QXSetX(start + from);
            Motion.Move(node, node.LocalPosition with { X = start + to }, SlideSeconds);
        }
    }
}
