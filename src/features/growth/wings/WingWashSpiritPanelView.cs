using LogicLibrary;
using WingWashSpirit;
using static LogicLibrary.WingWashSpiritPanelLogic;

namespace Lantern;

/// <summary>The spirits of the wings: their values are unsealed, locked and washed; good ones make suits.</summary>
public sealed partial class WingWashSpiritPanelView : CustomBehavior
{
    private const int Help = 287, Orange = 4, Red = 5;

    public singWashleSpiritNode? curSelectWashSpirit;
    public int curShowModelId, curCostItemIdR, autoBuyIs;

    /// <summary>Item and count of the crystals that are added, or empty.</summary>
    public string curCostItemInfoR = "";

    private readonly List<WingWashSpiritLeftItemView> cells = [];
    private UI3DModel? uI3DModel;

    public singWashleSpiritNode? GetCurSelectWashSpirit =>
        curSelectWashSpirit is { } shown ? curSelectWashSpirit = Logic.GetSingWashleSpiritNode(shown.nId) ?? shown : null;

    private static WingWashSpiritPanelLogic Logic => ModelManager.Instance.Get<WingWashSpiritPanelLogic>();

    protected override void OnCreate()
    {
        uI3DModel = UI3DModelMgr.Pool(model_spr.Node);
        this.Listen(InitPanelShow, InitLeftItemShow);
        this.Listen<singWashleSpiritNode>(ClickLeftItem, SelectLeftItemUpdateShow);
        this.Listen<S_C_WashSpirit>(UpdateLeftItemData, UpdateSpirit);
        this.Listen<object?>(WingWashSpiritPanel_UpdateCostItemShowR, chosen => UpdateCostItemShowR(chosen?.ToString()));
        this.Listen(InterProtocol.cNotifyLevelChange, Logic.RequestWashSpiritPanelData);
        Logic.InitRandQualityData();
    }

    /// <summary>Those that have joined, and the one that comes next.</summary>
    private void InitLeftItemShow()
    {
        var spirits = Logic.SortUnlockWashSpiritData();
        var last = spirits.LastOrDefault()?.nId ?? 0;
        if (Logic.allIdList.Find(id => id > last) is > 0 and var next) spirits.Add(new singWashleSpiritNode { nId = next });
        cells.Clear();
        Rows.Fill<WingWashSpiritLeftItemView, singWashleSpiritNode>(leftItem_grid, leftItemPre, spirits, (cell, spirit) =>
        {
            cells.Add(cell);
            cell.InitShowInfo(spirit);
        });
        leftItem_sv.ResetPosition();
        curSelectWashSpirit ??= spirits.FirstOrDefault();
        if (GetCurSelectWashSpirit is { } selected) SelectLeftItemUpdateShow(selected);
    }

    private void SelectLeftItemUpdateShow(singWashleSpiritNode spirit)
    {
        curSelectWashSpirit = spirit;
        UpdateMiddleShow(spirit);
        UpdateRightShow(spirit);
        UpdateCostItemShowR(null);
        foreach (var cell in cells) cell.SetSelect(spirit.nId);
    }

    private void UpdateSpirit(S_C_WashSpirit changed)
    {
        if (changed.newInfo is not { } spirit)
        {
            Logic.MyDebug("data==空异常");
            return;
        }
        Logic.MyDebug($"单个数据返回==attributeList-->{spirit.attributeList.Count}");
        foreach (var cell in cells) cell.UpdateItemData(spirit);
        if (spirit.nId != curSelectWashSpirit?.nId) return;
        readFirst.Answered();
        curSelectWashSpirit = spirit;
        UpdateMiddleShow(spirit);
        UpdateRightShow(spirit);
        UpdateCostItemShowR(curCostItemInfoR);
    }

    private void UpdateMiddleShow(singWashleSpiritNode spirit)
    {
        power_lbl.Text = spirit.nCe.ToString();
        if (Logic.GetWashSpiritDB(spirit.nId) is not { } row) return;
        curSpiritName_lbl.Text = row._name;
        ShowModel(spirit.nModelId > 0 ? spirit.nModelId : row._modelId);
        Rows.Fill(suitAttributeItem_grid, suitAttributeItem, SpiritRules.Suits(row),
            (line, _, i) => line.GetBelow<Label>()!.Text = Logic.GetSuitAttribute(spirit.nId, i));
    }

