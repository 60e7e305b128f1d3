using System.Numerics;

namespace Lantern;

/// <summary>Slides in from the top to say that the game uses the data of a mobile network, or that there is none, and out again.</summary>
public partial class checkNetSta : Component
{
    private const int Border = 10;

    /// <summary>Seconds of one slide.</summary>
    public float animtime = 0.3f;

    /// <summary>Seconds in place.</summary>
    public float showtime = 10;

    private static float Top => Global.mRTAnchor ? Global.mRTAnchor.Node.LocalPosition.Y : 0;

    protected override void OnFirstFrame()
    {
        if (NetworkHelper.isLocalAreaNetwork() || !NetStateLabel || !NetStateBG) StopAnim();
        // A machine without any network is not on a mobile one.
        else Tell(NetworkHelper.isNetworkReachable() && Application.Machine.Network != NetworkKind.None);
    }

    public void Tell(bool reachable)
    {
        (NetStateLabel!.FontSize, NetStateLabel.SpacingX, NetStateLabel.SpacingY) = (22, 1, 6);
        NetStateLabel.Colour = ColorFormatHelper.GetPanelColor(reachable ? PanelColor.white_21 : PanelColor.red_6);
        NetStateLabel.Text = Global.GetTip(reachable ? "c_N_S_11487" : "c_N_S_11486");
        After(0.1f, SetBGSize);
    }

    public void SetBGSize()
    {
        if (NetStateLabel!.BitmapFont is null) NetStateLabel.BitmapFont = Global.FontDic.GetValueOrDefault("A750-14");
        (NetStateBG!.Width, NetStateBG.Height) = ((int)NetStateLabel.PrintedSize.X + Border, (int)NetStateLabel.PrintedSize.Y + Border);
        ShowTipAnim();
    }

    public void ShowTipAnim()
    {
        Node.LocalPosition = new Vector3(0, Top, 0);
        Motion.Move(Node, new Vector3(0, Top - NetStateBG!.Height, 0), animtime);
        After(animtime + showtime, HideTipAnim);
    }

    public void HideTipAnim() => Motion.Move(Node, new Vector3(0, Top, 0), animtime).Then(StopAnim);

    public void StopAnim() => Node.Destroy();
}
