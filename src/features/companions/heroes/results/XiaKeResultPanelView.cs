using LogicLibrary;

namespace Lantern;

/// <summary>Shows who has come, and offers the same draw again.</summary>
public sealed partial class XiaKeResultPanelView : CustomBehavior
{
    public XiaKeResultCardItemsView? cardItemView;

    private CardReveal reveal = null!;
    private ExpectedAnswer cards;

    private static XiaKePanelLogic Logic => ModelManager.Instance.Get<XiaKePanelLogic>();

    public override void Init(object? param)
    {
        // Without a show it comes under the second tap of two.
        readFirst.BeginAtFinger();
        InitGetNewItemInfo(param);
    }

    public void InitGetNewItemInfo(object? param)
    {
        cards.Came();
        closeBtn_go.SetActive(false);
        zhaoMu_go.SetActive(false);
        cardItemView.OrNull()?.Node.SetActive(false);
        // Whatever cannot be shown can still be left.
        if (HeroResults.Read(param) is { } heroes)
        {
            var isDraw = HeroResults.IsDraw(param);
            reveal.Begin(heroes.Count, Logic.GetGouAnimState, () => ShowResultInfo(heroes, isDraw));
            return;
        }
        closeBtn_go.SetActive(true);
        down_grid.Reposition();
    }

    public void CloseClick()
    {
        XiaKeZhaoMuPanelView.zhaoMuIs = false;
        Logic.SendMsg(XiaKePanelLogic.AskDraws);
        UIManager.GetInstance().Close(HeroResults.Presentation);
        UIManager.GetInstance().Close(HeroResults.Panel);
    }

    /// <summary>The cards stay until the server has said yes.</summary>
    public void ZhaoMu5Click()
    {
        if (cards.IsDue) return;
        cards.Expect();
        // The second tap of two would pay for another one.
        readFirst.BeginAtFinger();
        Logic.SendMsg(XiaKeZhaoMuPanelView.curSelect_MsgId, XiaKeZhaoMuPanelView.curSelect_Type, XiaKeZhaoMuPanelView.curSelect_Num);
    }

    protected override void OnCreate()
    {
        reveal = CardReveal.On(effect_tf);
        reveal.KeepsLight = true;
        this.Listen<object?>(HeroResults.Refreshed, InitGetNewItemInfo);
    }

    private void ShowResultInfo(List<(HeroCfgDB? Hero, int Stars)> heroes, bool isDraw)
    {
        // A draw that was refused has left its mark.
        var canRepeat = isDraw && XiaKeZhaoMuPanelView.zhaoMuIs;
        closeBtn_go.SetActive(true);
        zhaoMu_go.SetActive(canRepeat);
        if (canRepeat)
        {
            var currency = XiaKeZhaoMuPanelView.curSelect_GoldId.QXToInt();
            PriceTag.ShowCost(costGold_spr, costGold_lbl, currency, XiaKeZhaoMuPanelView.curSelect_GoldNum);
            zhaoMu5Btn_lbl.Text = Global.GetTip("XK_ButtonLab", XiaKeZhaoMuPanelView.curSelect_Desc);
        }
        down_grid.Reposition();
        if (!cardItemView) cardItemView = Global.AddWidget<XiaKeResultCardItemsView>(resultShow_tf, xiaKeResultCardItems)!;
        cardItemView.Node.SetActive(true);
        cardItemView.InitShowInfo(heroes);
    }
}
