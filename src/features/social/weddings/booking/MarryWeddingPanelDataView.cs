/*
 * Shows a card for each kind of wedding in the table, and a countdown while the server reports
 * time left for a refund. The panel asks the server on creation and fills the cards on its first
 * frame. Each card keeps its record and hands it to the booking panel when clicked.
 */
using MarrySystem;

namespace Lantern;

/// <summary>The kinds of weddings that a couple can book.</summary>
public sealed partial class MarryWeddingPanelDataView : CustomBehavior
{
    private const int Help = 155;

    private readonly EffectSet effects = new();
    private bool counts;

    public void WenhaoClick() => Global.ShowHelp(Help);

    protected override void OnCreate()
    {
        this.ListenRecord<S_C_WeddingPanel>(102, 14, ShowRefund);
        ToServer.marrySystem.WeddingPanel();
    }

    protected override void OnFirstFrame()
    {
        effects.Play("hunliyuyue_effect", effect_spr.Node);
        Rows.Fill<MarryWeddingItemDataView, wedding_bookDB>(item_grid, weddingItem_pref, JsonDB.wedding_bookDBDict.Values,
            (card, kind) => card.SetData(kind));
    }

    /// <summary>Until the price comes back if neither of the two comes.</summary>
    private void ShowRefund(S_C_WeddingPanel told)
    {
        // A running countdown is not started anew: after 600, an answer of 590 changes nothing,
        // while 0 hides the tip.
        if (counts && told.bookCostReturnRemainTm > 0) return;
        counts = told.bookCostReturnRemainTm > 0;
        tip_go.SetActive(counts);
        // Clearing the flag at the end lets a later answer start another countdown.
        if (counts) Countdown.Start(time_lbl, told.bookCostReturnRemainTm, () => tip_go.SetActive(counts = false));
    }
}

/// <summary>A kind of wedding: what it looks like, what the couple gets, and its price.</summary>
public sealed partial class MarryWeddingItemDataView : Component
{
    public wedding_bookDB? weddingDB;

    public void SetData(wedding_bookDB? kind)
    {
        if ((weddingDB = kind) is null)
        {
            LoggerHelper.Debug("MarryWeddingItemData.SetData，weddingDB为空");
            return;
        }
        name_lbl.Text = kind!._name;
        CommonTexture.Change(bg_tex, $"img_jh_hld{kind._id}");
        TitlePlaque.Show(title_tex, titleName_lbl, kind._titleID, "MarryWeddingItemData");
        // Zip stops at the shorter side: a third award is not shown, and with a single award the
        // second place is left untouched.
        foreach (var (place, award) in new[] { award1_tf, award2_tf }.Zip(kind._client_wedding_award))
        {
            ItemCell.Show(place, award._key, award._value);
        }
        money_spr.SpriteName = Global.GetMoneyTypeSpriteName(kind._book_wedding_need._key);
        price_lbl.Text = StringHelper.GetShortNum(kind._book_wedding_need._value);
    }

    public void BookClick() => UIManager.OpenPanel("marryweddingbookpanel", weddingDB);
}
