using InterMsg;
using Lantern.Engine;
using static Lantern.TipParts;

namespace Lantern;

/// <summary>The tip of anything but equipment: what it is, how many there are, where to get more and what to do with it.</summary>
public sealed partial class NormalItemTipsView : Component
{
    private const int ModelSystem = 3007;
    private const int ForMount = 58;
    private const int BesideModel = 196;

    public PubItemView? itemInitData;
    public UI3DModel? ui3DModel;
    public PubPowerData? pubPowerData;

    public void InitItemData(UtilNormalItemTipsData? tips)
    {
        if (tips is null || JsonDB.Get_itemdefDB(tips.itemId) is not { } row) return;
        itemInitData = ItemCell.Show(itemIcon_tf, new UtilItemParam { mTypeID = tips.itemId, CanClick = false });
        bg_spr.SpriteName = Ground(row._quality);
        itemName_lbl.Text = NameOf(row);
        typeDesc_lbl.Text = row._type_desp;
        hasNum_lbl.Text = Global.GetTip("P&N_I_T&1", tips.haveNum > 0 ? tips.haveNum : InterItemDef.GetItemNumInBag(tips.itemId));
        condition_lbl.Text = row._need_level < 1 ? "" : LevelText("P&N_I_T&2", Own?.mLevel >= row._need_level, row._need_level);
        ConditionSpecialShow(row);
        bindTips_go.SetActive(IsBound(Own?.mItems.GetValueOrDefault(tips.pos)));
        var soul = InterItemDef.IsSignatureSoulItem(tips.itemId) ? JsonDB.Get_EquipSignatureDB(tips.itemId) : null;
        ShowSellPrice(row);
        ShowEventBtnItems([.. tips.btnList ?? [], .. InlayButton(tips, row, soul)]);
        var content = Stack(
            (countDown_go, ShowText(countDown_lbl, countDown_lbl.Text)),
            (itemDesc_go, ShowText(itemDesc_lbl, soul is null ? row._desp : "")),
            (signatureItem_go, ShowSignature(soul)),
            (gotoBtnPanel_go, ShowGotoBtnItems(row)));
        bg_spr.Height = Fit(descPanel_tf, itemDesc_sv, content, foot_tf, sellPrice_lbl.Node, destroyBtn_tf, eventBtn_grid);
        ShowModel(row);
    }

    /// <summary>Some things ask for the level of the mount.</summary>
    public void ConditionSpecialShow(itemdefDB row)
    {
        if (row is { _sub_type: ForMount, _need_level: > 0 } && ModelManager.Instance.Get<DataLibrary.MountBasePanelViewData>().mountInfo is { } mount)
        {
            condition_lbl.Text = Global.GetTip("P&N_I_T&13", mount.nLevel >= row._need_level ? Good : Bad, row._need_level);
        }
    }

    public void ShowSellPrice(itemdefDB row) => ShowYield(row, sellPrice_lbl, sellIcon_spr);

    /// <summary>Answers how high they are.</summary>
    public int ShowGotoBtnItems(itemdefDB row) => ShowSection<ItemTipsGotoBtnView, string>(
        gotoBtnPanel_go,
        gotoBtn_grid,
        ItemTipsGotoBtn_pref,
        row._button_name.Split('|', StringSplitOptions.RemoveEmptyEntries),
        (button, way) => button.InitData(way, row._item_id));

    public void ShowEventBtnItems(List<UtilButtonParam>? buttons) => ShowButtons(buttons, eventBtn_grid, destroyBtn_tf, ItemTipsEventBtn_pref);

    public void ShowModel(itemdefDB row)
    {
        var shown = row._avatar_id > 0 && ui3DModel;
        modelPanel_go.SetActive(shown);
        descPanel_tf.QXSetX(shown ? BesideModel : 0);
        if (!shown) return;
        var model = new PlayerSculptParam { centerSprite = model_spr, instanceID = row._avatar_id, systemUId = ModelSystem };
        if (Own is { } own && InterItemDef.ItemTipsIsGender(row._avatar_id)) (model.job, model.gender) = (own.mJob, own.mGender);
        ui3DModel!.LoadOtherModel(model);
        if (pubPowerData) pubPowerData.SetPower(row._combat_effectiveness, false);
        else pubPowerData = Global.uiMsgReceive.OrNull()?.AddPubPower(power_tf, row._combat_effectiveness);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        ui3DModel = UI3DModelMgr.Pool(model_spr.Node);
        if (ui3DModel) ui3DModel.SetRotateStatus(false);
    }
}
