using fashion;
using LogicLibrary;

namespace Lantern;

/// <summary>A look in the list of its tab: what it is, its stars, and whether it is worn or has something to do.</summary>
public partial class FashionCell : Component
{
    public int starLvl;

    /// <summary>0 is not owned, 2 is worn.</summary>
    public int state;

    /// <summary>The icon that was shown last.</summary>
    public string nameIcon = "";

    /// <summary>Of the chosen name, and of the others.</summary>
    public Colour lableColor1 = Colour.Parse("F0CD83"), lableColor2 = Colour.Parse("EFE6D0");

    private int needLvl = -1, needDate = -1;

    public FashionData selfFashionData { get; private set; } = new();

    /// <summary>What the tab hears when the look is chosen.</summary>
    protected virtual string Selection => "";

    protected virtual int FrameSide => 72;

    public void InitShowInfo(ScrollView uIScrollView, int id, bool activeState, FashionData fashionData)
    {
        InitDefault();
        Node.Need<DragScroll>().ScrollView = uIScrollView;
        (selfFashionData, state) = (fashionData, fashionData.nState);
        Init(id, activeState);
        RefreshItemInfo(fashionData);
        RefreshWearState(fashionData);
        ItemChange(null);
    }

    public void InitDefault()
    {
        (starLvl, needDate, state, needLvl) = (0, -1, 0, -1);
        star_go.SetActive(false);
        redPoint_go.SetActive(false);
        state_spr.Node.SetActive(false);
    }

    /// <summary>Hides the cell while the look is not for this level or this day.</summary>
    public void Init(int itemId, bool activeState)
    {
        if (Row() is not { } row) return;
        (needLvl, needDate) = (row._show, row._open_date);
        Node.SetActive(CheckNeedShow());
        if (!CheckNeedShow()) return;
        nameIcon = FashionLooks.IconOf(row._icon);
        ShowIcon(nameIcon);
        itemName_lbl.Text = row._name;
        EquipUtil.SetItemQua(itemQua_spr, row._quality, FrameSide);
        FashionLooks.ShowRarity(quality_spr, quaEffList, row._quality);
    }

    public bool CheckNeedShow() => CheckLevel(needLvl) && CheckOpenDate(needDate);

    public static bool CheckLevel(int lvl) => lvl >= 1 && My.Character.mLevel >= lvl;

    public static bool CheckOpenDate(int openDate) => TimerManager.serverOpenDates >= openDate;

    public void RefreshItemInfo(FashionData? data)
    {
        if (data is null) return;
        (selfFashionData, state, starLvl) = (data, data.nState, data.nStar);
        Global.SetGrey(icon_spr, data.nState < 1);
        star_go.SetActive(data.nStar >= 1);
        starLvl_lbl.Text = data.nStar.ToString();
    }

    public void RefreshWearState(FashionData? data)
    {
        if (data is not null) (selfFashionData, state) = (data, data.nState);
        state_spr.Node.SetActive(data?.nState == 2);
    }

    /// <summary>Something came into the bag or left it.</summary>
    public void ItemChange(object? param)
    {
        if (Row() is not { } row) return;
        redPoint_go.SetActive(TakesMaterial(row) && (state < 1 ? HoldsMaterial(row) : row._time <= 0 && CanRise()));
    }

    /// <summary>The server's counts. A look that is not in them stays as it is.</summary>
    public void RefreshRedPoint(List<RedPointData> redPointDatas)
    {
        if (Row() is not { } row) return;
        if (!TakesMaterial(row)) redPoint_go.SetActive(false);
        else if (GetRedPointData(redPointDatas) is { } point) redPoint_go.SetActive(IsMarked(row, point));
    }

    public RedPointData? GetRedPointData(List<RedPointData> redPointDatas) => redPointDatas.Find(point => point.nID == selfFashionData.nID);

    public void SettingClickState(bool clickState)
    {
        rightSelect_tf.SetActive(clickState);
        itemName_lbl.Colour = clickState ? lableColor1 : lableColor2;
    }

    public void ClickItemSelf(Node go) => ClickItem();

    public void ClickItem()
    {
        Node.GetAbove<fashionScrollView_svView>().OrNull()?.RefreshItemClickState(selfFashionData);
        MsgDispatch.SendMsg(Selection, selfFashionData);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => this.Listen<object?>(InterProtocol.cNotifyItemChange, ItemChange);

    protected virtual void ShowIcon(string icon) => Icon.Set(icon_spr, icon);

    /// <summary>Whether the look is activated and raised with material at all.</summary>
    protected virtual bool TakesMaterial(fashionsystemDB row) => row._fashionType <= 0;

    protected virtual bool IsMarked(fashionsystemDB row, RedPointData point) =>
        selfFashionData.nState >= 1 && (point.nRPNum >= 1 || HoldsMaterial(row));

    protected static bool HoldsMaterial(fashionsystemDB row) => FashionLooks.Holds(row._material_id);

    protected bool CanRise() => FashionSystemPanelLogic.CheckUpGradeMaterialEnough(selfFashionData.nID, starLvl);

    private fashionsystemDB? Row() => JsonDB.Get_fashionsystemDB(selfFashionData.nID);
}