    private void ShowModel(int id)
    {
        if (id <= 0 || !uI3DModel || id == curShowModelId) return;
        curShowModelId = id;
        uI3DModel.LoadOtherModel(new PlayerSculptParam
        {
            systemUId = modelSystemID, instanceID = id, _defaultAni = 4, centerSprite = model_spr,
        });
    }

    private void UpdateRightShow(singWashleSpiritNode spirit)
    {
        Logic.MyDebug($"属性数量==attributeList-->{spirit.attributeList.Count}");
        var sealedPlaces = Enumerable.Repeat<sAttribute?>(null, Math.Max(0, SpiritRules.Places - spirit.attributeList.Count));
        Rows.Fill<WingWashSpiritRightItemView, sAttribute?>(
            rightItem_grid, rightItemPre, spirit.attributeList.Concat(sealedPlaces), (row, value) => row.InitShowInfo(spirit.nId, value));
        if (Price(Logic.GetWashSpiritDB(spirit.nId)?._ordinary_clear) is { } price) ItemCell.ShowCost(leftItem_tf, price.Item, price.Count);
    }

    /// <summary>As it is with the values that are locked now.</summary>
    private (int Item, int Count)? Price(string? column) =>
        curSelectWashSpirit is { } spirit && column is not null ? SpiritRules.Price(column, Logic.GetLockAttributeNum(spirit.nId)) : null;

    private void UpdateCostItemShowR(string? chosen)
    {
        var item = CellPair.Of(chosen ?? "").Id;
        var row = Logic.GetWashSpiritDB(curSelectWashSpirit?.nId ?? 0);
        (int Item, int Count)? price = item == 0 ? null
            : new[] { Price(row?._orange_clear), Price(row?._red_clear) }.FirstOrDefault(each => each?.Item == item);
        curCostItemInfoR = price is { } cost ? $"{cost.Item};{cost.Count}" : "";
        curCostItemIdR = price?.Item ?? 0;
        rightAddItem_go.SetActive(price is null);
        rightItem_tf.SetActive(price is not null);
        rightItemDown_lbl.Text = price is null ? Global.GetTip("WingWashSpiritPanel_Tip_4") : JsonDB.Get_itemdefDB(item)?._quality switch
        {
            Red => Global.GetTip("WingWashSpiritPanel_Tip_15"),
            Orange => Global.GetTip("WingWashSpiritPanel_Tip_14"),
            _ => "",
        };
        if (price is not { } shown) return;
        ItemCell.Show(rightItem_tf, new UtilItemParam
        {
            mTypeID = shown.Item, mZipNum = shown.Count, ShowNumInBag = true, freshNum = true, BgClick = _ => RightAddItemClick(),
        });
    }

    private void RightAddItemClick()
    {
        if (curSelectWashSpirit is not { } spirit) return;
        UIManager.OpenPanel(WingWashSpiritSelectItemPanelView.panelName, $"{spirit.nId}|{curCostItemInfoR}");
    }

    private void AttributePreviewClick()
    {
        if (curSelectWashSpirit is { } spirit) UIManager.OpenPanel(WingWashSpiritAttributePreviewPanelView.panelName, spirit.nId);
    }

    private void HelpClick() => Global.ShowHelp(Help);

    private void GouClick()
    {
        autoBuyIs = 1 - autoBuyIs;
        gou_spr.Node.SetActive(autoBuyIs == 1);
    }

    /// <summary>Good values that are not locked would be lost, so he is asked.</summary>
    private void WashSpiritClick()
    {
        if (GetCurSelectWashSpirit is not { } spirit) return;
        Logic.ReadReminder();
        var isGood = Logic.AttributeQualityIsLock(spirit, attributeQuality_4) || Logic.AttributeQualityIsLock(spirit, attributeQuality_5);
        if (Logic.callBugCountTip == 0 || !isGood)
        {
            Wash();
            return;
        }
        Confirm.Show(new TipParam
        {
            Width = 600,
            Height = 370,
            Title = Global.GetTip("WingWashSpiritPanel_Tip_18"),
            Text = Global.GetTip("WingWashSpiritPanel_Tip_19"),
            GouFont = Global.GetTip("WingWashSpiritPanel_Tip_20"),
            GCallBack = Logic.GRequestWashSpiritConfirm,
            RCallBack = () =>
            {
                Wash();
                Logic.KeepReminder();
            },
        });

        void Wash()
        {
            // The second tap of two would pay for other values in place of some that nobody has seen.
            readFirst.Begin(ReadFirst.UntilAnswered);
            Logic.RequestWashSpirit(spirit.nId, curCostItemIdR, autoBuyIs);
        }
    }
}

