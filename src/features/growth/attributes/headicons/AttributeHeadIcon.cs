namespace Lantern;

/// <summary>One head icon of the picker: chosen by a tap when it is his, else the tap leads to where he gets it.</summary>
public sealed partial class AttributeHeadIcon : Component
{
    public const string Selected = "attribute_SelectItem";

    /// <summary>The types of activation: given by another function, or bought with a material.</summary>
    public const int Earned = 1, Painted = 2;

    private const int WornState = 0, ActiveState = 1, LockedState = 2;
    private const int HeadIconLook = 2200;

    /// <summary>The grid sorts by it: worn, activated, locked.</summary>
    public int m_State;
    public bool isActive;

    private int goPanelId;
    private string material = "";

    public static int WornId => My.Character.mPlayerSystem.GetValueOrDefault(HeadIconLook);

    public static string OwnFrame => Global.FrameOrPlain(Global.GetSelfHeadIconBgName());

    public int IconId { get; private set; }

    public int ActType { get; private set; }

    public void Init(int iconid, string iconName, string getWay, int panelId)
    {
        RefreshIconBg();
        (IconId, goPanelId) = (iconid, panelId);
        Icon.Set(icon, iconName);
        getWayLabel.Text = getWay.Replace('#', '\n');
        SetRedPoint(false);
        if (iconid > 0 && JsonDB.Get_headiconDB(iconid) is { } row) (ActType, material) = (row._act_type, row._material);
        SetState(iconid == 0);
    }

    public void SetState(bool active)
    {
        m_State = IconId == WornId ? WornState : active ? ActiveState : LockedState;
        (isActive, Node.Name) = (active, $"{m_State}_{IconId}");
        var (forSale, hidden) = (!active && ActType == Painted, !active && ActType != Painted);
        actProp.SetActive(forSale);
        shield.SetActive(hidden);
        icon.Node.SetActive(!hidden);
        Global.SetGrey(icon, forSale);
        if (!forSale) return;
        propNum.Text = GetMaterialType_Num()[1].ToString();
        LoadPropTextrue();
    }

    public void RefreshIconBg() => Icon.Set(iconBg, OwnFrame);

    public void SetRedPoint(bool state) => redPoint.SetActive(state);

    /// <summary>Item and count.</summary>
    public int[] GetMaterialType_Num()
    {
        var need = CellPair.Of(material);
        return [need.Id, need.Amount];
    }

    public void LoadPropTextrue() => Icon.Set(propTex, GetMaterialType_Num()[0].ToString());

    public void ClickItem()
    {
        if (isActive) MsgDispatch.SendMsg(Selected, new Dictionary<string, object> { ["this"] = Node, ["iconId"] = IconId }, true);
        else if (ActType == Painted) ClickPropItem();
        else SystemOpenUtil.OpenPanel(goPanelId);
    }

    public void ClickPropItem()
    {
        var cost = GetMaterialType_Num();
        UIManager.OpenPanel(AttributeBuyTipPanelView.PanelName, new HeadIconParam(IconId, cost[0], cost[1], Activated));
    }

    protected override void OnEnable() => RefreshIconBg();

    private void Activated()
    {
        if (Destroyed) return;
        SetRedPoint(false);
        SetState(true);
        ClickItem();
    }
}
