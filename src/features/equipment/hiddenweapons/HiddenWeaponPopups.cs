using DataLibrary;

namespace Lantern;

/// <summary>A hidden weapon that the player does not have yet: what making it takes, and the power that his others must have.</summary>
public sealed partial class unactiveHiddenWeaponPanelView : CustomBehavior
{
    private const string Missing = "[87898F]", Met = "[33BF28]";

    private hiddenWeapon_baseDB? DB;
    private bool canActive;

    public override void Init(object? param)
    {
        DB = param as hiddenWeapon_baseDB;
        if (DB is not { } row) return;
        name_lbl.Text = row._name;
        Icon.Set(icon_spr, row._icon);
        var strong = HiddenWeaponSystemViewData.allPower >= row._active_limit;
        canActive = strong;
        if (row._active_consume is [var cost, ..])
        {
            ItemCell.ShowCost(needItem_tf, cost._key, cost._value);
            canActive &= InterItemDef.GetItemNumInBag(cost._key) >= cost._value;
        }
        condtion_lbl.Text = row._active_limit == 0 ? "" : (strong ? Met : Missing) + Global.GetTip("HWlimit_Tip", row._active_limit);
        Global.SetGreyRecursively(active_go, !canActive);
    }

    /// <summary>He may buy what is missing while it is open.</summary>
    protected override void OnCreate() => this.Listen((int)InterProtocol.cNotifyItemChange, () => Init(DB));

    /// <summary>The server says why not.</summary>
    private void ActiveClick()
    {
        if (DB is not { } row) return;
        HiddenWeaponTexts.Data.Send_Active(row._id);
        if (canActive) Close();
    }

    private void MaskClick() => Close();

    private static void Close() => UIManager.GetInstance().Close("unactivehiddenweaponpanel");
}

/// <summary>Asks whether a weapon shall leave its set for the one that was rolled.</summary>
public sealed partial class changeSuitPopUpPanelView : Component
{
    private const int Width = 588, Height = 334;

    private int nId;

    public void SetTagInfo(int _Id, int type1, int type2)
    {
        nId = _Id;
        tag1_spr.SpriteName = HiddenWeaponTexts.Data.GetSuitType(type1);
        tag2_spr.SpriteName = HiddenWeaponTexts.Data.GetSuitType(type2);
        (tag1_lbl.Text, tag2_lbl.Text) = (HiddenWeaponTexts.SetName(type1), HiddenWeaponTexts.SetName(type2));
    }

    protected override void OnCreate() => PopupFrame.Show(bg_tf, Global.GetTip("A_U_G_P_L_10119"), OnClickClose, Width, Height);

    private void LButtonClick() => OnClickClose();

    private void RButtonClick()
    {
        HiddenWeaponTexts.Data.Send_Refine(HiddenWeaponSystemViewData.JoinSet, nId, 0);
        OnClickClose();
    }

    private static void OnClickClose() => UIManager.GetInstance().Close("changesuitpopuppanel");
}
