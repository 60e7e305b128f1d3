using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>The tip of anything but equipment: what it is, how many there are, where to get more and what to do with it.</summary>
public sealed partial class NormalItemTipsView : Component
{
    private const int ModelSystem = 3007;
    private const int MountBook = 57;
    private const int BeautyBook = 59;

    public PubItemView? itemInitData;
    public UI3DModel? ui3DModel;
    public PubPowerData? pubPowerData;

    /// <summary>The ways to get it never stand higher.</summary>
    public float gotoBtnLimitPosY = -205;

    private static InterCharacter? Own => Global.mInterClient.OrNull()?.mMainCharacter;

    public void InitItemData(UtilNormalItemTipsData? tips)
    {
        if (tips is null || JsonDB.Get_itemdefDB(tips.itemId) is not { } row) return;
        TipParts.ShowCell(ref itemInitData, new UtilItemParam { mTypeID = tips.itemId, CanClick = false, mParent = itemIcon_tf });
        bg_spr.SpriteName = TipParts.Ground(row._quality);
        itemName_lbl.Text = ColorFormatHelper.GetHexColorByQuality(row._quality, false, true) + row._name;
        typeDesc_lbl.Text = row._type_desp;
        SetSkillShow(row._sub_type is MountBook or BeautyBook);
        ShowDescription(row);
        hasNum_lbl.Text = Global.GetTip("P&N_I_T&1", tips.haveNum > 0 ? tips.haveNum : InterItemDef.GetItemNumInBag(tips.itemId));
        condition_lbl.Text = row._need_level < 1 ? "" : Global.GetTip(
            "P&N_I_T&2", ColorFormatHelper.GetEnoughColorHex((Own?.mLevel ?? 0) >= row._need_level, false) + row._need_level);
        bindTips_go.SetActive(TipParts.IsBound(Own?.mItems.GetValueOrDefault(tips.pos)));
        ShowSellPrice(row);
        ShowGotoBtnItems(row);
        ShowEventBtnItems(tips.btnList);
        ShowModel(row);
    }

    /// <summary>Books of skills need less room.</summary>
    public void SetSkillShow(bool flag)
    {
        condition_lbl.Node.QXSetY(flag ? 196 : 217);
        typeDesc_lbl.Node.QXSetY(flag ? 196 : 217);
        skillDontShow_go.SetActive(!flag);
        gotoBtnPanel_go.SetActive(!flag);
        bg_spr.Height = flag ? 355 : 609;
        descBg_spr.Height = flag ? 200 : 371;
        eventBtn_grid.Node.QXSetY(flag ? -82 : -264);
        Node.QXSetY(flag ? -150 : 0);
    }

    public void SetMeiRenSkill(bool flag) => SetSkillShow(flag);

    public void ShowSellPrice(itemdefDB row) => TipParts.ShowYield(row, sellPrice_lbl, sellIcon_spr);

    public void ShowGotoBtnItems(itemdefDB row)
    {
        gotoBtnPanel_go.SetActive(row._button_name.Length > 0);
        if (row._button_name.Length == 0) return;
        Rows.Fill<ItemTipsGotoBtnView, string>(
            gotoBtn_grid, ItemTipsGotoBtn_pref, row._button_name.Split('|'), (button, way) => button.InitData(way, row._item_id));
    }

    public void ShowEventBtnItems(List<UtilButtonParam> buttons) =>
        TipParts.ShowButtons(buttons, eventBtn_grid, destroyBtn_tf, ItemTipsEventBtn_pref);

    public void ShowModel(itemdefDB row)
    {
        var shown = row._avatar_id > 0 && ui3DModel;
        modelPanel_go.SetActive(shown);
        descPanel_tf.QXSetXY(shown ? 279 : 0, -37);
        if (!shown) return;
        ui3DModel!.LoadOtherModel(new PlayerSculptParam { centerSprite = model_spr, instanceID = row._avatar_id, systemUId = ModelSystem });
        if (pubPowerData) pubPowerData.SetPower(row._combat_effectiveness, false);
        else pubPowerData = Global.uiMsgReceive.OrNull()?.AddPubPower(power_tf, row._combat_effectiveness);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        ui3DModel = UI3DModelMgr.Pool(model_spr.Node);
        if (ui3DModel) ui3DModel.SetRotateStatus(false);
    }

    private void ShowDescription(itemdefDB row)
    {
        itemDesc_lbl.Text = "[927A71]" + row._desp;
        gotoBtnPanel_go.QXSetY(Math.Min(gotoBtnLimitPosY, itemDesc_lbl.Node.LocalPosition.Y - itemDesc_lbl.Height - 24));
        itemDesc_sv.ResetPosition();
    }
}
