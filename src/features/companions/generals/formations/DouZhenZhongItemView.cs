namespace Lantern;

/// <summary>A seat of a formation.</summary>
public sealed partial class DouZhenZhongItemView : Component
{
    private const int FrameSize = 68;

    public int petId;
    public int formationId;
    public int PosId;
    public int level;
    public pet_baseDB? pet_BaseDB;

    public void SetInfo(int general, int formation, int seat, int formationLevel)
    {
        (petId, formationId, PosId, level) = (general, formation, seat, formationLevel);
        pet_BaseDB = JsonDB.Get_pet_baseDB(general);
        icon_spr.Node.SetActive(pet_BaseDB is not null);
        jia_spr.Node.SetActive(pet_BaseDB is null);
        itemName_lbl.Text = pet_BaseDB?._name ?? "";
        if (pet_BaseDB is null)
        {
            itemBg_spr.SpriteName = "img_wupinlan1";
            return;
        }
        Icon.Set(icon_spr, pet_BaseDB._iconID);
        EquipUtil.SetItemQua(itemBg_spr, pet_BaseDB._quality, FrameSize);
    }

    public void ClickItemBg()
    {
        if (level == 0)
        {
            Global.Alert(Global.GetTip("LW_NONE_TIP", JsonDB.Get_pet_embattleDB(formationId)?._name ?? ""));
            return;
        }
        UIManager.GetInstance().Open("shenjiangembattleselectpanel", new Dictionary<string, int>
        {
            ["formationId"] = formationId, ["petId"] = petId, ["FmPosId"] = PosId, ["level"] = level,
        });
    }
}
