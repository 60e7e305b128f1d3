using System.Numerics;
using fashion;
using LogicLibrary;
using static LogicLibrary.FashionSystemPanelLogic;

namespace Lantern;

/// <summary>Suits of looks: what belongs to each, what its steps give, and how it looks.</summary>
public sealed partial class FashionSuitPanelView : CustomBehavior
{
    private const int SuitHelp = 142;
    private const int OfSuit = 3;
    private const float Folded = 0.01f, FoldSeconds = 0.1f;

    public PubPowerData? pubPowerData;

    /// <summary>Cells by look, and by suit.</summary>
    public readonly Dictionary<int, FashionSuitItemView> suitItemDic = [];
    public readonly Dictionary<int, FashionSuitTypeItemView> typeItemDic = [];

    /// <summary>Every step is active.</summary>
    public bool IsActive;

    /// <summary>Above 0 the halo is worn.</summary>
    public int State;

    /// <summary>The suit to show first.</summary>
    public int openIndex;

    public bool haveInitIndexParam;
    public FashionSuitTypeItemView? curLeftItemData;

    /// <summary>The attributes are folding in or out.</summary>
    public bool isDoAttrAnim;

    /// <summary>One request puts the halo on and off: a second press on a slow line would take back the first.</summary>
    private ExpectedAnswer halo;

    private static FashionSystemPanelLogic Logic => ModelManager.Instance.Get<FashionSystemPanelLogic>();

    public override void Init(object? param)
    {
        if (param is int suit) openIndex = suit;
    }

    public void InitTypeItem()
    {
        haveInitIndexParam = openIndex > 0;
        foreach (var id in Logic.fashionSuitList)
        {
            if (JsonDB.Get_fashionsuitDB(id) is not { } row) continue;
            if (My.Character.mLevel < row._open_level || TimerManager.serverOpenDates < row._open_date) continue;
            if (openIndex < 1) openIndex = id;
            var cell = Global.AddWidget<FashionSuitTypeItemView>(itemType_grid.Node, FashionSuitTypeItem_pref)!;
            cell.Node.SetActive(true);
            cell.Init(row);
            typeItemDic[id] = cell;
        }
        itemType_grid.Reposition();
    }

    /// <summary>Chooses a suit: the one that was asked for, else the last with something to do, else the first.</summary>
    public void ResRedPointInfo(S_C_ResRedPointInfo answer)
    {
        if (answer.nRedPointType != OfSuit) return;
        FashionSuitTypeItemView? marked = null;
        foreach (var (place, point) in answer.redPointList.Index())
        {
            if (!typeItemDic.TryGetValue(point.nID, out var cell)) continue;
            cell.redPoint_go.SetActive(point.nRPNum > 0);
            if (point.nRPNum <= 0 || haveInitIndexParam) continue;
            marked = cell;
            if (place > 0) openIndex = point.nID;
        }
        if (typeItemDic.TryGetValue(openIndex, out var chosen)) chosen.ItemClick();
        var target = marked ? marked.Node : itemType_grid.Node.Children.FirstOrDefault();
        if (target) leftScrollBar_sbar.Value = Global.GetScrollBarValue(itemType_grid, typeSV_sv, target);
        activeAttrRedPoint_go.SetActive(curLeftItemData && curLeftItemData.redPoint_go.ActiveSelf);
    }

    public void GetAllSuitActNumberData(S_C_GetAllSuitActNumberData answer)
    {
        foreach (var suit in answer.suitList)
        {
            if (typeItemDic.TryGetValue(suit.nSuitID, out var cell)) cell.SetSuitNumState(suit.nActFashionNum);
        }
    }

