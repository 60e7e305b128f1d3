namespace Lantern;

/// <summary>A button that draws: what it costs, or that it is free, and when it will be free again.</summary>
public sealed partial class DrawOfferView : Component
{
    private int freeDraws;
    private Countdown? waiting;
    private ExpectedAnswer cards;

    public bool IsFree { get; private set; }

    /// <summary>What the button says while the draw has its price.</summary>
    public string Caption { get; private set; } = "";

    /// <summary>Told when the draw becomes free, or no longer is.</summary>
    public Action? Turned { get; set; }

    public void SetPrice(string caption, int currency, long amount)
    {
        // Prices are told anew after each draw.
        cards.Came();
        Caption = caption;
        PriceTag.ShowCost(price_go, currency, amount);
        Write();
    }

    /// <param name="left">How many free draws are left; 0 for a draw that always has its price.</param>
    /// <param name="seconds">Until the next one, which may come only tomorrow.</param>
    public void SetFree(int left, int seconds)
    {
        freeDraws = left;
        waiting.OrNull()?.Stop();
        time_lbl.Text = "";
        if (seconds > 0) waiting = Countdown.Start(time_lbl, seconds, () => SetFree(left, 0), Until);
        var turns = IsFree != (IsFree = left > 0 && seconds <= 0);
        Write();
        if (turns) Turned?.Invoke();
    }

    public void OnDraw(Action draw) => draw_go.OnClick(() =>
    {
        if (cards.IsDue) return;
        cards.Expect();
        // The second tap of two would pay for another one.
        if (IsFree) readFirst.Begin(ReadFirst.UntilAnswered);
        else readFirst.Begin();
        draw();
    });

    private static string Until(int seconds) =>
        Global.GetTip("U_P_D_11747", "", TimeFormatHelper.Second2Display(seconds, true, true, true), "");

    private void Write()
    {
        caption_lbl.Text = IsFree ? Global.GetTip("S_S_U_P_3") : Caption;
        free_lbl.Text = Global.GetTip("P&B_F_P&1", freeDraws);
        free_lbl.Node.SetActive(IsFree);
        price_go.SetActive(!IsFree);
        red_go.SetActive(IsFree);
    }
}
