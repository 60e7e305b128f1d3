using DataLibrary;

namespace Lantern;

/// <summary>Strengthens the places of one system, and lifts what is worn there to its next phase.</summary>
public sealed partial class GodPowerEquipUpPhasePanelData : CustomBehavior
{
    public const string PanelName = "godpowerequipupphasepanel";

    /// <summary>The two pages, by the parameter "tag".</summary>
    public const int Strengthening = 1, Upgrading = 2;

    /// <summary>The highest system that has a button here.</summary>
    public int showSubId = int.MaxValue;

    private readonly GodPowerEquipPanelLogic godPowerEquipLogic = ModelManager.Instance.Get<GodPowerEquipPanelLogic>();
    private readonly Dictionary<string, GodPowerEquipStrengthenDB> strengthenDBDic = GodPowerRules.StrengtheningRows();
    private readonly Dictionary<int, GodPowerEquipUpItemData> leftItemDic = [];
    private readonly List<GPTypeBtnItemView> types = [];
    private readonly EffectSet effects = new();

    private int curSystemID;
    private int curSelectTag = Strengthening;
    private GodPowerEquipUpItemData? lastSelectLeftItem;
    private PubPowerData? powerData;
    private bool changed;

    private InterItem? Piece => lastSelectLeftItem ? My.Character.mItems.GetValueOrDefault(lastSelectLeftItem.Position) : null;

    /// <param name="param">"systemID" and "tag": the system and the page to begin with.</param>
    public override void Init(object? param)
    {
        if (param is null) return;
        if (BusParam.Get<int>(param, "tag") is Upgrading) curSelectTag = Upgrading;
        if (types.Find(type => type.subSystemId == BusParam.Get<int>(param, "systemID")) is { } wanted) SelctTypeBtn(wanted);
        ShowTag(curSelectTag);
    }

    public GodPowerEquipStrengthenDB? GetStrengthenDB(int system_id, int dress_pos, int level) =>
        strengthenDBDic.GetValueOrDefault(GodPowerRules.Key(system_id, dress_pos, level));

    public void CloseClick() => UIManager.GetInstance().Close(PanelName);

    public void StrengthenTagClick() => ShowTag(Strengthening);

    public void UpPhaseTagClick() => ShowTag(Upgrading);

    protected override void OnCreate()
    {
        this.Listen<ItemChange>(InterMsg.InterProtocol.cNotifyItemChange, change => changed |= change.clientmsg != 1);
        this.Listen<GodPowerEquipUpItemData>(GodPowerEquipPanelLogic.UPPANELCLICKLEFTITEM, ClickLeftItem);
        this.Listen(GodPowerEquipPanelLogic.UPDATE_STRENGTHEN_DATA, UpdateStrengthenData);
        this.Listen(GodPowerEquipPanelLogic.UPDATE_UPGRADESUCC_DATA, Refresh);
        this.Listen<GPTypeBtnItemView>(GodPowerEquipPanelLogic.GodPower_SelectTypeBtn, SelctTypeBtn);
        powerData = Global.uiMsgReceive.OrNull()?.AddPubPower(strPower_tf, 0);

        var systems = JsonDB.GodPowerSubSystemDBDict.Values
            .Where(row => row._openNeedPlyLevel <= My.Character.mLevel && row._subSystemId <= showSubId);
        Rows.Fill<GPTypeBtnItemView, GodPowerSubSystemDB>(type_tf, GPTypeBtnItem_pref, systems, (type, row) =>
        {
            type.SetInfo(row, 0);
            types.Add(type);
        });
        if (types.Count > 0) SelctTypeBtn(types[0]);
    }

    /// <summary>Whatever came or went may be a piece or a material: the changes of a frame make one refresh.</summary>
    protected override void OnLateUpdate()
    {
        if (!changed) return;
        changed = false;
        Refresh();
    }

    private void SelctTypeBtn(GPTypeBtnItemView type)
    {
        // The page that composes has such buttons too.
        if (!types.Contains(type) || curSystemID == type.subSystemId) return;
        curSystemID = type.subSystemId;
        foreach (var other in types) other.ShowSelected(other == type);
        leftItemDic.Clear();
        var parts = Enumerable.Range(1, GodPowerRules.Parts);
        Rows.Fill<GodPowerEquipUpItemData, int>(item_grid, GodPowerEquipUpItem_pref, parts, (cell, part) =>
        {
            var place = GodPowerRules.PlaceOf(curSystemID, part);
            cell.InitData(part, place, curSystemID);
            leftItemDic[place] = cell;
        });
        item_sv.ResetPosition();
        ShowRedPoints();
        ClickLeftItem(leftItemDic[GodPowerRules.PlaceOf(curSystemID, 1)]);
    }

    private void ClickLeftItem(GodPowerEquipUpItemData cell)
    {
        if (!leftItemDic.ContainsValue(cell)) return;
        lastSelectLeftItem = cell;
        foreach (var other in leftItemDic.Values) other.Select = other == cell;
        ShowPage();
    }

    private void ShowTag(int tag)
    {
        curSelectTag = tag;
        strengthenOn_go.SetActive(tag == Strengthening);
        upPhaseOn_go.SetActive(tag == Upgrading);
        ShowRedPoints();
        ShowPage();
    }

    private void ShowPage()
    {
        noEquipTips_tf.SetActive(Piece is null);
        strengthenPanel_go.SetActive(Piece is not null && curSelectTag == Strengthening);
        upPhasePanel_go.SetActive(Piece is not null && curSelectTag == Upgrading);
        if (Piece is not { } piece) return;
        if (curSelectTag == Strengthening) ShowStrengthening(piece);
        else ShowUpgrade(piece);
    }

    private void Refresh()
    {
        foreach (var cell in leftItemDic.Values) cell.RefreshItem();
        ShowRedPoints();
        ShowPage();
    }

    /// <summary>Those of the page that is shown, on the pieces; those of either on its tab.</summary>
    private void ShowRedPoints()
    {
        foreach (var cell in leftItemDic.Values) cell.UpdateRedPoint(HasWork(cell, curSelectTag));
        strengthenRP_go.SetActive(leftItemDic.Values.Any(cell => HasWork(cell, Strengthening)));
        upPhaseRP_go.SetActive(leftItemDic.Values.Any(cell => HasWork(cell, Upgrading)));
    }

    private bool HasWork(GodPowerEquipUpItemData cell, int tag)
    {
        if (godPowerEquipLogic.godPowerEquipData is not { } own) return false;
        if (My.Character.mItems.GetValueOrDefault(cell.Position) is not { } piece) return false;
        var row = JsonDB.Get_itemdefDB(piece.mTypeID);
        return tag == Strengthening
            ? GodPowerRules.CanStrengthen(strengthenDBDic, row, cell.GetStrLevel(), InterItemDef.GetItemNumInBag)
            : GodPowerRules.CanUpgrade(piece.mTypeID, own.nGodPowerValue, InterItemDef.GetItemNumInBag);
    }

    private void UpdateStrengthenData()
    {
        Refresh();
        effects.Play("zhuangbei_shengji_effect", eff_spr.Node);
    }
}
