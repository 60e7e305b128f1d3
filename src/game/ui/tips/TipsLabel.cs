using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>A line about something gained: rises into its place and is gone.</summary>
public sealed partial class TipsLabel : Component
{
    private const float RiseTime = 0.6f;
    private const float StayTime = 1.5f;
    private const int Margins = 96;

    private static readonly Vector3 Place = new(35, 0, -2000);

    private bool stays;

    public void Show(MessageTip tip)
    {
        Label.Text = "[67eb93]" + tip.mMessage;
        DropIcon.Node.SetActive(tip.mId > 0);
        if (tip.mId > 0) Icon.Set(DropIcon, tip.mId.ToString());
        else Label.Node.QXSetX(LabelBg.Node.LocalPosition.X - Label.PrintedSize.X / 2);
        LabelBg.Width = Math.Max(LabelBg.Width, (int)Label.PrintedSize.X + Margins);
    }

    /// <summary>Stands there for a moment instead of rising.</summary>
    public void StayAt(Vector3 place, float scale)
    {
        stays = true;
        (Node.Position, Node.LocalScale) = (place, new(scale));
        After(StayTime, () => StartRoutine(Signout()));
    }

    public void MoveUp() => Motion.Move(Node, Place, RiseTime).Then(moveOver);

    public void moveOver() => Node.Destroy();

    /// <summary>Fades instead.</summary>
    public IEnumerator Signout()
    {
        while (LabelBg.Alpha > 0)
        {
            yield return DelayWaitCache.Delay_005;
            Label.Alpha -= 0.1f;
            LabelBg.Alpha -= 0.1f;
        }
        moveOver();
    }

    protected override void OnFirstFrame()
    {
        if (stays) return;
        Node.LocalPosition = Place - new Vector3(0, 70, 0);
        MoveUp();
    }
}
