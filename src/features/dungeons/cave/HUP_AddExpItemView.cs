namespace Lantern;

/// <summary>An incense, how many there are, and how long it burns.</summary>
public sealed partial class HUP_AddExpItemView : Component
{
    public const string BgClick = "BgClick", ResetSelectState = "ResetSelectState", RefreshShowInfoId = "RefreshShowInfo";

    public int itemId, curNum;
    public bool selectedIs;

    public void InitShowInfo(ScrollView list, itemdefDB row)
    {
        itemId = row._item_id;
        LoggerHelper.Debug($"地宫挂机==ItemId=={itemId}");
        Icon.Set(expItem_tex, row._icon_id.ToString());
        bgSpr_go.SpriteName = EquipUtil.GetQualityBgSprName(row._quality);
        name_lbl.Text = row._name;
        var duration = row._use.Split(';').ElementAtOrDefault(1);
        if (int.TryParse(duration, out var seconds)) time_lbl.Text = Global.GetTip("PHU_Minute", seconds / 60);
        RefreshShowInfo(itemId);
    }

    /// <summary>What is chosen already, or missing, tells of itself instead.</summary>
    public void BgSprClick(object? param)
    {
        if (!IsMine(param)) return;
        if (selectedIs || curNum < 1)
        {
            Global.ShowItemTips(itemId);
            return;
        }
        HUP_ExpAddPanelView.selectItemId = itemId;
        MsgDispatch.SendMsg(PlaceHangUpPanelView.RefreshSelectId, itemId);
        MsgDispatch.SendMsg(ResetSelectState);
        Select(true);
    }

    public void ResetSelectedState(object? param)
    {
        if (itemId != HUP_ExpAddPanelView.selectItemId) Select(false);
    }

    public void RefreshShowInfo(object? param)
    {
        if (!IsMine(param)) return;
        curNum = InterItemDef.GetItemNumInBag(itemId);
        num_lbl.Text = curNum.ToString();
        Global.SetGrey(expItem_tex, curNum < 1);
    }

    public void BgSprBtnClick()
    {
        Global.OpenCloseSound();
        LoggerHelper.Debug("地宫挂机==加经验页面==点击 Item");
        MsgDispatch.SendMsg(BgClick, itemId);
    }

    protected override void OnCreate()
    {
        this.Listen<object?>(BgClick, BgSprClick);
        this.Listen<object?>(ResetSelectState, ResetSelectedState);
        this.Listen<object?>(RefreshShowInfoId, RefreshShowInfo);
        this.Listen(InterProtocol.cNotifyItemChange, () => RefreshShowInfo(itemId));
    }

    private bool IsMine(object? param) => int.TryParse(param?.ToString(), out var item) && item == itemId;

    private void Select(bool on)
    {
        selectedIs = on;
        selectState_spr.Node.SetActive(on);
    }
}
