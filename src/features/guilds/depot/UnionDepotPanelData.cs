using LogicLibrary;

namespace Lantern;

/// <summary>The guild's depot beside the player's own things.</summary>
public sealed partial class UnionDepotPanelData : CustomBehavior
{
    private const int Help = 126;
    private const int GuildThings = 2, OwnThings = 1;
    private const int NoTab = -1;

    // The levels of growth systems, by which their gear is measured
    private const int MagicArray = 300, Footprint = 401, SoulRing = 407, Shield = 408;

    /// <summary>In the order in which they were marked.</summary>
    public readonly List<int> want2DestroyPosList = [];

    public bool isEnterDestroyUI;

    private readonly List<InterItem> bagItemList = [], depotItemList = [];
    private bool bagChanged, depotChanged;

    /// <summary>One of the tabs of <see cref="ItemShelf"/>.</summary>
    public int mShowType { get; private set; } = NoTab;

    /// <summary>Only what the player himself can use.</summary>
    public bool SelectUsableStatus
    {
        get => selectUsableFlag_go.ActiveSelf;
        set => selectUsableFlag_go.SetActive(value);
    }

    private static UnionSystemLogic Logic => ModelManager.Instance.Get<UnionSystemLogic>();

    public void UpdateButtonStatus()
    {
        var officer = Logic.HasPermission((int)UnionSystemLogic.UnionTitle.Sec_Leader);
        openDestroy_go.SetActive(officer && !isEnterDestroyUI);
        openSetting_go.SetActive(officer && !isEnterDestroyUI);
        destroyStatus_go.SetActive(isEnterDestroyUI);
        select_go.SetActive(isEnterDestroyUI);
    }

    public void ShowTypeBag()
    {
        bagItemList.Clear();
        var own = My.Session.BagItemDic.Values.Concat(My.Session.PetItemDic.Values).Concat(My.Session.FourSysEquipInBag.Values);
        bagItemList.AddRange(own.Where(item => CanBeLeft(item) && ItemShelf.Shows(mShowType, item.mTypeID)));
        bagItem_grid.Count = Math.Max(bagItemList.Count + 5, InterItemDef.BagSize());
    }

    /// <summary>Many things may change in one frame; the list is made once for them all.</summary>
    public void ShowDepotData() => depotChanged = true;

    public void Process_Item_Change(object? change)
    {
        if (BusParam.Get<int>(change, "clientmsg") == 1) return;
        depotChanged |= BusParam.Get<int>(change, "bagType") == GuildThings;
        bagChanged |= BusParam.Get<int>(change, "bagType") == OwnThings;
    }

    public void UpdateDepotMoneyData(int points) =>
        moneyNum_lbl.Text = Global.GetTip("U_D_P_D_11739") + " " + StringHelper.GetMoneyShortNum(points, 0);

    public void OnItemSelect(object? param)
    {
        if (param is not UnionBagItemData { BagItem: { } item } cell) return;
        if (cell.operateType == UnionBagItemData.Extraction && isEnterDestroyUI)
        {
            if (cell.ChangeSelectStatus()) want2DestroyPosList.Add(item.mPosition);
            else want2DestroyPosList.Remove(item.mPosition);
            return;
        }
        UIManager.OpenPanel("uniondepotoperatepanel", new Dictionary<string, object> { ["type"] = cell.operateType, ["interItem"] = item });
    }

    public void Click_All() => ShowTab(ItemShelf.All, tagAll_go);

    public void Click_Equip() => ShowTab(ItemShelf.Equipment, tagEquip_go);

    public void Click_Item() => ShowTab(ItemShelf.Material, tagMaterial_go);

    public void Click_BaoXiang() => ShowTab(ItemShelf.Box, tagBox_go);

    public void SetSelectGoUI(Node tab)
    {
        foreach (var each in (Node[])[tagAll_go, tagEquip_go, tagMaterial_go, tagBox_go]) each.Part("on").SetActive(each == tab);
    }

    public void SelectUsableItemsClick()
    {
        SelectUsableStatus = !SelectUsableStatus;
        ShowDepotData();
    }

    public void OpenDestroyClick()
    {
        (isEnterDestroyUI, SelectUsableStatus) = (true, false);
        UpdateButtonStatus();
        ShowDepotData();
    }