/// <summary>A spirit in the list; the one that comes next is grey.</summary>
public sealed partial class WingWashSpiritLeftItemView : Component
{
    public singWashleSpiritNode? selfData;

    private static WingWashSpiritPanelLogic Logic => ModelManager.Instance.Get<WingWashSpiritPanelLogic>();

    public void InitShowInfo(singWashleSpiritNode data)
    {
        selfData = data;
        var (row, open) = (Logic.GetWashSpiritDB(data.nId), Logic.IsUnlock(data.nId));
        if (row is not null) Icon.Set(spiritIcon_spr, row._iconName);
        Global.SetGrey(spiritIcon_spr, !open);
        unLockTip_lbl.Text = open ? row?._name ?? "" : Global.GetTip("WingWashSpiritPanel_Tip_10", LevelOf(data));
        SetRpShowState();
    }

    public void SetSelect(int id) => select_spr.Node.SetActive(selfData?.nId == id);

    public void UpdateItemData(singWashleSpiritNode changed)
    {
        if (selfData?.nId == changed.nId) selfData = Logic.GetSingWashleSpiritNode(changed.nId) ?? selfData;
        SetRpShowState();
    }

    private static string LevelOf(singWashleSpiritNode data) => Global.GetTotalLevelString(Logic.GetOpenLimit(data.nId), false);

    private void SetRpShowState() =>
        redPoint_go.SetActive(selfData is { } data && Logic.IsUnlock(data.nId) && data.attributeList.Count < SpiritRules.Places);

    private void ClickBg()
    {
        if (selfData is not { } data) return;
        if (Logic.GetSingWashleSpiritNode(data.nId) is not { } spirit)
        {
            Global.Alert(Global.GetTip("WingWashSpiritPanel_Tip_24", LevelOf(data)));
            return;
        }
        if (select_spr.Node.ActiveSelf) return;
        Logic.MyDebug("点击切换");
        MsgDispatch.SendMsg(ClickLeftItem, spirit);
    }
}

/// <summary>A value against the most that it can be, or a place that is still sealed.</summary>
public sealed partial class WingWashSpiritRightItemView : Component
{
    public int selfId;
    public sAttribute? selfData;

    private static WingWashSpiritPanelLogic Logic => ModelManager.Instance.Get<WingWashSpiritPanelLogic>();

    public bool GetLockIs => selfData?.bLock ?? false;

    public void InitShowInfo(int id, sAttribute? data)
    {
        (selfId, selfData) = (id, data);
        lock_go.SetActive(data is not null);
        unLock_go.SetActive(data is null);
        unLockBtnRp_go.SetActive(data is null);
        progress_go.SetActive(data is not null);
        attributeName_lbl.Text = data is null ? Global.GetTip("WingWashSpiritPanel_Tip_22")
            : Global.GetTip("WingWashSpiritPanel_Tip_21", Global.GetAttributeName(data.key));
        if (data is null) return;
        var most = Logic.GetAttributeDownValue(id, data.key);
        progress_lbl.Text = $"{Global.GetAttributeNum(data.key, data.value)} / {Global.GetAttributeNum(data.key, most)}";
        progress_spr.SpriteName = Logic.GetRandQualityTypeIconName(id, data.key, data.value);
        progress_spr.FillAmount = most > 0 ? (float)data.value / most : 0;
        lock_spr.SpriteName = data.bLock ? "img_xyxl_suo2" : "img_xyxl_suo1";
        Logic.MyDebug($"锁定状态==bLock-->{data.bLock}");
    }

    private void UnLockClick()
    {
        if (Logic.GetWashSpiritDB(selfId) is not { } row || CellPair.WholeOf(row._unseal_consume) is not [var cost, ..]) return;
        var question = Global.GetTip("WingWashSpiritPanel_Tip_25", cost.Amount, ItemName.Of(cost.Id));
        Confirm.Ask(question, () => Logic.RequestUnlockAttrPos(selfId));
    }

    private void LockClick()
    {
        if (selfData is not { } value) return;
        Logic.MyDebug($"点击锁定=={selfId}  {value.key}  {value.nPos}");
        Logic.ToggleLock(selfId, value);
    }
}
