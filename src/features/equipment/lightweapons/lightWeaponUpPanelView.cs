/*
 * Shows one light weapon with its model, its attributes, the gain of the next grade and the first
 * item of the cost. Init takes the weapon's info and SetData looks up the rows for its id and
 * step. The button sends a request, and the server's answer brings a new info that goes through
 * SetData again.
 */
using DataLibrary;
using LightWeaponSystem;

namespace Lantern;

/// <summary>Activates one light weapon, or raises its grade. It shows whichever weapon the last answer was about.</summary>
public sealed partial class lightWeaponUpPanelView : CustomBehavior
{
    private const int Width = 538, Height = 594;

    private lightWeaponInfo? itemInfo;
    private lightWeaponCfgDB? db;
    private UI3DModel? ui3DModel;

    public override void Init(object? param)
    {
        // Opened without a parameter, the panel keeps the weapon it showed before.
        if (param is null) return;
        itemInfo = param as lightWeaponInfo;
        SetData();
    }

    public void SetData()
    {
        if (itemInfo is not { } info || LightWeaponRules.Step(info.nId, info.nStep) is not { } nowDB) return;
        // _next_step is the key of a row, not a step number: 1002 after step 1 of weapon 1, and 0
        // on the last step.
        CreateAttriItem(nowDB, nowDB._next_step > 0 ? JsonDB.Get_lightWeaponStepDB(nowDB._next_step) : null);
        ShowModel(nowDB._lightWeapon_model);
        db = JsonDB.Get_lightWeaponCfgDB(info.nId);
        name_lbl.Text = db?._lightWeapon_name ?? "";
        // An nCe below 1 is taken as not activated. UpClick makes the same test, so label and
        // request agree.
        up_lbl.Text = Global.GetTip(info.nCe < 1 ? "F_S_P_2" : "Upgrade_lv");
        up_go.SetActive(nowDB._next_step > 0);
        // Only the first cost is named, with the count in the bag before the count needed, as in
        // (1/2).
        needItem_lbl.Text = nowDB is { _next_step: > 0, _consume: [var cost, ..] } && JsonDB.Get_itemdefDB(cost._key) is { } item
            ? $"{item._name} ({InterItemDef.GetItemNumInBag(cost._key)}/{cost._value})"
            : "";
    }

    protected override void OnCreate()
    {
        ui3DModel = UI3DModelMgr.Pool(icon_spr.Node);
        this.Listen<S_C_LightWeaponHandleSuccess>(LightWeaponSystemViewData.LightW_SetResult, Result_SetWeapon);
        PopupFrame.Show(bg_tf, Global.GetTip("LIGHTWEAPONS_NEXT"), OnClickClose, Width, Height);
    }

    private void CreateAttriItem(lightWeaponStepDB nowDB, lightWeaponStepDB? nextDB) =>
        Rows.Fill<LightWeaponGainView, DBVector2>(attri_tf, attri_pref, nowDB._base_attributes, (line, pair) =>
        {
            // Without a next grade the pair is compared with itself, which gives 0 and no arrow.
            // Moonwater going from grade 1 to 2 shows life 30 and +30.
            var next = nextDB?._base_attributes.FirstOrDefault(other => other._key == pair._key) ?? pair;
            line.SetUI(pair._key, pair._value, next._value - pair._value);
        });

    private void ShowModel(int avata)
    {
        var me = My.Character;
        // The player's own figure, in his present clothes, holds the weapon that is shown.
        ui3DModel.OrNull()?.LoadClothModel(new PlayerSculptParam
        {
            systemUId = LightWeaponPanelView.Figure, job = me.mJob, gender = me.mGender, clothID = me.mCloth, lWeaponID = avata,
            centerSprite = icon_spr,
        });
    }

    private void UpClick()
    {
        if (itemInfo is not { } info) return;
        ModelManager.Instance.Get<LightWeaponSystemViewData>().Send_SetLightWeapon(
            info.nCe < 1 ? LightWeaponSystemViewData.Activate : LightWeaponSystemViewData.StepUp, info.nId);
    }

    private void Result_SetWeapon(S_C_LightWeaponHandleSuccess answer)
    {
        if (answer.newInfo is null) return;
        itemInfo = answer.newInfo;
        SetData();
    }

    private void OnClickClose() => UIManager.GetInstance().Close("lightweaponuppanel");
}

/// <summary>An attribute, and what the next grade adds.</summary>
public sealed partial class LightWeaponGainView : Component
{
    public void SetUI(int type, int value, int add)
    {
        typeName_lbl.Text = Global.GetDBAttriTypeName(type, false);
        num_lbl.Text = Global.GetAttributeNum(type, value);
        arrow_go.SetActive(add > 0);
        add_lbl.Text = add > 0 ? "+" + Global.GetAttributeNum(type, add) : "";
    }
}
