namespace Lantern;

/// <summary>Three ways to sweep the dream: at once, or for jade with more of everything.</summary>
public sealed partial class BackJingYanTipData : QXBaseData
{
    /// <summary>One for each way, the plain one first.</summary>
    public List<Label> GetNum = [], ButtonLabelList = [], RateList = [];

    /// <param name="SaoDangInfo">Of each way its price and its rate in tenths.</param>
    public void SetNum(List<int> SaoDangInfo) => MsgDispatch.SendMsg(
        "BackJingYanTipData_SetNum", new Dictionary<string, object?> { ["this"] = this, ["SaoDangInfo"] = SaoDangInfo }, true);

    public void Close() => MsgDispatch.SendMsg("BackJingYanTipData_Close", this, true);

    public void SaoDang() => MsgDispatch.SendMsg("BackJingYanTipData_SaoDang", this, true);

    public void SaoDang100() => MsgDispatch.SendMsg("BackJingYanTipData_SaoDang100", this, true);

    public void SaoDang200() => MsgDispatch.SendMsg("BackJingYanTipData_SaoDang200", this, true);

    protected override void OnCreate()
    {
        LoadLogic("BackJingYanTipLogic");
        MsgDispatch.SendMsg("BackJingYanTipData_Awake", this, true);
        PopupFrame.Show(frame_tf, Global.GetTip("B_J_Y_T_L_10974"), Close, 716, 324);
        UIManager.GetInstance().AddInternalPanelLayer(Node, false, 1000);
    }

    protected override void OnDestroy()
    {
        UIManager.GetInstance().RemoveInternalPanelLayer(Node);
        MsgDispatch.SendMsg("BackJingYanTipData_OnDestroy", this, true);
    }
}
