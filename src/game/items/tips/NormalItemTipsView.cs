using static Lantern.TipParts;

namespace Lantern;

/// <summary>The tip of anything but equipment: what it is, how many there are, where to get more and what to do with it.</summary>
public sealed partial class NormalItemTipsView : Component
{
    // The tip of a skill book

    private const int CompactBody = 200;
    private const int CompactPlace = -150;

    public PubItemView? itemInitData;

    private bool compact;

    public void InitItemData(UtilNormalItemTipsData? tips)
    {
        if (tips is null || JsonDB.Get_itemdefDB(tips.itemId) is not { } row) return;
        itemInitData = ItemCell.Show(itemIcon_tf, new UtilItemParam { mTypeID = tips.itemId, CanClick = false });
        bg_spr.SpriteName = Ground(row._quality);
        itemName_lbl.Text = NameOf(row);
        typeDesc_lbl.Text = row._type_desp;
        SetSkillShow(InterItemDef.IsMountSkill(row._sub_type) || InterItemDef.IsMeiRenSkill(row._sub_type));
        hasNum_lbl.Text = Global.GetTip("P&N_I_T&1", tips.haveNum > 0 ? tips.haveNum : InterItemDef.GetItemNumInBag(tips.itemId));
        condition_lbl.Text = row._need_level < 1 ? "" : LevelText("P&N_I_T&2", Own?.mLevel >= row._need_level, row._need_level);
        ConditionSpecialShow(row);
        bindTips_go.SetActive(Holds(tips) && IsBound(Own?.mItems.GetValueOrDefault(tips.pos)));
        var soul = InterItemDef.IsSignatureSoulItem(tips.itemId) ? JsonDB.Get_EquipSignatureDB(tips.itemId) : null;
        ShowSellPrice(row);
        ShowEventBtnItems([.. tips.btnList ?? [], .. InlayButton(tips, row, soul)]);
        var content = Stack(
            (countDown_go, ShowText(countDown_lbl, countDown_lbl.Text)),
            (itemDesc_go, ShowText(itemDesc_lbl, soul is null ? row._desp : "")),
            (signatureItem_go, ShowSignature(row, soul)),
            (gotoBtnPanel_go, ShowGotoBtnItems(row)));
        bg_spr.Height = Fit(
            descPanel_tf, itemDesc_sv, compact ? Math.Min(content, CompactBody) : content,
            foot_tf, sellPrice_lbl.Node, destroyBtn_tf, eventBtn_grid);
        ShowModel(row);
        if (ShenJiangSkillTipsView) ShenJiangSkillTipsView.ClickClose();
    }

    /// <summary>The tip of a skill book is short and stands low, so that the skills above it stay in sight.</summary>
    public void SetSkillShow(bool flag)
    {
        compact = flag;
        skillDontShow_go.SetActive(!flag);
        Node.QXSetY(flag ? CompactPlace : 0);
    }

    public void SetMeiRenSkill(bool flag) => SetSkillShow(flag);

    /// <summary>Some things ask for the level of the mount.</summary>
    public void ConditionSpecialShow(itemdefDB row)
    {
        if (row._need_level > 0 && InterItemDef.IsMountSkillBook(row._sub_type)
            && ModelManager.Instance.Get<DataLibrary.MountBasePanelViewData>().mountInfo is { } mount)
        {
            condition_lbl.Text = Global.GetTip("P&N_I_T&13", mount.nLevel >= row._need_level ? Good : Bad, row._need_level);
        }
    }

    public void ShowSellPrice(itemdefDB row) => ShowYield(row, sellPrice_lbl, sellIcon_spr);

    /// <summary>A function that this client lacks has no name to show, and is left out. Answers how high they are.</summary>
    public int ShowGotoBtnItems(itemdefDB row) => ShowSection<ItemTipsGotoBtnView, string>(
        gotoBtnPanel_go,
        gotoBtn_grid,
        ItemTipsGotoBtn_pref,
        [.. row._button_name.Split('|').Where(way => JsonDB.system_openDBDict.ContainsKey(way.Split(';', '#')[0].QXToInt()))],
        (button, way) => button.InitData(way, row._item_id));

    public void ShowEventBtnItems(List<UtilButtonParam>? buttons) =>
        ShowButtons(buttons, eventBtn_grid, destroyBtn_tf, ItemTipsEventBtn_pref);

    public void PlaySound() => Global.OpenCloseSound();
}
