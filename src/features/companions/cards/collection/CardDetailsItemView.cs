using CardSystem;
using DataLibrary;

namespace Lantern;

/// <summary>A fate, the cards that it takes, and whether it can be activated.</summary>
public sealed partial class CardDetailsItemView : PaneScrollItemBase
{
    private static readonly Colour Quiet = QXUtil.BuildColor(146, 122, 113), Lit = QXUtil.BuildColor(69, 188, 85);

    /// <summary>What the server says of it.</summary>
    public FateNode? Fate;
    public card_fateDB? DB;

    private bool IsActive => Fate?.activeState == CardRules.Active;

    private bool IsKnown => Fate is { fateId: not 0 };

    public override void DataConfig(int index)
    {
        Node.Name = index.ToString();
        if (index < CardSystemViewData.paramList.Count) SetInfo(CardSystemViewData.paramList[index]);
    }

    public void SetInfo(UtilCardFateParam param)
    {
        (Fate, DB) = (param.Node, param.DB);
        CheckState();
        CreateItem();
        SetUI();
    }

    public void ActiveClick()
    {
        Global.OpenCloseSound();
        if (IsKnown) ModelManager.Instance.Get<CardSystemViewData>().Send_FateActiveBtn(DB!._chapter_id, DB._fate_id);
        else Global.Alert(Global.GetTip("TIP_SHEHUNPANEL_UNLOCKTIP"));
    }

    public void CheckState()
    {
        var state = Fate?.activeState ?? 0;
        var isLocked = !IsKnown || (state == CardRules.Waiting && DB!._unlock_need_fate_id > 0 && Fate!.preFateActive == 0);
        lock_lbl.Text = isLocked && DB!._unlock_need_fate_id > 0 ? LockText() : "";
        active_go.SetActive(!isLocked && state is CardRules.Waiting or CardRules.Ready);
        state_go.SetActive(!isLocked && state is not (CardRules.Waiting or CardRules.Ready));
        active_lbl.Text = Global.GetTip(state == CardRules.Ready ? "BTN_TYPE_5" : "F_S_P_2");
        Global.SetGreyRecursively(active_go, state == CardRules.Waiting);
        Global.SetGrey(bg_spr, isLocked);
        attri_lbl.Colour = state_go.ActiveSelf ? Lit : Quiet;
    }

    public void CreateItem() => ItemCell.Fill(item_tf, CardRules.CardsOf(DB!).Select(card => new UtilItemParam
    {
        mTypeID = card, mZipNum = 1, ShowItemName = true, freshNum = true, IsFreshGrey = !IsActive,
        IsSetGrey = !IsActive && InterItemDef.GetItemNumInBag(card) < 1, BgClick = cell =>
        {
            MsgDispatch.SendMsg(CardSystemViewData.CardSelectCardItem, cell.itemParam!.mTypeID);
            cell.ClickSound();
        },
    }));

    public void SetUI()
    {
        var values = CardValues.OfFlat(CellPair.WholeOf(DB!._attr))
            .Concat(CardValues.OfScales(CellPair.WholeOf(DB._level_attr_scale).Take(1)));
        attri_lbl.Text = string.Join("    ", values.Select(value => $"{value.Name} {value.Value}"));
        name_lbl.Text = EquipUtil.GetEffectLabelColor(DB._quality) + DB._name;
    }

    protected override void OnCreate() => active_go.OnClick(ActiveClick);

    /// <summary>Which fate has to come first; what the tables do not know stays empty.</summary>
    private string LockText()
    {
        var first = JsonDB.Get_card_fateDB(DB!._unlock_need_fate_id);
        var chapter = first?._chapter_id ?? 0;
        var number = Global.NumberToCharacter.ElementAtOrDefault(chapter) ?? "";
        return Global.GetTip("FADE_LOCKTEXT", number, JsonDB.Get_card_baseDB(chapter)?._name ?? "", first?._name ?? "");
    }
}
