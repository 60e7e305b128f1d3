using System.Numerics;

namespace Lantern;

/// <summary>A list to choose from: books for a mount, or its bloodlines.</summary>
public sealed partial class SkillBookPanelView : CustomBehavior
{
    private SkillBookDate? data;

    public override void Init(object? param)
    {
        if (param is SkillBookDate list) SetInfo(list);
    }

    public void SetInfo(SkillBookDate list)
    {
        data = list;
        title_lbl.Text = list.titleName;
        down_lbl.Text = list.DownTip;
        Rows.Fill<BookItemView, KeyValuePair<int, string>>(book_grid, book_pref, list.itemDic, (row, entry) =>
        {
            row.Node.Name = entry.Key.ToString();
            row.SetInfo(list.bookType, entry.Value, list.btnName, list.buyBtnCallBack, list.bgBtnCallBack);
            if (list.names.TryGetValue(entry.Key, out var name)) row.name_lbl.Text = name;
        });
        book_sv.ResetPosition();
    }

    public void CloseClick() => UIManager.GetInstance().Close(DataLibrary.MountBasePanelViewData.SkillBookPupUp);
}

/// <summary>One of them.</summary>
public sealed partial class BookItemView : Component
{
    public UtilBookType type;
    public int itemId;
    public int needNum;
    public int zipNum = 1;
    public bool canUse;
    public SkillBookDate.ClickBuyBtn? ClickBuyBtn;
    public SkillBookDate.ClickBg? ClickBg;

    public void SetInfo(
        UtilBookType type, string str, string btnName, SkillBookDate.ClickBuyBtn? buyBtnCallBack, SkillBookDate.ClickBg? bgBtnCallBack)
    {
        (this.type, ClickBuyBtn, ClickBg) = (type, buyBtnCallBack, bgBtnCallBack);
        if (CellPair.WholeOf(str) is [var needed, ..]) (itemId, needNum) = needed;
        var held = InterItemDef.GetItemNumInBag(itemId);
        var isBook = type == UtilBookType.MountSkill;
        buy_go.SetActive(btnName.Length > 0 || !isBook);
        if (btnName.Length > 0) buy_lbl.Text = btnName;
        name_lbl.Node.QXSetY(isBook ? 13 : 0);
        held_lbl.Text = isBook && held > 0 ? Global.GetTip("A_P_D_11480") + held : "";
        zipNum = isBook ? 0 : held;
        canUse = CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(itemId, needNum, false, false);
        ItemCell.Show(item_tf, new UtilItemParam
        {
            mTypeID = itemId, mZipNum = isBook ? 0 : needNum, ShowNumInBag = !isBook, freshNum = true, IsSetGrey = !canUse,
            mLocalScale = new Vector3(0.8f), Anim2Scale = new Vector3(0.8f),
        });
        Global.SetGreyRecursively(bg_go, !canUse);
        name_lbl.Text = JsonDB.Get_itemdefDB(itemId) is { } row ? $"{EquipUtil.GetEffectLabelColor(row._quality)}{row._name}[-]" : "";
    }

    public void BgClick()
    {
        if (ClickBg is null) return;
        if (canUse) ClickBg(this);
        else Global.Alert(ItemName.Of(itemId) + Global.GetTip("T_P_D_10351"));
    }

    public void BuyClick() => ClickBuyBtn?.Invoke(this);
}
