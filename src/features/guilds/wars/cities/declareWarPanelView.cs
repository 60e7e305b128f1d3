using DataLibrary;
using GuildDomainWar;

namespace Lantern;

/// <summary>The leader of a guild bids for a city. The two highest bids, or the highest and its holder, fight for it.</summary>
public sealed partial class declareWarPanelView : CustomBehavior
{
    public const string panelName = "declarewarpanel";

    private const int Width = 756, Height = 515;
    private const int Step = 1000, BidHelp = 235;

    public cityItemView? selectItem;
    public string mCityName = "";
    public int mPrice;
    public S_C_DeclareWarPanel? Info;

    private static BangPaiDuiZhanViewData Hub => ModelManager.Instance.Get<BangPaiDuiZhanViewData>();

    private int Lowest => selectItem.OrNull()?.GetDB()?._minBid ?? 0;

    /// <summary>The city that his guild would give up may lie in a nation that its leader has left.</summary>
    private string HeldCity =>
        JsonDB.Get_GuildDomainWarCfgDB(Info?.sMyGuildDomainId ?? "")?._name ?? NationSystemPanelViewData.mDomainName;

    public override void Init(object? param)
    {
        if (param is not cityItemView city || city.GetDB() is not { } row) return;
        (selectItem, mCityName) = (city, row._name);
        mInput.Value = value_lbl.Text = row._minBid.ToString();
        InputChange();
        cityName_lbl.Text = Global.GetTip("G_N_T", mCityName);
        Hub.Send_DeclarWar(city.GetId());
    }

    public void Result_PriceInfo(S_C_DeclareWarPanel? news)
    {
        if (news is null) return;
        Info = news;
        SetUI();
    }

    public void SetUI()
    {
        var nobody = Global.GetTip("NONE_TEXT");
        var (bidders, holder) = (Info!.sBidGuildName, Info.sCaptureDomainGuildName);
        (guild1_lbl.Text, guild2_lbl.Text) = bidders.Count == 0 ? (nobody, nobody)
            : string.IsNullOrEmpty(holder) ? (Short(bidders[0]), bidders.Count > 1 ? Short(bidders[1]) : nobody)
            : (Short(holder), Short(bidders[0]));
        lowPrice_lbl.Text = Global.GetTip("P&D_W_P&5", Info.nMinMoney);
    }

    /// <summary>Only digits stay, and a bid that no guild could pay leaves the last one.</summary>
    public void InputChange()
    {
        var text = mInput.Value;
        if (text == Global.GetTip("W_P_D_TIP")) return;
        var bid = GuildInput.KeepDigits(mInput, int.MaxValue);
        if (mInput.Value != text) Global.Alert("INPUT_TIP", true);
        if (bid is { } money) mPrice = (int)money;
        else if (mInput.Value.Length > 0) mInput.Value = mPrice.ToString();
        value_lbl.Text = mInput.Value;
    }

    public void InputClick() { }

    public void OnClickApply() => Confirm.Show(new TipParam
    {
        Text = Global.GetTip("D_W_TIP", HeldCity, mCityName),
        isOneButton = true,
        MButtonFont = Global.GetTip("Sure_tip2"),
        MCallBack = OnClickSure,
    });

    public void OnClickSure()
    {
        if (mPrice < 1) Global.Alert("W_P_D_TIP", true);
        else if (mPrice >= Lowest)
        {
            Hub.Send_DeclarWarPrice(Info!.sDomainId ?? "", mPrice);
            OnClickClose();
        }
        else Global.Alert(Global.GetTip("LOW_P_T", mCityName, Lowest));
    }

    /// <summary>The list behind it may show the new bid.</summary>
    public void OnClickClose()
    {
        Hub.Send_DomainInfo();
        UIManager.GetInstance().Close(panelName);
    }

    protected override void OnCreate()
    {
        PopupFrame.Show(bg_tf, Global.GetTip("D_W_T"), OnClickClose, Width, Height);
        this.Listen<S_C_DeclareWarPanel?>(BangPaiDuiZhanViewData.Guild_DeclareWar, Result_PriceInfo);
    }

    private static string Short(string guild) => StringHelper.GetShortName(guild) ?? "";

    /// <summary>What was typed stays as it is; the bid stands beside it.</summary>
    private void Offer(int money) => value_lbl.Text = (mPrice = money).ToString();

    private void MinusClick()
    {
        Global.OpenCloseSound();
        Offer(mPrice > Step ? mPrice - Step : 0);
    }

    private void AddClick()
    {
        Global.OpenCloseSound();
        Offer((int)Math.Min(int.MaxValue, (mPrice is > 0 and < Step ? Step : (long)mPrice) + Step));
    }

    private void ApplyClick()
    {
        Global.OpenCloseSound();
        if (Info is null) return;
        if (string.IsNullOrEmpty(Info.sMyGuildDomainId)) OnClickSure();
        else OnClickApply();
    }

    private void HelpClick()
    {
        Global.OpenCloseSound();
        Global.ShowHelp(BidHelp);
    }
}
