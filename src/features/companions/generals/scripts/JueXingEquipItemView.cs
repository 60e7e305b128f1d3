using DataLibrary;

namespace Lantern;

/// <summary>
/// A place for a piece that a general needs to awaken. The panel around it is a script, which hears what is to be put on.
/// </summary>
public sealed partial class JueXingEquipItemView : Component
{
    public const string Wear = "OnSlaveAwakeEquipClick";

    private const int Missing = 0, Worn = 1;

    /// <summary>0 while it stands for no place.</summary>
    public int equipPos;
    public JueXingEquipData? cacheInfo;

    /// <summary>The frames of the qualities.</summary>
    public readonly List<int> qua = [6, 2, 3, 1, 5];

    public void SetData(int pos)
    {
        equipPos = pos;
        ShowMarks(null);
    }

    public void SetEquipData(JueXingEquipData data)
    {
        cacheInfo = data;
        var row = JsonDB.Get_itemdefDB(data.typeID);
        Node.SetActive(row is not null);
        if (row is null) return;
        Global.SetGreyRecursively(grey_go, data.state != Worn);
        equipQua_spr.SpriteName = $"img_wupinlan{qua.ElementAtOrDefault(row._quality)}";
        Icon.Set(equipIcon_tex, row._icon_id.ToString());
        phase_lbl.Text = Global.GetTip("G_S_P_D_11459", row._phase);
        ShowMarks(data);
    }

    public void OnItemChange(object? param)
    {
        if (cacheInfo is not null && Node.ActiveSelf) SetEquipData(cacheInfo);
    }

    public void ClickEquipItem()
    {
        if (equipPos == 0 || cacheInfo is null) return;
        if (cacheInfo.state != Worn && IsInBag(cacheInfo)) MsgDispatch.SendMsg(Wear, equipPos, true);
        else Global.ShowItemTips(cacheInfo.typeID);
    }

    protected override void OnCreate() => this.Listen<object?>(InterProtocol.cNotifyItemChange, OnItemChange);

    private static bool IsInBag(JueXingEquipData data) => CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(data.typeID, 1, false, false);

    private void ShowMarks(JueXingEquipData? data)
    {
        var canWear = data is { state: Missing } && IsInBag(data);
        equipDressTick_go.SetActive(data?.state == Worn);
        equipDressAdd_go.SetActive(canWear);
        redPoint_go.SetActive(canWear);
    }
}
