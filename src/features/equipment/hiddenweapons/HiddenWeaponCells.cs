using DataLibrary;
using HiddenWeapon;

namespace Lantern;

/// <summary>One of all hidden weapons, on the overview.</summary>
public sealed partial class hiddenWeaponItemView : Component
{
    private hiddenWeapon_baseDB? DB;
    private HiddenWeaponInfo? Info;
    private int index = -1;

    public hiddenWeapon_baseDB? GetDb() => DB;

    public HiddenWeaponInfo? GetInfo() => Info;

    public void SetDB(hiddenWeapon_baseDB db, int index)
    {
        (DB, this.index) = (db, index);
        name_lbl.Text = db._name;
        Icon.Set(icon_spr, db._icon);
    }

    /// <param name="info">None for a weapon that he does not have.</param>
    public void SetInfo(HiddenWeaponInfo? info)
    {
        Info = info;
        lock_go.SetActive(info is null);
        tag_spr.Node.SetActive(info is not null);
        num_lbl.Node.SetActive(info is { nLevel: > 0 });
        Global.SetGrey(icon_spr, info is null);
        if (info is not null)
        {
            name_lbl.Text = HiddenWeaponTexts.Name(info, DB);
            tag_spr.SpriteName = HiddenWeaponTexts.Data.GetSuitType(info.nSuitType);
            num_lbl.Text = $"+{info.nLevel}";
            quaBg_spr.SpriteName = EquipUtil.GetQualityBgSprName(info.nQuality);
        }
        CheckRp();
    }

    /// <summary>It could be made now.</summary>
    public void CheckRp() => rp_go.SetActive(Info is null && DB is { } row && HiddenWeaponSystemViewData.allPower >= row._active_limit
        && row._active_consume.All(cost => InterItemDef.GetItemNumInBag(cost._key) >= cost._value));

    protected override void OnCreate()
    {
        lock_go.SetActive(false);
        Global.OpenCloseSound();
    }

    private void Choose()
    {
        if (index >= 0) MsgDispatch.SendMsg(HiddenWeaponSystemViewData.HiddenWeapon_ClickItem, index, true);
    }
}

/// <summary>One of his hidden weapons, beside the pages where he works on them.</summary>
public sealed partial class hiddenWeaponRefineItemView : Component
{
    private HiddenWeaponInfo? Info;
    private hiddenWeapon_baseDB? DB;

    public HiddenWeaponInfo? GetInfo() => Info;

    public hiddenWeapon_baseDB? GetDB() => DB;

    public int GetId() => Info?.nId ?? 0;

    public void SetInfo(HiddenWeaponInfo? info)
    {
        Info = info;
        tag_spr.Node.SetActive(info is not null);
        Global.SetGreyRecursively(item_tf, info is null);
        if (info is null) return;
        DB = JsonDB.Get_hiddenWeapon_baseDB(info.nId);
        name_lbl.Text = HiddenWeaponTexts.ColouredName(info, DB);
        lv_lbl.Text = info.nSuitLv > 0 ? $"{Global.GetTip("P&H_W_P&13")}+{info.nSuitLv}" : "";
        quaBg_spr.SpriteName = EquipUtil.GetQualityBgSprName(info.nQuality);
        num_lbl.Text = $"+{info.nLevel}";
        Icon.Set(icon_spr, DB?._icon ?? "");
        RefreshSuit(info.nSuitType);
    }

    /// <param name="systemId">The page that is open.</param>
    public void CheckRp(int systemId) => HiddenWeaponTexts.ShowRedPoint(rp_go, GetId(), systemId);

    public void SetRp(bool isShow) => rp_go.SetActive(isShow);

    public void RefreshSuit(int typeId) => tag_spr.SpriteName = HiddenWeaponTexts.Data.GetSuitType(typeId);

    private void Choose()
    {
        MsgDispatch.SendMsg(HiddenWeaponSystemViewData.HiddenWeapon_ClickLeftItem, this);
        Global.OpenCloseSound();
    }
}

/// <summary>A weapon in the ring of models.</summary>
public sealed partial class HiddenWeaponModelView : Component
{
    /// <summary>How the models stand is set for this one.</summary>
    private const int Models = 1015;

    private int index = -1;
    private UI3DModel? ui3dModel;

    /// <summary>The model stays while it is the same.</summary>
    public void InitData(hiddenWeapon_baseDB? db, int index)
    {
        if (db is null || model_spr.Node.Name == db._model.ToString()) return;
        this.index = index;
        model_spr.Node.Name = db._model.ToString();
        ui3dModel.OrNull()?.LoadOtherModel(new PlayerSculptParam
        {
            systemUId = Models, instanceID = db._model, controlShowByRenderQ = true, centerSprite = model_spr,
        });
    }

    protected override void OnCreate()
    {
        ui3dModel = UI3DModelMgr.Still(model_spr.Node);
    }

    private void Choose()
    {
        if (index >= 0) MsgDispatch.SendMsg(HiddenWeaponSystemViewData.HiddenWeapon_ClickItem, index, true);
    }
}
