using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>A line about something gained: rises into its place and is gone.</summary>
public sealed partial class TipsLabel : Component
{
    private const float RiseTime = 0.6f;
    private const int Margins = 96;

    private Vector3 place = new(35, 0, -2000);

    public void Show(MessageTip tip)
    {
        Label.Text = "[67eb93]" + tip.mMessage;
        DropIcon.Node.SetActive(tip.mId > 0);
        if (tip.mId > 0) Icon.Set(DropIcon, tip.mId.ToString());
        else Label.Node.QXSetX(LabelBg.Node.LocalPosition.X - Label.PrintedSize.X / 2);
        LabelBg.Width = Math.Max(LabelBg.Width, (int)Label.PrintedSize.X + Margins);
    }

    /// <summary>Rises so far below its usual place.</summary>
    public void Lower(float way)
    {
        Motion.Kill(Node);
        place.Y -= way;
        Begin();
    }

    public void MoveUp() => Motion.Move(Node, place, RiseTime).Then(moveOver);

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

    protected override void OnCreate() => Begin();

    private void Begin()
    {
        Node.LocalPosition = place - new Vector3(0, 70, 0);
        MoveUp();
    }
}
