using System.Numerics;

namespace Lantern;

/// <summary>The line that every <see cref="Global.Alert"/> shows for a moment; a newer one takes its place.</summary>
public sealed partial class TaskTips : CustomBehavior
{
    public const string PanelName = "tasktipspanel";

    private const float Shown = 2.5f;
    private const float FadeIn = 0.25f;
    private const int Edges = 124;
    private const int NarrowestText = 300;
    private const int BesideTalk = 5;

    /// <summary>Seconds since it could be read.</summary>
    public float time;

    public override bool StandsAside => true;

    public Panel mUIPanel => Node.Need<Panel>();

    public override void Init(object? param)
    {
        var x = BusParam.Get<int>(param, "flag") == BesideTalk ? 146 : 0;
        if (Global.mRTAnchor is { Destroyed: false } corner) Node.LocalPosition = new Vector3(x, 170 - corner.Node.LocalPosition.Y, -1000);
        // All else is hidden from the dead.
        if (UIMsgReceive.instance is { Destroyed: false, IsDie: true }) Layers.SetAll(Node, Layers.NumberOf("DIE"));
        AddTaskTips(BusParam.Get<string>(param, "msg") ?? "");
    }

    public void AddTaskTips(string msg)
    {
        TaskLabel.Text = "[FFFEEF]" + TipStringHander(StringHelper.GetShortName(msg) ?? "");
        mBgSpr.Width = Math.Max(TaskLabel.Width, NarrowestText) + Edges;
        time = 0;
        mUIPanel.Alpha = 0;
        TweenAlpha.Begin(mUIPanel.Node, FadeIn, 1);
    }

    /// <summary>Texts of the server may come with the mark-up of a browser.</summary>
    public static string TipStringHander(string desp) => desp
        .Replace("<br>", "\n")
        .Replace("<br/>", "\n")
        .Replace("</br>", "")
        .Replace("<font color='#", "[")
        .Replace("'>", "]")
        .Replace("</font>", "");

    public void CloseTaskTipStart(bool close) => UIManager.GetInstance().Close(PanelName);

    protected override void OnUpdate()
    {
        if (mUIPanel.Alpha < 1) return;
        time += Clock.Delta;
        // A newer line may have taken its place in this very frame.
        if (time > Shown && UIManager.GetInstance().GetPanelName(Node) == PanelName) CloseTaskTipStart(true);
    }
}
