using LogicLibrary;
using ResourceRecover;

namespace Lantern;

/// <summary>What was missed yesterday: each for itself or all at once, for silver or for bound jade.</summary>
public sealed partial class WinLookingForPanelView : CustomBehavior
{
    public const string PanelName = "winlookingforpanel";
    public const string Wlf_RefreshItemInfo = "Wlf_RefreshItemInfo";
    public const int clickType_1 = 1, clickType_2 = 2;
    public const int winLFItemState_1 = -1, winLFItemState_2 = 0, winLFItemState_3 = 1;

    /// <summary>What everything costs.</summary>
    public int mYinzi { get; private set; }

    public int mJinZi { get; private set; }

    private static WinLookingForPanelLogic Logic => ModelManager.Instance.Get<WinLookingForPanelLogic>();

    public void RefreshPanelShow(S_C_ResourcePanel? panel)
    {
        if (panel is null) return;
        rDBtn1_lbl.Text = Global.GetTip("WinLooking_Tip_1");
        rDBtn2_lbl.Text = Global.GetTip("WinLooking_Tip_2");
        ShowPrices(panel.nTotalSilverPrice, panel.nTotalGoldPrice);
        var listed = panel.resourceList.Where(entry => entry.nState is winLFItemState_2 or winLFItemState_3);
        var shown = listed.Where(entry => JsonDB.Get_resource_recoverDB(entry.nId) is not null);
        Rows.Fill<WinLfMItemView, ResourceInfo>(middleItem_grid, row_pref, shown, (row, entry) =>
            row.InitShowInfo(item_sv, JsonDB.Get_resource_recoverDB(entry.nId)!, entry));
        CloseWhenEmpty();
    }

    public void RefreshResInfo(ResourceInfo? entry)
    {
        if (entry is null) return;
        ShowPrices(entry.nTotalSilverPrice, entry.nTotalGoldPrice);
        CloseWhenEmpty();
        MsgDispatch.SendMsg(Wlf_RefreshItemInfo, entry);
    }

    public static void OpenChongZhi() => SystemOpenUtil.OpenPanel(Functions.BuyJade);

    protected override void OnCreate()
    {
        close_go.OnClick(Close);
        rDBtn1_go.OnClick(TakeAllForSilver);
        rDBtn2_go.OnClick(TakeAllForGold);
        this.Listen(InterProtocol.cNotifyGameMoneyChange, ShowWallet);
        this.Listen<S_C_ResourcePanel>(WinLookingForPanelLogic.RefreshPanelShow, RefreshPanelShow);
        this.Listen<ResourceInfo>(WinLookingForPanelLogic.RefreshResInfo, RefreshResInfo);
        Logic.GetMiddlePosX = mask_spr.Node.Position.X;
        ShowWallet();
        Logic.SendMsg(100);
    }

    private static void Close() => UIManager.GetInstance().Close(PanelName);

    private void ShowWallet()
    {
        goldNum1_lbl.Text = StringHelper.GetMoneyShortNum(My.Character.mYinzi, 0);
        goldNum2_lbl.Text = StringHelper.GetMoneyShortNum(My.Character.mDiamondBind, 0);
    }

    private void ShowPrices(int silver, int gold)
    {
        (mYinzi, mJinZi) = (silver, gold);
        rDGold1_lbl.Text = StringHelper.GetMoneyShortNum(silver, 0);
        rDGold2_lbl.Text = StringHelper.GetMoneyShortNum(gold, 0);
    }

    private void CloseWhenEmpty()
    {
        if (!Logic.MainPanelIsGet()) return;
        Finish(rDBtn1_go, rDBtn1_lbl, rDGoldInfo1_go);
        Finish(rDBtn2_go, rDBtn2_lbl, rDGoldInfo2_go);
        Close();
    }

    private static void Finish(Node button, Label caption, Node price)
    {
        Global.SetGrey(button.Get<Sprite>(), caption, true);
        caption.Text = Global.GetTip("WinLooking_Tip_6");
        price.SetActive(false);
    }

    private void TakeAllForSilver()
    {
        Global.OpenCloseSound();
        if (Logic.MainPanelIsGet()) Global.Alert("WinLooking_Tip_10", true);
        else if (My.Character.mYinzi >= mYinzi) Logic.SendMsg(300, clickType_1);
        else if (JsonDB.Get_itemdefDB(Money.Silver) is { } silver) Global.Alert("WinLooking_Tip_9", true, silver._name);
    }

    private void TakeAllForGold()
    {
        Global.OpenCloseSound();
        if (Logic.MainPanelIsGet())
        {
            Global.Alert("WinLooking_Tip_10", true);
            return;
        }
        Confirm.Show(new TipParam
        {
            Title = Global.GetTip("WinLooking_Tip_4"),
            Text = Global.GetTip("WinLooking_Tip_5", mJinZi),
            RCallBack = () => Logic.SendMsg(300, clickType_2),
        });
    }
}
