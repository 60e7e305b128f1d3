using ServerInfoProto;

namespace Lantern;

/// <summary>One of the servers. A tap on an open one leads there.</summary>
public sealed partial class ServerInfoData : Component
{
    private const int CountsDown = 1, CountdownSize = 18;

    private static readonly Colour Closed = QXUtil.BuildColor(255, 9, 9);
    private static readonly Colour Open = QXUtil.BuildColor(47, 253, 6);
    private static readonly Colour Soon = QXUtil.BuildColor(255, 222, 121);

    public int cMasterServerID, cServerID, cBelongFlag, cIndex, cStartDay, cFortressState, cFortressIcon;
    public string cStrServerName = "";
    public List<int> cFortressTakes = [];
    public InterServicePanelData? cTarget;
    public Routine? ienumerator;

    /// <summary>Tapping it crosses over.</summary>
    public bool isOpen;

    /// <summary>1 while it counts down: a tap says so.</summary>
    public int showtiptype;

    public void GetServerData(ServerInfoNode InfoNode, InterServicePanelData target)
    {
        cTarget = target;
        (cMasterServerID, cServerID, cBelongFlag) = (InfoNode.iMasterServerID, InfoNode.iServerID, InfoNode.iBelongFlag);
        (cIndex, cStartDay) = (InfoNode.iIndex, InfoNode.iStartDay);
        (cFortressState, cFortressIcon, cFortressTakes) = (InfoNode.iFortressState, InfoNode.iFortressIcon, InfoNode.aFortressTakes);
        mServerName.Text = InfoNode.strServerName ?? "";
        var own = cBelongFlag == 1;
        mBelongFlag.Node.SetActive(own);
        ienumerator?.Stop();
        isOpen = cStartDay == 0;
        showtiptype = isOpen ? 0 : CountsDown;
        if (isOpen)
        {
            mStartDay.Text = Global.GetTip(own ? "S_I_D_11622" : "S_I_D_11623");
            mStartDay.Colour = Open;
            return;
        }
        mStartDay.FontSize = CountdownSize;
        mStartDay.Colour = Soon;
        CountDown(Global.GetTip("S_I_D_11621"));
    }

    /// <summary>For scripts: a play in place of a server.</summary>
    public void GetServerPlayInfoNode(PlayInfoNode playInfoNode, InterServicePanelData target)
    {
        cTarget = target;
        (cMasterServerID, cServerID, cStartDay) = (playInfoNode.iMasterServerID, playInfoNode.iServerID, playInfoNode.iCountDown);
        if (playInfoNode.iOpenStatus is not (1 or 0 or -1)) return;
        isOpen = playInfoNode.iOpenStatus >= 0;
        if (playInfoNode.iOpenStatus == 1)
        {
            mStartDay.Text = Global.GetTip("I_S_P_D_11619");
            return;
        }
        if (isOpen) mStartDay.Colour = Soon;
        ienumerator?.Stop();
        CountDown(Global.GetTip("S_I_D_11624"));
    }

    public void Click()
    {
        if (isOpen) InterServicePanelData.Cross(cMasterServerID, cServerID);
        else if (showtiptype == CountsDown) Global.Alert(Global.GetTip("TIP_INTERSERVICEPANEL_COUNTDOWNTIPS"));
    }

    public void EnterServer()
    {
        if (cBelongFlag == 1) InterServicePanelData.Cross(cMasterServerID, cServerID);
    }

    /// <summary>For scripts: a place that no server has taken.</summary>
    public void SetDefault(int index) { }

    protected override void OnCreate() => (mStartDay.Text, mStartDay.Colour) = (Global.GetTip("S_I_D_11620"), Closed);

    private void CountDown(string tip) => ienumerator = cTarget!.StartRoutine(cTarget.UpdateOpenTime(tip, cStartDay, mStartDay, this));
}