    public void LeftItemClick(FashionSuitTypeItemView cell)
    {
        if (cell.db is not { } suit) return;
        if (curLeftItemData) curLeftItemData.effect_tf.SetActive(false);
        curLeftItemData = cell;
        cell.effect_tf.SetActive(true);
        cell.LoadEffect();
        Logic.ReqInterfaceInfo(OfSuit, suit._id);
        Mark(leftSelect_tf, cell.icon_tex.Node);
        fashionName_lbl.Text = suit._suit_name;
        FashionGrade.Show(quality_spr, suit._quality);
        rightSelect_tf.SetActive(false);
        InitRightItem(cell.itemIdList, suit._id, guanZhiItemGrid_grid, FashionSuitItem_pref, suitItemDic, cell);
        fashionsuitScrollView_sv.ResetPosition();
        RefreshRightAttr(cell);
        RefreshPower(cell);
        RefreshModelOrUI(cell);
    }

    /// <summary>Pieces of suits that are models of their own have no mark.</summary>
    public void RightItemClick(FashionSuitItemView cell)
    {
        if (cell.modelId == 0) Mark(rightSelect_tf, cell.icon_spr.Node);
    }

    public void ActivateClick()
    {
        if (curLeftItemData && curLeftItemData.db is { } suit) Logic.ReqActSuitAttr(suit._id, curLeftItemData.hasItemCount);
    }

    public void DressEffectClick()
    {
        if (halo.IsDue || !curLeftItemData || curLeftItemData.db is not { } suit) return;
        halo.Expect();
        Logic.ReqDressHalo(suit._id);
    }

    public void DressSuitClick()
    {
        if (curLeftItemData && curLeftItemData is { isAllWear: false, db: { } suit }) Logic.ReqDressSuit(suit._id);
    }

    public void AttrShowClick()
    {
        isDoAttrAnim = true;
        rightBgKuang_go.SetActive(true);
        rightBgKuang_go.LocalScale = new Vector3(Folded);
        attrShow_go.SetActive(false);
        Motion.Scale(rightBgKuang_go, Vector3.One, FoldSeconds).Then(() => isDoAttrAnim = false);
        sxGrid_grid.Reposition();
        shuXSv_sv.ResetPosition();
    }

    public void RightBgKuangClick()
    {
        if (isDoAttrAnim) return;
        isDoAttrAnim = true;
        Motion.Scale(rightBgKuang_go, new Vector3(Folded), FoldSeconds).Then(() =>
        {
            isDoAttrAnim = false;
            rightBgKuang_go.SetActive(false);
            attrShow_go.SetActive(true);
        });
    }

    public void ZhongClick() => UIManager.GetInstance().Open(FashionTab.fashionallattrpanelName);

    public void WenhaoClick() => Global.ShowHelp(SuitHelp);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        this.Listen<FashionSuitTypeItemView>(FashionLeftSuitItemData_ItemClick, LeftItemClick);
        this.Listen<FashionSuitItemView>(FashionRightItemData_ItemClick, RightItemClick);
        this.Listen<S_C_ResSuitInfo>(FashionSystemPanel_ResSuitInfo, ResSuitInfo);
        this.Listen<S_C_ResRedPointInfo>(FashionSystemPanel_ResRedPointInfo, ResRedPointInfo);
        this.Listen<S_C_UpdateSuitActAttrNum>(FashionSystemPanel_UpdateSuitActAttrNum, UpdateSuitActAttrNum);
        this.Listen<S_C_UpdateHaloState>(FashionSystemPanel_UpdateHaloState, UpdateHaloState);
        this.Listen<S_C_GetAllSuitActNumberData>(FashionSystemPanel_GetAllSuitActNumberData, GetAllSuitActNumberData);
        ui3DModel = FashionPreview.On(model_spr.Node);
    }

    protected override void OnFirstFrame()
    {
        pubPowerData = Global.AddWidget<PubPowerData>(power_tf, pubPower_pref);
        pubPowerData.OrNull()?.Node.SetActive(true);
        typeSV_sv.VerticalScrollBar = leftScrollBar_sbar;
        InitTypeItem();
        typeSV_sv.UpdateScrollBars();
        Logic.ReqGetAllSuitActNumberData();
        Logic.ReqInterfaceRedPointInfo(OfSuit);
    }

    private static void Mark(Node frame, Node icon)
    {
        frame.SetParent(icon);
        frame.LocalPosition = Vector3.Zero;
        frame.QXHideShow();
    }
}
