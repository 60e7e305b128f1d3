using System.Numerics;
using Lantern.Engine;

namespace Lantern;

/// <summary>All nations as cards, with what is told of them.</summary>
public sealed partial class SelectNationPanelView : Component
{
    private const string Chosen = "ChooseTheNation";

    public selectNationItem? selectData;
    public selectNationItem? selectAwardData;

    private readonly List<selectNationItem> cards = [];

    public int selectId => selectData.OrNull()?.cid ?? 0;

    public void OnSelectNationItem(selectNationItem card)
    {
        if (selectData == card) return;
        showAwardPanel_go.SetActive(false);
        selectData.OrNull()?.selectGo.SetActive(false);
        selectData = card;
        card.selectGo.SetActive(true);
        icon_spr.SpriteName = Global.SetCardNationIcon(card.cid);
        (name_lbl.Text, desc_lbl.Text) = (card.mName, card.nationDesc);
    }

    public void OnShowAwardPanel(selectNationItem card)
    {
        var again = selectAwardData == card && showAwardPanel_go.Active;
        selectAwardData = card;
        showAwardPanel_go.SetActive(!again);
        if (again) return;
        Rows.Fill(award_grid, awardItemObj, NationGifts.Of(card.cid), (place, gift, _) =>
        {
            gift.mParent = place;
            Global.uiMsgReceive.OrNull()?.CreatPubItem(gift);
        });
        showAwardPanel_go.Position = card.boxBtn.Position;
        showAwardPanel_go.LocalPosition += new Vector3(0, -80, 0);
    }

    protected override void OnCreate()
    {
        Rows.Fill<selectNationItem, int>(nationItem_grid, nationItem_pref, JsonDB.country_baseDBDict.Keys.Order(), (card, nation) =>
        {
            card.SetInfo(this, nation);
            cards.Add(card);
        });
        var first = Global.RondomSelectCountry();
        if (cards.Find(card => card.cid == first) is { } start) OnSelectNationItem(start);
    }

    private void EnterClick()
    {
        Global.OpenCloseSound();
        if (selectData is { isLock: false }) MsgDispatch.SendMsg(Chosen, selectId, true);
        else Global.Alert(Global.GetTip("LOCK_Nation_Tip"));
    }

    /// <summary>The nation stays as it was.</summary>
    private void ReturnClick()
    {
        Global.OpenCloseSound();
        MsgDispatch.SendMsg(Chosen, null, true);
    }

    private void MaskClick() => showAwardPanel_go.SetActive(false);
}

/// <summary>The card of one nation.</summary>
public sealed partial class selectNationItem : Component
{
    public int cid;

    /// <summary>Nobody may join it now.</summary>
    public bool isLock;
    public string mName = "";
    public string nationDesc = "";

    private SelectNationPanelView panel = null!;

    public void SetInfo(SelectNationPanelView owner, int nation)
    {
        (panel, cid) = (owner, nation);
        isLock = JsonDB.Get_country_baseDB(nation) is not { _country_show: > 0 };
        blackDi.SetActive(isLock);
        boxBtn.SetActive(NationGifts.AreOffered(nation));
        icon_spr.SpriteName = Global.SetCardNationIcon(nation);
        var about = StringHelper.SplitString(Global.GetGlobalConfig("CityIntroduce"), '|').Select(entry => entry.Split(';'))
            .FirstOrDefault(fields => fields.Length > 2 && fields[0].QXToInt() == nation);
        if (about is not null) (mName, nationDesc) = (about[1], about[2]);
        name_lbl.Text = mName;
    }

    private void OnClickBgBtn()
    {
        Global.OpenCloseSound();
        if (isLock) Global.Alert(Global.GetTip("LOCK_Nation_Tip"));
        else panel.OnSelectNationItem(this);
    }

    private void OnClickAwardBox()
    {
        Global.OpenCloseSound();
        panel.OnShowAwardPanel(this);
    }
}
