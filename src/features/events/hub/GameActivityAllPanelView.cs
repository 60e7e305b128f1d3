using DataLibrary;

namespace Lantern;

/// <summary>Gathers the events of one icon: a tab for each, whose page comes from a package of its own.</summary>
public sealed partial class GameActivityAllPanelView : CustomBehavior
{
    public const string PanelName = "gameactivityallpanel";

    private const int Festival = 30008;
    private const int FestivalLayout = 1;
    private const int AboveFrame = 100, PageAboveFrame = 10;
    private const float BeforeEffect = 0.1f;

    /// <summary>The tab that is copied; each layout has its own.</summary>
    public Node? typeBtn;
    public GameActivityBtnView? curSelectBtnView;

    /// <summary>The page that is shown.</summary>
    public Node? activityPanel;

    public override void Init(object? param)
    {
        if (param is null)
        {
            CloseClick();
            return;
        }
        if (BusParam.Get<int?>(param, "enterId") is not { } enterId) return;
        var uiType = ShowUIType(enterId);
        title_lbl.Text = JsonDB.Get_main_btn_configDB(enterId)?._system_name ?? "";
        if (uiType < uiTypeList.Count) uiTypeList[uiType].SetActive(true);
        if (uiType < btnList.Count) typeBtn = btnList[uiType];
        LoadActivityButtons(enterId);
        CheckCommonAwardShow(uiType);
        DelayShowEffect(uiType);
    }

    public int ShowUIType(int enterId) => enterId == Festival ? FestivalLayout : 0;

    /// <summary>The first one is opened.</summary>
    public void LoadActivityButtons(int enterId)
    {
        if (!typeBtn || !My.Session.iconEnterIdDic.TryGetValue(enterId, out var icons)) return;
        GameActivityBtnView? first = null;
        foreach (var icon in icons.Values.Where(icon => SystemOpenUtil.CheckUIDOpen(icon.nID.ToString())))
        {
            var tab = typeBtn.Copy(item_grid.Node);
            tab.Name = icon.nID.ToString();
            tab.SetActive(true);
            var view = tab.Get<GameActivityBtnView>()!;
            view.Init(icon);
            if (!first) first = view;
        }
        item_grid.Reposition();
        item_sv.ResetPosition();
        if (first) first.BgClick();
    }

    public void CheckCommonAwardShow(int uiType) => getCommonAward_go.SetActive(uiType != FestivalLayout);

    public void DelayShowEffect(int uiType) => After(BeforeEffect, () => ShowEffect(uiType));

    public void ShowEffect(int uiType)
    {
        var name = uiType switch { 0 => "hlqp_effect", FestivalLayout => "xianmengtq_effect", _ => "" };
        if (name.Length > 0) Global.LoadEffect(name, effect_spr);
    }

    public void GameActivityViewClickBtn(GameActivityBtnView? pressed)
    {
        if (!pressed || pressed == curSelectBtnView || pressed.IconPicData is not { } icon) return;
        if (curSelectBtnView) curSelectBtnView.Select(false);
        curSelectBtnView = pressed;
        CheckCommonAwardRP();
        pressed.Select(true);
        UIEffectNode.EndOfPage();
        var uId = icon.nID;
        LoggerHelper.Debug($"打开活动通用界面==uId-->{uId}==IconId-->{icon.nEnterIconID}");
        var source = JsonDB.Get_func_dynamic_openDB(uId)?._sourceName ?? JsonDB.Get_lumosysDB(uId)?._sourceName;
        if (!string.IsNullOrEmpty(source)) PanelTemplates.Load(source, page => LoadResourceDone(page, uId));
    }

    /// <summary>A page that comes after another tab was chosen is dropped.</summary>
    public void LoadResourceDone(Node? retValue, int param)
    {
        if (Destroyed || !retValue || curSelectBtnView.OrNull()?.IconPicData?.nID != param) return;
        if (activityPanel) activityPanel.DestroyNow();
        activityPanel = retValue.Copy(panel_tf);
        activityPanel.Name = retValue.Name;
        activityPanel.QXReset();
        if (activityPanel.Get<CustomBehavior>() is { } view)
        {
            view.PanelInstanceId = PanelInstanceId;
            view.Init(param);
        }
        UIManager.GetInstance().ChangeInternalLayer(PanelInstanceId, activityPanel, PageAboveFrame, 0);
    }

    public void CheckCommonAwardRP()
    {
        if (curSelectBtnView.OrNull()?.IconPicData is not { } icon) return;
        commonAwardRp_go.SetActive(icon.nPanelAwardFlag == 1);
        Global.SetGreyRecursively(getCommonAward_go, icon.nPanelAwardFlag != 1);
    }

    public void RefreshCommonAwardRP(object? param) => CheckCommonAwardRP();

    public void GetCommonAwardClick()
    {
        if (curSelectBtnView.OrNull()?.IconPicData is not { } icon) return;
        ToServer.GameActivity.ClaimFreeRewardOfActivity(new() { nIconId = icon.nID });
    }

    public void CloseClick() => UIManager.GetInstance().Close(PanelName);

    protected override void OnCreate()
    {
        close_go.OnClick(CloseClick);
        getCommonAward_go.OnClick(GetCommonAwardClick);
        this.Listen<GameActivityBtnView?>(GameActivityViewData.GameActivityView_ClickBtn, GameActivityViewClickBtn);
        this.Listen<object?>(GameActivityViewData.GameActivityView_RefreshCommonAwardRP, RefreshCommonAwardRP);
    }

    /// <summary>Tabs are drawn above the frame.</summary>
    protected override void OnFirstFrame()
    {
        if (item_sv.Panel is { } tabs && Node.GetAbove<Panel>() is { } frame) tabs.Depth = frame.Depth + AboveFrame;
    }
}
