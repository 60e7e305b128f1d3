namespace Lantern;

/// <summary>The question before one more challenge is bought.</summary>
public sealed partial class ChapterBuyView : Component
{
    private const int Width = 660, Height = 360;

    private bool framed;

    /// <summary>The next one costs more.</summary>
    private ExpectedAnswer price;

    private static StorylineManager? Chapters => StorylineManager.Instance;

    /// <summary>0 when nobody buys so many.</summary>
    private static int Price => Chapters is { } chapters ? chapters.buyCost.ElementAtOrDefault(chapters.GetHasBuyNum()) : 0;

    public void Show()
    {
        if (!framed) PopupFrame.Show(Node, Global.GetTip("A_U_G_P_L_10119"), Hide, Width, Height);
        framed = true;
        Write();
        Node.SetActive(true);
        UIManager.GetInstance().ChangeInternalLayer(Node, 10, 0);
    }

    public void Hide() => Node.SetActive(false);

    public void Write()
    {
        // The second tap of two would buy another one.
        if (price.IsDue) readFirst.Begin();
        price.Came();
        if (Chapters is not { } chapters) return;
        var left = chapters.GetLeftCanBuyNum();
        // After the last one that anybody can buy there is no price to ask.
        tips1.Text = left > 0 || Price > 0 ? Global.GetTip("StorylinSectionDetailPanel_buyTip1", Price)
            : Global.GetTip("StorylinSectionDetailPanel_buyTip5");
        tips2.Text = Global.GetTip("StorylinSectionDetailPanel_buyTip2", left);
        var vip = My.Character.mVipLevel;
        tips3.Text = vip >= JsonDB.vipfuncDBDict.Keys.DefaultIfEmpty().Max() ? "" : Global.GetTip(
            "StorylinSectionDetailPanel_buyTip3", vip + 1,
            chapters.GetNextVIPGearCanBuyNum() - chapters.GetCurVIPGearCanBuyNum() + left);
    }

    public void Buy()
    {
        Global.PlayTabSound();
        if (price.IsDue) return;
        if (Chapters?.GetLeftCanBuyNum() > 0)
        {
            price.Expect();
            StorylineProxy.RequestBuyChallengeTimes();
        }
        else Global.Alert(Global.GetTip(
            Price > My.Character.mDiamond ? "StorylinSectionDetailPanel_buyTip6"
            : My.Character.mVipLevel < JsonDB.vipfuncDBDict.Keys.DefaultIfEmpty().Max() ? "StorylinSectionDetailPanel_buyTip4"
            : "StorylinSectionDetailPanel_buyTip5"));
    }

    protected override void OnCreate() => this.Listen(StorylineMsg.STORYLINE_BUY_CHALLENG_TIMES_UPDATE_PANEL, Write);
}
