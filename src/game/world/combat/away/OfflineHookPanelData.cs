using LogicLibrary;
using Plugin;

namespace Lantern;

/// <summary>What the character has gained by fighting on while the player was away.</summary>
public sealed partial class OfflineHookPanelData : CustomBehavior
{
    private const int Function = 1113;
    private const int HookPanel = 1279;
    private const int ClaimWindow = 1118;
    private const int minItemNum = 18;
    private const string Value = "[831C1CFF]";

    private string offlineTimeStr = "";

    private string remianTimestr = "";

    public override void Init(object? param)
    {
        if (param is not Msg_S2C_Hook_Answer_Result gains) return;
        (TimerManager.LXGJTime, Global.LXGJExp) = (gains.nCostTime, gains.nAddExp);
        offlineTimeStr = $"{Value}{TimeFormatHelper.Second2Display2(gains.nCostTime)}[-]";
        offlineTime_lbl.Text = offlineTimeStr;
        var level = Global.mInterClient is { Destroyed: false } session ? Global.GetTotalLevel(session.mMainCharacter) : 0;
        level_lbl.Text = $"{Value}{LevelText(level - gains.nPlayerAddLevel)}[-]";
        level_up.Text = $"[CB0A05FF]{LevelText(level)}[-]";
        exp_lbl.Text = StringHelper.GetShortNum((long)gains.nAddExp);
        rates_lbl.Text = Global.GetTip("O_H_P_D_11586", gains.nVipRate, gains.nBuffRate);
        ShowItems(gains.pickupList);
    }

    public void Close() => SystemOpenUtil.ClosePanel(Function);

    public void ConfirmClick()
    {
        PlaySound();
        Close();
    }

    public void OpenSettingClick()
    {
        ConfirmClick();
        SystemOpenUtil.OpenPanel(HookPanel);
    }

    public void OpenClaimClick()
    {
        ConfirmClick();
        SystemOpenUtil.OpenPanel(ClaimWindow);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        offlineTime_lbl.Text = level_lbl.Text = exp_lbl.Text = rates_lbl.Text = "";
        Global.SendLuaMsg("plugin", 105, "");
        this.Listen<Msg_S2C_Hook_Send_Info>(OfflineHookLogic.UPDATE_REMAIN_TIME, left => ShowRest(left.nRemainTime));
        remianTimestr = Global.GetTip("P_S_10282");
    }

    protected override void OnFirstFrame() => MsgDispatch.SendMsg(
        LocalMsgType.SHOW_PUBBGPREFAB,
        PubBgPrefabView.BuildPubBgPrefabParam(Global.GetTip("O_H_P_D_11582"), bg_tf, Close, PubBgPrefabType.BgType1, 842, 652), true);

    private void ShowRest(int seconds) =>
        offlineTime_lbl.Text = $"{offlineTimeStr}[078707FF]（{remianTimestr}{TimeFormatHelper.Second2Display2(seconds)}）[-]";

    private static string LevelText(int level) => Global.GetTotalLevelString(level, true, false, false);

    private void ShowItems(List<sHookItemInfo> found)
    {
        item_grid.Node.SetActive(found.Count > 0);
        noItemTips.SetActive(found.Count == 0);
        if (found.Count == 0) return;
        for (var i = 0; i < Math.Max(minItemNum, found.Count); i++)
        {
            var cell = new UtilItemParam { mParent = item_grid.Node };
            if (i < found.Count) (cell.mTypeID, cell.mZipNum) = (found[i].nItemID, found[i].nCount);
            Global.uiMsgReceive.OrNull()?.CreatPubItem(cell);
        }
        item_grid.Reposition();
    }
}
