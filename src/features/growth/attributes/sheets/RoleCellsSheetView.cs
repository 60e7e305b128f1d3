using InterMsg;

namespace Lantern;

public sealed partial class RoleCellsSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        var me = My.Character;
        var other = new InterGhost
        {
            roleID = me.roleID + 1, mName = "Su Yichen", mAllce = 284610, mGhostJob = UtilJobType.job103, mGhostGender = UtilSexType.man,
            mCloth = -1, mWeapon = -1, mInfoItems = new(me.mItems.Where(item => item.Key < 0)),
        };
        Global.uiMsgReceive!.ShowPubPlayerShowPrefab(new PubPlayerShowParam(figure_tf, false, other, 0, true, false, true));
        gains[0].SetData("Life", "8352", "+490");
        gains[1].SetData("Armour", "170", "+5");
        sums[0].Init(UtilAttriType.Life, 490);
        sums[1].Init(UtilAttriType.CriticalRate, 1234);
        (tip.title_lbl.Text, tip.num_lbl.Text, tip.attriItem_lbl.Text) = ("Strength", "Lv. 3", "Life 200\nAttack 4");
        buttons[0].Init();
        buttons[1].SetItem(new InterItem { mTypeID = me.mItems[UtilEquipPos.Weapon].mTypeID, mUpgradeCount = 7 });
        buttons[2].SetLabelTipActive(false);
        buttons[2].StartLoading = true;
    }
}
