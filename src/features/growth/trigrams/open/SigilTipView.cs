using LogicLibrary;

namespace Lantern;

/// <summary>The card of a talisman or of a symbol: what it gives, what would make it give more, and what can be done with it.</summary>
public abstract partial class SigilTipView : CustomBehavior
{
    /// <summary>Stars of an added attribute: one that waits for its trigram, and one that lies in it.</summary>
    public const string Dim = "img_lianling_xing1", Bright = "img_xing1";

    private const float Faint = 0.3f;

    protected abstract TrigramArrayLogic Array { get; }

    /// <summary>A good of the auction house lies in no trigram.</summary>
    protected bool IsGood { get; private set; }

    protected void Show(LlingItemTipPanelData tip)
    {
        IsGood = tip.isJiShouHang;
        if (tip.itemData is not { dataItem: { } item } piece) return;
        if (JsonDB.Get_itemdefDB(item.mTypeID) is not { } row) return;
        ItemCell.Show(itemIcon_tf, new UtilItemParam { mTypeID = item.mTypeID, CanClick = false });
        bg_spr.SpriteName = TipParts.Ground(row._quality);
        itemName_lbl.Text = TipParts.NameOf(row);
        typeDesc_lbl.Text = row._type_desp;
        var colour = My.Character.mLevel >= row._need_level ? TipParts.Good : TipParts.Bad;
        condition_lbl.Text = Global.GetTip("LlItemTip_2", colour + row._need_level);
        rolename_lbl.Text = Global.GetTip("LlItemTip_1", piece.nCe);
        worn_go.SetActive(!IsGood && Array.IsSlot(piece.mPosition));
        ShowXingXingInfo(piece);
        TipParts.ShowYield(row, sellPrice_lbl, sellIcon_spr);
        ShowRightButtonInfo(tip.showIsRightBtn ? ActionsOf(piece, Array.IsSlot(piece.mPosition)) : ([], []));
        var (bonus, sign) = BonusOf(piece, row);
        (guaDesc_lbl.Text, guaIcon_spr.SpriteName) = (bonus, sign);
        var content = TipParts.Stack(
            (baseAttrTitle_go, ShowLines(baseAttrTitle_go, baseAttr_grid, OwnLines(piece))),
            (fuJiaAttrTitle_go, ShowLines(fuJiaAttrTitle_go, fuJiaAttr_grid, AddedLines(piece))),
            (attrTitle3_go, TipParts.Heading + guaDesc_lbl.Height + 12),
            (gotoBtnPanel_go, ShowGoToPanelInfo(row)));
        bg_spr.Height = TipParts.Fit(descPanel_tf, itemDesc_sv, content, foot_tf, sellPrice_lbl.Node, eventDownBtn_grid, eventUpBtn_grid);
        worn_go.QXSetY(20);
    }

    /// <summary>The attributes that were added, with what belongs to each.</summary>
    protected abstract IEnumerable<LlingItemTipAttrData> AddedLines(LianLingItemData piece);

    /// <summary>What its place gives beyond the attributes, and the sign of the trigram that it is about.</summary>
    protected abstract (string Text, string Sign) BonusOf(LianLingItemData piece, itemdefDB row);

    /// <summary>The last one parts the player from it, and stands apart.</summary>
    protected abstract (UtilButtonParam[] Upper, UtilButtonParam[] Lower) ActionsOf(LianLingItemData piece, bool worn);

    /// <summary>Every place for an added attribute has its star; that of an empty one is faint.</summary>
    private void ShowXingXingInfo(LianLingItemData piece)
    {
        foreach (var (i, node) in xingX_grid.Node.Children.Index())
        {
            var star = node.Get<Sprite>()!;
            star.SpriteName = i < piece.nStar2 ? Bright : Dim;
            star.Alpha = i < piece.nStar1 ? 1 : Faint;
        }
    }

    protected static UtilButtonParam Button(string word, Action act) => new() { ButtonFont = Global.GetTip(word), CallBack = act };

    protected static int SortOf(int attribute) => JsonDB.Get_character_attributeDB(attribute)?._sort ?? 0;

    /// <summary>What the piece has gained on top of one of its own attributes.</summary>
    protected virtual long GainOf(LianLingItemData piece, int line) => 0;

    private IEnumerable<LlingItemTipAttrData> OwnLines(LianLingItemData piece) =>
        TrigramArrayLogic.AttributesOf(piece.attrData, TrigramArrayLogic.OwnBlock).Select((pair, i) => new LlingItemTipAttrData
        {
            attrId = pair.subKey, attrValue = pair.value + GainOf(piece, i), sortIndex = SortOf(pair.subKey),
        });

    private int ShowLines(Node section, Grid grid, IEnumerable<LlingItemTipAttrData> lines) =>
        TipParts.ShowSection<LlItemTipAttrItemView, LlingItemTipAttrData>(
            section, grid, attrItemPre.Node, [.. lines.OrderBy(line => line.sortIndex)], (view, line) => view.Show(line));

    private int ShowGoToPanelInfo(itemdefDB row) => TipParts.ShowSection<ItemTipsGotoBtnView, string>(
        gotoBtnPanel_go, gotoBtn_grid, ItemTipsGotoBtnPref,
        [.. row._button_name.Split('|').Where(way => JsonDB.system_openDBDict.ContainsKey(way.Split(';', '#')[0].QXToInt()))],
        (button, way) => button.InitData(way, row._item_id));

    private void ShowRightButtonInfo((UtilButtonParam[] Upper, UtilButtonParam[] Lower) buttons)
    {
        Fill(eventUpBtn_grid, buttons.Upper);
        Fill(eventDownBtn_grid, buttons.Lower);

        void Fill(Grid grid, UtilButtonParam[] row) =>
            Rows.Fill<ItemTipsEventBtnView, UtilButtonParam>(grid, ItemTipsEventBtnPref, row, (view, button) => view.InitData(button));
    }
}

/// <summary>An attribute of a talisman, and the sign of the trigram that makes it stronger.</summary>
public partial class LlItemTipAttrItemView : Component
{
    public virtual void Show(LlingItemTipAttrData line) => Show(line, LogicLibrary.WingLianLingPanelLogic.SignOf(line.guaId.QXToInt()));

    protected void Show(LlingItemTipAttrData line, string sign)
    {
        var value = Global.GetAttributeNum(line.attrId, line.attrValue);
        llItemTipAttr_lbl.Text = Global.GetTip("LlItemTip_3", Global.GetAttributeName(line.attrId), value);
        guaIcon_spr.Node.SetActive(sign.Length > 0);
        guaIcon_spr.SpriteName = sign;
    }
}

/// <summary>An attribute of a symbol, and the signs that came with it.</summary>
public sealed partial class ShenBingLlItemTipAttrItemView : LlItemTipAttrItemView
{
    public override void Show(LlingItemTipAttrData line)
    {
        var signs = (line as ShenBingLlingItemTipAttrData)?.guaNum ?? 0;
        Show(line, signs > 0 ? line.guaId ?? "" : "");
        guaNumIcon_spr.Node.SetActive(signs > 0);
        if (signs > 0) guaNumIcon_spr.SpriteName = ModelManager.Instance.Get<ShenBingPracticeSpiritPanelLogic>().GuaNumIconName(signs);
    }
}
