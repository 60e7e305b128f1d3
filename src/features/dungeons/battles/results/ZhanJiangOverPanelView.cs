using GrabFlagWar;

namespace Lantern;

/// <summary>The end of the flag war: all places, the own one apart, and what it brings. Then he leaves the field.</summary>
public sealed partial class ZhanJiangOverPanelView : SecondsView
{
    public const string panelName = "zhanjiangoverpanel";
    public const int dianNum = 120;

    public int cutDownTime = 30;

    public override void Init(object? param)
    {
        var end = param as Msg_S2C_EndInfo;
        Count(end?.nLeftTime ?? cutDownTime);
        ShowPanelInfo(end ?? new());
    }

    public void ShowPanelInfo(Msg_S2C_EndInfo data)
    {
        ShowRankInfo(data);
        ShowWinItem(Global.ParseAwardMsg(data.itemList));
        ShowOtherInfo();
    }

    public void ShowRankInfo(Msg_S2C_EndInfo data)
    {
        Rows.Fill(rankItem_grid, rankItemPre, data.rankList, (row, role, i) =>
        {
            row.Get<ZhanJiangOverRankItemView>()!.InitShowInfo(i + 1, role);
            if (role.playerName != My.Character.mName) return;
            var own = rankItemPre.Copy(selfItem_tf);
            own.SetActive(true);
            own.Get<ZhanJiangOverRankItemView>()!.InitShowInfo(i + 1, role);
        });
        rankItem_sv.ResetPosition();
    }

    public void ShowWinItem(List<CommonAwardInfo>? awardList)
    {
        var has = awardList is [_, ..];
        getWinTip_lbl.Text = has ? Global.GetTip("P&Z_J_O_P&6") : "";
        noGetTip_lbl.Node.SetActive(!has);
        if (!has) noGetTip_lbl.Text = Global.GetTip("P&Z_J_O_P&9");
        ItemCell.Fill(getWinItem_grid, awardList ?? []);
    }

    /// <summary>The dotted line above the own row.</summary>
    public void ShowOtherInfo() => Rows.Fill(dian_grid, dian_go, Enumerable.Range(0, dianNum), (_, _, _) => { });

    public override void UpdateCutDownTime()
    {
        if (curCutDownTime >= 0)
        {
            base.UpdateCutDownTime();
            return;
        }
        (curCutDownTime, startTimerIs) = (0, false);
        ShowSeconds();
        ClosePanel();
    }

    public void ClosePanel()
    {
        MsgDispatch.SendMsg("leaveDianFeng");
        ToServer.grab_flag_war.TakeRewardsAndLeave(new());
        UIManager.GetInstance().Close(panelName);
    }

    public void LeaveClick(Node? go)
    {
        PlaySound();
        ClosePanel();
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void ShowSeconds() => leaveTimer_lbl.Text = Global.GetTip("ZhanJiangDuoQi_Tip_6", curCutDownTime);

    protected override void TimeIsUp() => ClosePanel();

    protected override void OnCreate() => leave_go.OnClick(LeaveClick);
}
