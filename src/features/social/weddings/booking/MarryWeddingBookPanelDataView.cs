/*
 * Lets a couple pick a slot for their wedding and sends the booking to the server. Each turn of
 * the page empties the list and asks for that day's slots; the answer arrives as a message and
 * fills the rows. A clicked row does not mark itself but sends a message, and the panel then moves
 * the mark from the former row to the new one. Confirming joins three things: the kind of wedding
 * given to Init, the date of the page, and the index held by the chosen row.
 */
using System.Globalization;
using LogicLibrary;
using MarrySystem;

namespace Lantern;

/// <summary>When the wedding is to be: the slots of today, tomorrow and the day after.</summary>
public sealed partial class MarryWeddingBookPanelDataView : CustomBehavior
{
    private const string DateFormat = "yyyy-MM-dd";
    private const int LastDay = 2, Past = 1;

    public wedding_bookDB? weddingDB;

    /// <summary>Counted from the day on which the panel was opened.</summary>
    public int day;

    public MarryWeddingBookItemDataView? currentBookItem;

    private DateTime opened;

    /// <summary>
    /// Goes to the server as well as onto the label, so the invariant culture keeps the player's
    /// own calendar out of it.
    /// </summary>
    private string Date => opened.AddDays(day).ToString(DateFormat, CultureInfo.InvariantCulture);

    public override void Init(object? param) => weddingDB = param as wedding_bookDB;

    public void PrePageClick() => Turn(-1);

    public void NextPageClick() => Turn(1);

    public void ConfirmClick()
    {
        // A row that holds no slot counts as no choice, just as no row does.
        if (currentBookItem.OrNull()?.BookWeddingInfo is not { } slot)
        {
            Global.Alert("ALERT_MARRY_BOOK_NEED_SELECT", true);
            return;
        }
        if (weddingDB is not { } kind) return;
        ToServer.marrySystem.BookWedding(new() { nWeddingType = kind._id, strDate = Date, nTimeIndex = slot.nTimeIndex });
    }

    public void CloseClick() => Close();

    public void Close() => UIManager.GetInstance().Close("marryweddingbookpanel");

    /// <summary>Slots that are over are left out.</summary>
    public void UpdateWeddingData(S_C_BookWedding? slots)
    {
        if (slots is null) return;
        OnBookItemSelect(null);
        var left = slots.listInfo.Where(slot => slot.nState != Past).ToArray();
        Rows.Fill<MarryWeddingBookItemDataView, BookWeddingInfo>(item_grid, bookItem_pref, left, (row, slot) => row.SetData(slot));
        // Shown both when the server names no slots and when all it names are over.
        null_lbl.Node.SetActive(left.Length == 0);
        item_sv.ResetPosition();
    }

    public void OnBookItemSelect(MarryWeddingBookItemDataView? chosen)
    {
        // The former row is unmarked first, so null simply clears the choice.
        if (currentBookItem) currentBookItem!.SelectStatus = false;
        currentBookItem = chosen;
        if (chosen) chosen!.SelectStatus = true;
    }

    protected override void OnCreate()
    {
        this.Listen<S_C_BookWedding?>(MarrySystemLogic.UPDATE_WEDDING_DATA, UpdateWeddingData);
        this.Listen<MarryWeddingBookItemDataView?>(MarrySystemLogic.CLICK_WEDDING_BOOK_ITEM, OnBookItemSelect);
        null_lbl.Text = Global.GetTip("TIP_MARRY_WEDDING_BOOK_EXPIRED");
        opened = Clock.Wall.GetLocalNow().DateTime;
        // Asks for the first day. The listeners and the opening time must be set before, as the
        // date counts from that time.
        Turn(0);
    }

    private void Turn(int days)
    {
        // Stays within 0 to 2: a step forward from 2 gives 3, is cut back to 2, and asks for the
        // same day again.
        day = Math.Clamp(day + days, 0, LastDay);
        prePage_go.SetActive(day > 0);
        nextPage_go.SetActive(day < LastDay);
        date_lbl.Text = Date;
        foreach (var row in item_grid.Node.Children) row.SetActive(false);
        // The date changes at once, the slots only with the answer. A choice kept from the former
        // day would be booked under the new date.
        OnBookItemSelect(null);
        null_lbl.Node.SetActive(false);
        ToServer.marrySystem.WeddingSlotsOfDay(new() { strDate = Date });
    }
}

/// <summary>Half an hour that is free, or whose it is.</summary>
public sealed partial class MarryWeddingBookItemDataView : Component
{
    private const int Free = 0, Running = 2, Taken = 3;

    private bool selectStatus;

    public BookWeddingInfo? BookWeddingInfo { get; private set; }

    public bool SelectStatus
    {
        get => selectStatus;
        set
        {
            selectStatus = value;
            select_go.SetActive(value);
            tick_go.SetActive(value);
        }
    }

    public void SetData(BookWeddingInfo? slot)
    {
        SelectStatus = false;
        if ((BookWeddingInfo = slot) is null)
        {
            LoggerHelper.Debug("MarryWeddingBookItemData.SetData，bookWeddingInfo为空");
            return;
        }
        date_lbl.Text = slot!.strClock ?? "";
        var isBooked = slot.nState is Running or Taken;
        check_go.SetActive(slot.nState == Free);
        booking_go.SetActive(isBooked);
        // For a state not listed, the word stays empty, and the tick box and the couple stay
        // hidden too.
        var (colour, word) = slot.nState switch
        {
            Free => ("[8FDC9A]", "Marry_keyuyue"),
            Running => ("[FFD95E]", "Marry_wedding"),
            Taken => ("[FF8A70]", "Marry_yiYuYue"),
            _ => ("", ""),
        };
        yuyue_lbl.Text = word.Length > 0 ? colour + Global.GetTip(word) : "";
        if (!isBooked) return;
        bookStatus_spr.SpriteName = slot.nState == Running ? "img_hlz" : "img_yyy";
        maleName_lbl.Text = StringHelper.GetShortName(slot.strHusband) ?? "";
        femaleName_lbl.Text = StringHelper.GetShortName(slot.strWife) ?? "";
    }

    public void CheckClick()
    {
        if (BookWeddingInfo is not { nState: Free }) return;
        // A second click on the marked row sends null, which takes the choice back.
        MsgDispatch.SendMsg(MarrySystemLogic.CLICK_WEDDING_BOOK_ITEM, SelectStatus ? null : this);
    }
}
