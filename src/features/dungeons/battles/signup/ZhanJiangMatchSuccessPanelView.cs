using GrabFlagWar;
using LogicLibrary;

namespace Lantern;

/// <summary>The three teams of a flag war, until it is entered.</summary>
public sealed partial class ZhanJiangMatchSuccessPanelView : SecondsView
{
    public const string panelName = "zhanjiangmatchsuccesspanel";
    public const string RefreshPlayerInfo = ZhanJiangDuoQiPanelLogic.RefreshPlayerInfo;

    private const int Field = 1019, Teams = 3;

    public int cutDownTime = 5;

    public ZhanJiangDuoQiPanelLogic GetPanelLogic() => ModelManager.Instance.Get<ZhanJiangDuoQiPanelLogic>();

    public override void Init(object? param)
    {
        ZhanJiangDuoQiPanelLogic.showCutDownTimeIs = true;
        GetPanelLogic().GetMatchSuccessPanelState = true;
        ShowPanelInfo(param as Msg_S2C_GetSignUpPlayerInfo);
        Count(cutDownTime);
    }

    public void ShowPanelInfo(Msg_S2C_GetSignUpPlayerInfo? param)
    {
        curCutDownTime = cutDownTime;
        if (param is null) return;
        ShowTopMatchItem(param);
        ShowLeftMatchItem(param);
        ShowRightMatchItem(param);
    }

    public void ShowTopMatchItem(Msg_S2C_GetSignUpPlayerInfo data) => ShowTeam(topItem_grid, data, 1, ZhanJiangMatchItemView.Blue);

    public void ShowLeftMatchItem(Msg_S2C_GetSignUpPlayerInfo data) => ShowTeam(leftItem_grid, data, 0, ZhanJiangMatchItemView.Red);

    public void ShowRightMatchItem(Msg_S2C_GetSignUpPlayerInfo data) => ShowTeam(rightItem_grid, data, 2, ZhanJiangMatchItemView.Green);

    /// <summary>For scripts.</summary>
    public void ShowOtherInfo() { }

    public void ClosePanel() => UIManager.GetInstance().Close(panelName);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void ShowSeconds() => startIntoTip_lbl.Text = Global.GetTip("ZhanJiangDuoQi_Tip_3", curCutDownTime);

    protected override void TimeIsUp()
    {
        ClosePanel();
        UIManager.GetInstance().CloseAll();
        SystemOpenUtil.EnterActivity(Field);
    }

    protected override void OnCreate() => this.Listen<Msg_S2C_GetSignUpPlayerInfo>(RefreshPlayerInfo, ShowPanelInfo);

    protected override void OnDisable() => GetPanelLogic().GetMatchSuccessPanelState = false;

    private void ShowTeam(Grid grid, Msg_S2C_GetSignUpPlayerInfo data, int turn, int flag) =>
        Rows.Fill(grid, matchItemPre, data.lstSignUpPlayerInfo.Where((_, i) => i % Teams == turn), (cell, player, _) =>
            cell.Get<ZhanJiangMatchItemView>()!.InitInfoShow(flag, player));
}