    public void DestroyClick()
    {
        if (want2DestroyPosList.Count == 0)
        {
            Global.Alert("ALERT_UNION_DEPOT_ITEM_NEED_SELECT", true);
            return;
        }
        ToServer.guild.DestroyDepotItems(new() { itemPosList = [.. want2DestroyPosList] });
        want2DestroyPosList.Clear();
    }

    public void CancelClick()
    {
        isEnterDestroyUI = false;
        want2DestroyPosList.Clear();
        UnSignAllBagItems();
        UpdateButtonStatus();
    }

    public void UnSignAllBagItems()
    {
        foreach (var cell in depotItem_grid.Cells.Values) cell.Get<UnionBagItemData>()!.SelectStatus = false;
    }

    public void OpenSettingClick() => UIManager.OpenPanel("uniondepotsettingpanel");

    public void HelpButtonClick() => Global.ShowHelp(Help);

    public void OpenEventClick() => UIManager.OpenPanel("unionevent", UnionEventOpener.UnionDepotPanel);

    protected override void OnCreate()
    {
        SelectUsableStatus = false;
        Prepare(depotItem_grid, UnionBagItemData.Extraction, depotItemList);
        Prepare(bagItem_grid, UnionBagItemData.Deposit, bagItemList);
        depotItem_grid.Count = InterItemDef.UnionDepotSize();
        this.Listen<object?>(UnionSystemLogic.CLICK_BAG_ITEM, OnItemSelect);
        this.Listen<int>(UnionSystemLogic.UPDATE_DEPOT_MONEY_DATA, UpdateDepotMoneyData);
        this.Listen<object?>(InterProtocol.cNotifyItemChange, Process_Item_Change);
        My.Session.UnionDepotItemDic.Clear();
        ToServer.guild.OpenGuildDepot();
        UpdateButtonStatus();
        ShowTab(ItemShelf.All, tagAll_go, sound: false);
    }

    protected override void OnLateUpdate()
    {
        if (bagChanged) ShowTypeBag();
        if (depotChanged) FillDepot();
        bagChanged = depotChanged = false;
    }

    protected override void OnDestroy()
    {
        if (Global.mInterClient) ToServer.guild.CloseGuildDepot();
    }

    private static bool CanBeLeft(InterItem item) =>
        item.DB is { _guild_depot_integral: >= 0 } && !InterItemDef.CheckItemFlag(item.mItemFlags, InterItemDef.ItemFlag.Bind);

    private static bool IsUsable(InterItem item)
    {
        if (item.DB is not { } row) return false;
        if (row._need_job != 0 && row._need_job != My.Character.mJob) return false;
        if (InterClient.mItemDesp2.TryGetValue(item.mTypeID, out var known) && !EquipUtil.IsEnoughLevelToEquip(known)) return false;
        int? system = item.mTypeID switch
        {
            var type when InterItemDef.IsFazhenEquip(type) => MagicArray,
            var type when InterItemDef.IsTraceEquip(type) => Footprint,
            var type when InterItemDef.IsJadeEquip(type) => SoulRing,
            var type when InterItemDef.IsCapeEquip(type) => Shield,
            _ => null,
        };
        return system is not { } key || My.Character.mPlayerSystemLevelDic.GetValueOrDefault(key) >= row._need_param;
    }

    private void Prepare(RecycledList list, int operateType, List<InterItem> things)
    {
        list.Template = unionBagItem_pref;
        list.Fill = (node, index) =>
        {
            var (cell, item) = (node.Get<UnionBagItemData>()!, things.ElementAtOrDefault(index));
            cell.SetData(operateType, item);
            if (operateType == UnionBagItemData.Deposit || item is null) return;
            cell.SelectStatus = want2DestroyPosList.Contains(item.mPosition);
        };
    }

    private void FillDepot()
    {
        // What somebody else has taken is marked no longer, whatever lies in its place next.
        want2DestroyPosList.RemoveAll(place => !My.Session.UnionDepotItemDic.ContainsKey(place));
        depotItemList.Clear();
        depotItemList.AddRange(My.Session.UnionDepotItemDic.Values.Where(item => !SelectUsableStatus || IsUsable(item)));
        depotItem_grid.Refill();
    }

    private void ShowTab(int tab, Node button, bool sound = true)
    {
        if (sound) Global.OpenCloseSound();
        if (mShowType == tab) return;
        mShowType = tab;
        SetSelectGoUI(button);
        ShowTypeBag();
        bagItem_sv.ResetPosition();
    }
}
