namespace Lantern;

/// <summary>A fire to warm at for a while: it can be lit, fed and put out. The server tells how it burns.</summary>
public sealed partial class Toast : CustomBehavior
{
    public const int KAOHUO = 0;
    public const int JIATAN = 1;
    public const int POSHUI = 2;
    private const string Light = "kaishikaohuo";
    private const string PutOut = "guanbikaohuo";
    private const int Window = 3;
    private const int Burning = 10;

    public int ShowStat = KAOHUO;

    /// <summary>Whom all wishes go to.</summary>
    public int mtoast;
    public string mtoastdata = "";
    public int limittime;

    public override void Init(object? param) => Take(param);

    /// <param name="msg">Points, seconds and experience with <c>_</c> between, <c>?</c>, and the flags.</param>
    public void setData(string msg, int srcid)
    {
        var parts = msg.Split('?');
        mtoastdata = parts[0];
        mtoast = srcid;
        var values = parts[0].Split('_');
        limittime = (values.ElementAtOrDefault(1) ?? "").QXToInt();
        POINT.Text = values[0];
        EXP.Text = values.ElementAtOrDefault(2) ?? "";
        TIME.Text = limittime.ToString();
        var flags = Global.ControlList((parts.ElementAtOrDefault(1) ?? "").Split('_')[0]);
        var burns = flags.Count > Burning && Global.getControlList(flags, Burning, 1) == 1;
        STARTButtonBG.SpriteName = burns ? PutOut : Light;
        start_lbl.Text = burns ? "Put out" : "Light";
        if (burns && limittime > 0) Countdown.Start(TIME, limittime, null, left => left.ToString());
        else TIME.Node.Get<Countdown>().OrNull()?.Stop();
    }

    public void kaohuo_click() => Choose(KAOHUO);

    public void jiatan_click() => Choose(JIATAN);

    public void poshui_click() => Choose(POSHUI);

    public void start_click() => Ask(STARTButtonBG.SpriteName == PutOut ? "guanbi" : "kaishi");

    public void sc_click() => Ask("jiaxt");

    public void mc_click() => Ask("jiazt");

    public void lc_click() => Ask("jiadt");

    public void sb_click() => Ask("jiaoxs");

    public void mb_click() => Ask("jiaozs");

    public void lb_click() => Ask("jiaods");

    public void CloseToast() => UIManager.GetInstance().Close("toastpanel");

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        this.Listen<object?>((int)InterProtocol.cResNPCTalkWindow, Take);
        Every(10, 10, () => Ask("101"));
        Choose(KAOHUO);
    }

    private void Take(object? param)
    {
        if (BusParam.Get<int>(param, "windowid") == Window && BusParam.Get(param, "msg") is string { Length: > 0 } text)
        {
            setData(text, BusParam.Get<int>(param, "srcid"));
        }
    }

    private void Choose(int page)
    {
        ShowStat = page;
        var (tabs, pages) = (new[] { KAOHUOButtonBG, JIATANButtonBG, POSHUIButtonBG }, new[] { KAOHUOPanel, JIATANPanel, POSHUIPanel });
        for (var i = 0; i < tabs.Length; i++)
        {
            tabs[i].SpriteName = i == page ? "biapqian_a" : "biapqian_b";
            pages[i].SetActive(i == page);
        }
    }

    private void Ask(string wish)
    {
        if (mtoast != 0) Global.mInterClient.OrNull()?.NpcTalk(mtoast, wish, 0, 0);
    }
}
