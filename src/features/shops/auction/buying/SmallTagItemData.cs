using LogicLibrary;

namespace Lantern;

/// <summary>The button of a sub-category; its node is named by the id.</summary>
public sealed partial class SmallTagItemData : Component
{
    public Colour selectColor = Colour.Black, unSelectColor = Colour.Black;

    private Dictionary<string, object?> dic = [];

    /// <summary>Begins a new selection, so it comes first.</summary>
    public void Setlbl(string text) => (lab_lbl.Text, lab_lbl.EffectColour, dic) = (text, unSelectColor, []);

    public void SettypeArr(string id) => dic["typeArr"] = new[] { id };

    public void Setquality(string list) => dic["quality"] = list;

    public void Setphase(string list) => dic["phase"] = list;

    public void Setlevel(string list) => dic["level"] = list;

    public void SetRedPoint(bool shown) => redPoint_spr.Node.SetActive(shown);

    public void UnSelect() => (Node.Get<Sprite>()!.SpriteName, lab_lbl.EffectColour) = ("btn_jsjm_bq4", unSelectColor);

    private void Tap()
    {
        if (Global.Auction_IsSameClick(Name)) return;
        dic["selectsubobj"] = this;
        Auction.Post(AuctionBuyPanelLogic.SubTagClicked, Node);
        Auction.Post(AuctionBuyPanelLogic.Selected, dic);
        (Node.Get<Sprite>()!.SpriteName, lab_lbl.EffectColour) = ("btn_jsjm_bq3", selectColor);
    }

    protected override void OnCreate() => Node.OnClick(Tap);
}
