using DataLibrary;

namespace Lantern;

/// <summary>The tab of one system of god power.</summary>
public sealed partial class GodPowerEquipTypeItemData : Component
{
    private IReadOnlyDictionary<string, GodPowerEquipStrengthenDB> strengthenDBDic = new Dictionary<string, GodPowerEquipStrengthenDB>();

    /// <summary>Red points are for the player's own gear.</summary>
    private bool own;

    public GodPowerSubSystemDB? SubSysDB { get; private set; }

    public int SubSystemId => SubSysDB?._subSystemId ?? 0;

    private static GodPowerEquip.S_C_EnterGameSendData? State => ModelManager.Instance.Get<GodPowerEquipPanelLogic>().godPowerEquipData;

    public void InitData(
        GodPowerSubSystemDB row, bool open, bool isOwn, IReadOnlyDictionary<string, GodPowerEquipStrengthenDB> strengthening)
    {
        (SubSysDB, own, strengthenDBDic) = (row, isOwn, strengthening);
        typeName_lbl.Text = row._name;
        ShowOpen(open);
        LoadIcon();
    }

    public void LoadIcon() => UITextureManager.Instance.LoadTexture(new UITextureParam(icon_tex.Node)
    {
        texture = icon_tex, texturePath = AssetsManager.data_CommonTexPath + SubSysDB!._typeIcon,
    }, true);

    public void ItemClick()
    {
        if (SubSysDB is null) return;
        if (lock_go.ActiveSelf) Global.Alert(Global.GetTip("P&G_P_E_P&5", SubSysDB._openNeedPlyLevel));
        else MsgDispatch.SendMsg(GodPowerEquipPanelLogic.CLICK_TYPE_ITEM, this);
    }

    public void UpdateOpen()
    {
        if (own) ShowOpen(State?.nOpenSystem.Contains(SubSystemId) == true);
    }

    public void CheckRedPoint() =>
        redPoint_go.SetActive(own && SubSysDB is not null && Enumerable.Range(1, GodPowerRules.Parts).Any(HasWork));

    private void ShowOpen(bool open)
    {
        lock_go.SetActive(!open);
        redPoint_go.SetActive(false);
        if (open) CheckRedPoint();
    }

    private bool HasWork(int part)
    {
        var place = GodPowerRules.PlaceOf(SubSystemId, part);
        var best = GodPowerPieces.Best(SubSystemId, part)?._DB;
        if (My.Character.mItems.GetValueOrDefault(place) is not { } worn) return best is not null;
        var row = JsonDB.Get_itemdefDB(worn.mTypeID);
        return best is not null && (row is null || row._phase < best._phase)
            || GodPowerRules.CanStrengthen(strengthenDBDic, row, GodPowerPieces.LevelAt(SubSystemId, place), InterItemDef.GetItemNumInBag)
            || State is { } state && GodPowerRules.CanUpgrade(worn.mTypeID, state.nGodPowerValue, InterItemDef.GetItemNumInBag);
    }
}

/// <summary>The player's own pieces.</summary>
internal static class GodPowerPieces
{
    /// <summary>The best in the bag for a part.</summary>
    public static InterItem? Best(int system, int part) =>
        GodPowerRules.Best(My.Session.BagItemDic.Values, piece => piece.mTypeID, GodPowerRules.SubTypeOf(system, part));

    public static int LevelAt(int system, int place) => ModelManager.Instance.Get<GodPowerEquipPanelLogic>().LevelAt(system, place);

    public static void ShowName(Label label, int type)
    {
        if (JsonDB.Get_itemdefDB(type) is { } row) (label.Text, label.Colour) = (row._name, EquipUtil.GetLabelColor(row._quality, false));
    }

    public static void Wear(int system, InterItem piece) =>
        ToServer.GodPowerEquip.WearGodPowerEquipment(new() { nSystemId = system, nEquipId = piece.mTypeID, nPos = piece.mPosition });
}
