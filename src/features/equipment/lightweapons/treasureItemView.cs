using DataLibrary;
using LightWeaponSystem;

namespace Lantern;

/// <summary>A light weapon in the list of the window.</summary>
public sealed partial class treasureItemView : Component
{
    private const int QualitySize = 104;

    private lightWeaponCfgDB? db;
    private lightWeaponInfo? mInfo;
    private Sprite? stateBgSpr;

    public lightWeaponCfgDB? GetDB() => db;

    public lightWeaponInfo? GetInfo() => mInfo;

    public void SetInfo(lightWeaponInfo info)
    {
        (mInfo, db) = (info, JsonDB.Get_lightWeaponCfgDB(info.nId));
        SetUI();
        UnSelctItem();
    }

    public void SetUI()
    {
        if (mInfo is not { } info || db is null) return;
        name_lbl.Text = db._lightWeapon_name;
        lv_lbl.Text = Global.GetTip("G_S_P_D_11459", info.nStep);
        SetIcon();
        state_go.SetActive(info.nWear > 0);
        Global.SetGreyRecursively(item_go, info.nCe < 1);
        if (LightWeaponRules.Step(info.nId, info.nStep) is { _consume: [var cost, ..] } && JsonDB.Get_itemdefDB(cost._key) is { } item)
        {
            EquipUtil.SetItemQua(quality_spr, item._quality, QualitySize);
        }
    }

    /// <summary>Its node bears the name of what is shown, which is not loaded again.</summary>
    public void SetIcon()
    {
        var icon = db is null ? "" : LightWeaponRows.Icon(db);
        if (icon_tex.Node.Name == icon) return;
        UITextureManager.Instance.LoadTexture(
            new UITextureParam(icon_tex.Node) { texturePath = AssetsManager.data_GoodIconPath + icon, texture = icon_tex }, true);
        icon_tex.Node.Name = icon;
    }

    /// <param name="state">0 for one that is not active.</param>
    public void SetState(int state)
    {
        if (stateBgSpr) stateBgSpr.SpriteName = state != 0 ? "img_slsd_lvdixiao" : "img_slsd_hongdixiao";
        state_lbl.EffectColour = state != 0 ? QXUtil.BuildColor(3, 94, 11, 255) : QXUtil.BuildColor(119, 47, 47, 255);
        state_lbl.Text = Global.GetTip(state != 0 ? "S_E_R_P_1" : "R_P_10");
    }

    public void SelectItem()
    {
        select_spr.Alpha = 1;
        MsgDispatch.SendMsg(LightWeaponSystemViewData.LightW_SelectItem, this, true);
    }

    public void UnSelctItem() => select_spr.Alpha = 0;

    public void SetRedPoint(bool isShow) => redpoint_go.SetActive(isShow);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => stateBgSpr = state_go.Get<Sprite>();

    private void OnClickItem()
    {
        PlaySound();
        SelectItem();
    }
}
