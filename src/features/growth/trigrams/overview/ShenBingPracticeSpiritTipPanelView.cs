/*
 * Fills the popup that sums up what the divine weapons' array gives: the gifts of its level, the
 * suit with its next step, and the attributes summed by the server. Init goes through the parts in
 * that order; the first two are worked out by the panel logic, the last comes as the parameter.
 * Every list of attributes ends in Fill, which sorts it and words it as reached or not.
 */
using GodWeapon;
using LogicLibrary;

namespace Lantern;

public sealed partial class ShenBingPracticeSpiritTipPanelView : CustomBehavior
{
    public const string panelName = "shenbingpracticespirittippanel";

    private const string Reached = "ShenBingLianLingPanel_Tip_10", Unreached = "ShenBingLianLingPanel_Tip_11";

    private static ShenBingPracticeSpiritPanelLogic Logic => ModelManager.Instance.Get<ShenBingPracticeSpiritPanelLogic>();

    public override void Init(object? param)
    {
        PopupFrame.Around(this, Global.GetTip("TRIGRAM_ALL_VALUES"), 900, 460);
        var all = Logic.GuaIsAllGetToOpenCondition();
        attrTitle1_lbl.Text = Global.GetTip("WingWashSpiritPanel_Tip_27", Logic.GetGuaLevel());
        array_lbl.Text = Global.GetTip(all ? "TRIGRAM_ARRAY_WORKS" : "TRIGRAM_ARRAY_WAITS");
        // The gifts are listed even while the array still waits; only the wording depends on
        // whether all trigrams are open.
        var gifts = Logic.GetBaGuaAddAttributeInfo(Logic.GetGuaLevel()).SelectMany(Read);
        Fill(attr1_grid, gifts, all ? "ShenBingLianLingPanel_Tip_8" : "ShenBingLianLingPanel_Tip_9");
        ShowSuitAttribute(Logic.GetBaGuaZhenSuitLevel());
        ShowPanelInfo(param as S_C_RefineSpiritAllAttr);
    }

    /// <summary>
    /// Below 0 no suit is reached: that level is shown as waiting and the block for the next stays
    /// hidden. At level 2, step 2 shows as reached and step 3 as waiting, unless 2 is the highest.
    /// </summary>
    private void ShowSuitAttribute(int level)
    {
        ShowSuit(level, level >= 0, attr2_lbl, attr2_grid);
        var next = level >= 0 && !Logic.GetSuitAttributeIsMaxLv(level);
        next_go.SetActive(next);
        if (next) ShowSuit(level + 1, false, attr2_1_lbl, attr2_1_grid);
    }

    private void ShowSuit(int level, bool reached, Label condition, Grid grid)
    {
        var (count, signs) = CellPair.Of(Logic.GetSuitAttributeActiveLimitNum(level));
        // Counted against this step's own number of signs, so the same array can give different
        // counts for two steps.
        var have = Logic.GetGuaZhenGuaNum(signs);
        // One symbol with too few signs holds the suit back, however many others have enough.
        condition.Text = Global.GetTip(reached ? "ShenBingLianLingPanel_Tip_2" : "ShenBingLianLingPanel_Tip_1", count, signs, have, count);
        Fill(grid, Read(Logic.GetSuitAddAttributeInfo(level)), reached ? Reached : Unreached);
    }

    private void ShowPanelInfo(S_C_RefineSpiritAllAttr? sums)
    {
        Fill(attr3_grid, (sums?.attributeList ?? []).Select(pair => (pair.key, pair.value)), Reached);
        // Holds for missing sums as well as for an empty list. One row with a plain text then
        // takes the place of the attributes.
        if (sums is not { attributeList.Count: > 0 })
        {
            Rows.Fill<ShenBingPracticeSpiritTipAttrItemView, string>(
                attr3_grid, attr1_lbl, [Global.GetTip("ShenBingLianLingPanel_Tip_13")], (row, text) => row.attr_lbl.Text = text);
        }
        attr_sv.ResetPosition();
    }

    private static IEnumerable<(int Attribute, long Value)> Read(string gifts) =>
        CellPair.WholeOf(gifts).Select(gift => (gift.Id, (long)gift.Amount));

    private void Fill(Grid grid, IEnumerable<(int Attribute, long Value)> gifts, string word)
    {
        // An attribute without a table row sorts as 0. Equal ones keep the order in which they
        // came.
        var lines = gifts.OrderBy(gift => JsonDB.Get_character_attributeDB(gift.Attribute)?._sort ?? 0);
        Rows.Fill<ShenBingPracticeSpiritTipAttrItemView, (int Attribute, long Value)>(
            grid, attr1_lbl, lines, (row, gift) => row.InitShowInfo(gift.Attribute, gift.Value, word));
    }
}

public sealed partial class ShenBingPracticeSpiritTipAttrItemView : Component
{
    public void InitShowInfo(int attrId, long attrValue, string word = "WingLianLing_Tip_13") =>
        attr_lbl.Text = Global.GetTip(word, Global.GetAttributeName(attrId), Global.GetAttributeNum(attrId, attrValue));
}
