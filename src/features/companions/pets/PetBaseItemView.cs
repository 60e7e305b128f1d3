using HousePet;
using static DataLibrary.PetSystemViewData;

namespace Lantern;

/// <summary>A house pet in the list. The template <c>pets-entry</c>.</summary>
public sealed partial class PetBaseItemView : Component
{
    private const int CellSize = 68;

    public UtilPetParam param = new();
    public housePet_baseDB? DB;
    public HousePetInfo? Info;

    public housePet_starDB? nowDb;

    /// <summary>What one more star brings and takes; none at the last one.</summary>
    public housePet_starDB? nextDb;

    public int itemId;
    public int need;

    // What there is to do for it

    public bool isCanLvUp;
    public bool isCanStarUp;
    public bool isCanWash;

    public UtilPetParam GetParam() => param;

    public housePet_baseDB? GetDB() => DB;

    public HousePetInfo? GetInfo() => Info;

    public int GetKey() => PetRules.StarKey(param.id, param.starNum);

    public void SetInfo(housePet_baseDB row) => DB = row;

    public void SetInfo(HousePetInfo info) => Info = info;

    public void SetInfo(UtilPetParam pet)
    {
        (param, DB, Info) = (pet, pet.db, pet.info);
        nowDb = JsonDB.Get_housePet_starDB(GetKey());
        nextDb = nowDb is { _next_star: > 0 } ? JsonDB.Get_housePet_starDB(nowDb._next_star) : null;
        if (CellPair.WholeOf(nextDb?._upgrade_cost) is [var cost, ..]) (itemId, need) = cost;
        if (DB is not null) Draw(pet, DB);
    }

    public void SetRp(bool show) => redPoint_go.SetActive(show);

    public void SetRpState(bool lvUp, bool starUp, bool wash) => (isCanLvUp, isCanStarUp, isCanWash) = (lvUp, starUp, wash);

    public void BgClick()
    {
        Global.OpenCloseSound();
        MsgDispatch.SendMsg(Pet_SelectItem, this);
        MsgDispatch.SendMsg(Pet_RefreshPanel, this);
    }

    private void Draw(UtilPetParam pet, housePet_baseDB row)
    {
        name_lbl.Text = EquipUtil.GetEffectLabelColor(row._quality) + row._name;
        quality_spr.SpriteName = Global.GetPetQuality(row._quality);
        EquipUtil.SetItemQua(qualityBg_spr, row._quality, CellSize);
        Icon.Set(icon_tex, row._h_id);
        starNum_lbl.Text = pet.IsOwned
            ? ColorFormatHelper.GetHexColorByQuality(row._quality, false, false) + Global.GetTip("Pet_star", pet.info.star)
            : ColorFormatHelper.ChangeSingleUIColor(Global.GetTip("PET_N1"), UtilUIColor.Red);
        lv_lbl.Text = pet.info.level.ToString();
        Global.SetGreyRecursively(ui_go, !pet.IsOwned);
        state_go.SetActive(pet.IsInBattle);
        SetRp(pet.IsActive > 0);
    }
}
