using LogicLibrary;

namespace Lantern;

/// <summary>A few words for whoever gave the red packet, and what good manners bring.</summary>
public sealed partial class RedPacketThankPanelView : CustomBehavior
{
    public const string panelName = "redpacketthankpanel";

    private const int Thank = 106;

    public int redPacketID;
    public int nCfgId;
    public string strSendRoleID = "";

    public SendRedPacketPanelLogic panelLogic => ModelManager.Instance.Get<SendRedPacketPanelLogic>();

    public override void Init(object? param)
    {
        if (param is null) return;
        redPacketID = BusParam.Get<int>(param, "RedPacketID");
        nCfgId = BusParam.Get<int>(param, "nCfgID");
        strSendRoleID = $"{BusParam.Get(param, "SendRoleID")}";
        RefreshGetWinItemShow();
    }

    public void RefreshGetWinItemShow()
    {
        mInput.Value = Global.GetTip("P&R_P_T_P&4");
        ItemCell.Fill(winItem_grid, AwardText.Read(panelLogic.GetPlayerRedPacketDb(nCfgId)?._thankAwards ?? ""));
    }

    public void SendClick() => SengZhuFu(mInput.Value);

    public void SengZhuFu(string content)
    {
        if (content.Length == 0)
        {
            Global.Alert("RedPacketThanks_Tip", true);
            return;
        }
        panelLogic.SendMsg(Thank, new Dictionary<string, object?>
        {
            ["RedPacketID"] = redPacketID, ["SendRoleID"] = strSendRoleID, ["WordsOfThanks"] = content,
        });
        CloseClick();
    }

    public void CloseClick() => UIManager.GetInstance().Close(panelName);
}
