using DataLibrary;

namespace Lantern;

/// <summary>A general who could sit on a seat.</summary>
public sealed partial class PetZhenWeiItemView : Component
{
    public const string Clicked = "PetZhenWeiItem_ClickItem";

    private const int FrameSize = 68;

    public int slaveId;

    /// <summary>The formation that he sits in; 0 for none.</summary>
    public int joinFormationId;
    public long useCe;

    /// <summary>Who has the seat now; 0 for nobody.</summary>
    public int joinSlave;
    public int FmPosId;

    private static ShenJiangSystemViewData Model => ModelManager.Instance.Get<ShenJiangSystemViewData>();

    public static string GetItemQuality(int quality) => QualityLetter.Alone(quality);

    public void SetInfo(int general, int ownFormation, long power, int seated, int seat, int formation)
    {
        (slaveId, joinFormationId, useCe, joinSlave, FmPosId) = (general, ownFormation, power, seated, seat);
        Fresh();
    }

    public void ChangeSelectState(bool chosen) => Select_spr.Node.SetActive(chosen);

    /// <summary>A second tap takes the choice back.</summary>
    public void ClickItem() => MsgDispatch.SendMsg(Clicked, Select_spr.Node.ActiveSelf ? null : this);

    /// <summary>
    /// The attribute by which he is compared with the one who sits there; -1 for his power. Seats that are parted by # are no pairs
    /// and name none.
    /// </summary>
    public int GetFormationIdPosKey()
    {
        var seats = Global.SplitItemConfig(GeneralRules.Formation(joinFormationId, 1)?._pos_attr ?? "");
        return FmPosId >= 1 && FmPosId <= seats.Count ? (int)seats[FmPosId - 1].X : -1;
    }

    private static long Value(ShenJiangData general, int type) =>
        type < 0 ? general.State.nCE : general.sSlaveInfo?.slaveAttrAllList.Find(value => value.nAttrKey == type)?.nAttrValue ?? 0;

    private bool IsBetter(ShenJiangData general, ShenJiangData seated)
    {
        var key = GetFormationIdPosKey();
        return Value(general, key) > Value(seated, key);
    }

    private void Fresh()
    {
        if (Model.ShenJiangDataDict.GetValueOrDefault(slaveId) is { } general)
        {
            var row = general.pet_baseDB;
            EquipUtil.SetItemQua(iconQuality_spr, row._quality, FrameSize);
            qua_spr.SpriteName = GetItemQuality(row._quality);
            Icon.Set(icon_spr, row._iconID);
            var awakening = Model.GetSlaveAwakeLevel(slaveId);
            itemName_lbl.Text = row._name + (awakening > 0 ? $"+{awakening}" : "");
            level_lbl.Text = Global.GetTip("PetEmbattleItemLua_level_lbl", general.State.nLevel);
            power_lbl.Text = Global.GetTip("PetEmbattleSelectPanelLua_power", general.State.nCE);
            var seated = Model.ShenJiangDataDict.GetValueOrDefault(joinSlave);
            if (seated is not null || joinSlave == 0) state_spr.Node.SetActive(seated is null || IsBetter(general, seated));
        }
        var formation = joinFormationId == 0 ? null : JsonDB.Get_pet_embattleDB(joinFormationId);
        zhenFaName_lbl.Text = formation?._name ?? "";
        zhenFa_go.SetActive(formation is not null);
    }
}
