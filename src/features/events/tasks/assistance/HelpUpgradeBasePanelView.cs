using HelpSystem;
using LogicLibrary;

namespace Lantern;

/// <summary>Help for whoever wants to grow. The server says which of its three views is due.</summary>
public sealed partial class HelpUpgradeBasePanelView : CustomBehavior
{
    private const string panelName = "helpupgradebasepanel";
    private const int FreeLevel = 1, Retrieval = 2, Calls = 3;

    public HelpUpgradeThreePanelView? panelTypeOne { get; private set; }

    public HelpUpgradeOnePanelView? panelTypeTwo { get; private set; }

    public HelpUpgradeTwoPanelView? panelTypeThree { get; private set; }

    public int panelType { get; private set; }

    public S_C_OpenPanel? panelData { get; private set; }

    public void UpdatePanel(S_C_OpenPanel? hub)
    {
        if (hub is null) return;
        (panelData, panelType) = (hub, hub.openType);
        ShowView(hub);
        UpdateMoney();
    }

    protected override void OnCreate()
    {
        var picture = new UITextureParam(bg_tex.Node) { texturePath = "data/CommonTex/img_jssx_bjt", texture = bg_tex };
        UITextureManager.Instance.LoadTexture(picture, true);
        close_go.OnClick(() =>
        {
            Global.OpenCloseSound();
            UIManager.GetInstance().Close(panelName);
        });
        this.Listen<object?>(InterProtocol.cNotifyGameMoneyChange, _ => UpdateMoney());
        this.Listen<object?>("UpdateMoneyShow", _ => UpdateMoney());
        this.Listen<S_C_OpenPanel>(HelpUpgradeLogic.OpenPanelData_HelpBase, UpdatePanel);
    }

    protected override void OnEnable() => ToServer.HelpSystem.AssistancePanel();

    private void UpdateMoney()
    {
        houBiOne_lbl.Text = StringHelper.GetMoneyShortNum(My.Character.mDiamondBind, 0);
        houBiTwo_lbl.Text = StringHelper.GetMoneyShortNum(My.Character.mYinzi, 0);
    }

    private void ShowView(S_C_OpenPanel hub)
    {
        if (hub.openType is not (FreeLevel or Retrieval or Calls))
        {
            LoggerHelper.Info("页面类型====" + hub.openType);
            MsgDispatch.SendMsg(HelpUpgradeLogic.HelpButtonIsShow, new S_C_ShowHelpSystem { isShow = false });
            return;
        }
        if (panelTypeOne) panelTypeOne.Node.SetActive(hub.openType == FreeLevel);
        if (panelTypeTwo) panelTypeTwo.Node.SetActive(hub.openType == Retrieval);
        if (panelTypeThree) panelTypeThree.Node.SetActive(hub.openType == Calls);
        switch (hub.openType)
        {
            case FreeLevel:
                panelTypeOne = panelTypeOne.OrNull() ?? Add<HelpUpgradeThreePanelView>(helppanelThree_pre);
                panelTypeOne.SetData(hub.nCanLevelUp, hub.awardStr ?? "");
                break;
            case Retrieval:
                panelTypeTwo = panelTypeTwo.OrNull() ?? Add<HelpUpgradeOnePanelView>(helppanelOne_pre);
                break;
            default:
                panelTypeThree = panelTypeThree.OrNull() ?? Add<HelpUpgradeTwoPanelView>(helppanelTwo_pre);
                panelTypeThree.SetData(hub.xuanShangLish, hub.xuanshangMaxLevelUp);
                break;
        }
    }

    private T Add<T>(Node template) where T : Component
    {
        var view = Global.AddWidget<T>(views_go, template)!;
        view.Node.SetActive(true);
        return view;
    }
}
