using System.Numerics;

namespace Lantern;

/// <summary>All nations as cards, with what is told of them.</summary>
public sealed partial class SelectNationPanelView : Component
{
    public selectNationItem? selectData;
    public selectNationItem? selectAwardData;

    private readonly List<selectNationItem> cards = [];

    public int selectId => selectData.OrNull()?.GetNationId() ?? 0;

    public void Select(int nation)
    {
        if (cards.Find(card => card.GetNationId() == nation) is { } card) OnSelectNationItem(card);
    }

    public void OnSelectNationItem(selectNationItem card)
    {
        if (selectData == card) return;
        showAwardPanel_go.SetActive(false);
        selectData.OrNull()?.UnSelectBg();
        selectData = card;
        card.SelectBg();
        icon_spr.SpriteName = Global.SetCardNationIcon(card.GetNationId());
        (name_lbl.Text, desc_lbl.Text) = (card.GetName(), card.GetDesc());
        for (var i = 0; i < nationDi_tf.ChildCount; i++) nationDi_tf.Children[i].SetActive(i + 1 == card.GetNationId());
    }

    public void OnShowAwardPanel(selectNationItem card)
    {
        var again = selectAwardData == card && showAwardPanel_go.Active;
        selectAwardData = card;
        showAwardPanel_go.SetActive(!again);
        if (again) return;
        SelectNationAwardItemView.Fill(award_tf.Need<Grid>(), awardItemObj, card.GetAwardList());
        award_sv.ResetPosition();
        showAwardPanel_go.Position = card.GetBoxBtnTf().Position;
        showAwardPanel_go.LocalPosition += new Vector3(0, -80, 0);
    }

    protected override void OnCreate()
    {
        this.Listen<selectNationItem>("NationClickBg", OnSelectNationItem);
        this.Listen<selectNationItem>("NationClickAward", OnShowAwardPanel);
        Global.LoadEffect("xuanzhegj_saoguang_effect", btnEff_spr);
        var nations = Enumerable.Range(1, nationDi_tf.ChildCount);
        Rows.Fill<selectNationItem, int>(nationItem_tf.Need<Grid>(), nationItem_pref, nations, (card, nation) =>
        {
            card.SetInfo(nation, Global.NationStateDic.GetValueOrDefault(nation));
            cards.Add(card);
        });
        Select(Global.RondomSelectCountry());
    }

    private void EnterClick()
    {
        Global.OpenCloseSound();
        if (selectData && !selectData.GetLock()) MsgDispatch.SendMsg("ChooseTheNation", selectId, true);
        else Global.Alert(Global.GetTip("LOCK_Nation_Tip"));
    }

    /// <summary>As the same button beside the looks; to these leads the choice of a nation.</summary>
    private void ReturnClick()
    {
        Global.OpenCloseSound();
        Node.GetAbove<CharacterPanelView>().OrNull()?.Back_Click();
    }

    private void MaskClick() => showAwardPanel_go.SetActive(false);
}

/// <summary>The card of one nation.</summary>
public sealed partial class selectNationItem : Component
{
    private int cid;
    private bool isLock;
    private string mName = "";
    private string nationDesc = "";
    private List<UtilItemParam> awardStrList = [];

    /// <param name="state">1: it has gifts.</param>
    public void SetInfo(int id, int state)
    {
        (cid, isLock) = (id, !Global.NationIsShow(id));
        (mName, nationDesc) = NationOffer.About(id);
        awardStrList = NationOffer.Gifts(id);
        blackDi.SetActive(isLock);
        boxBtn.SetActive(state == 1);
        flag_spr.SpriteName = "nation-flag-" + id;
        name_lbl.Text = mName;
    }

    public int GetNationId() => cid;

    /// <summary>Nobody may join it now.</summary>
    public bool GetLock() => isLock;

    public string GetName() => mName;

    public string GetDesc() => nationDesc;

    public List<UtilItemParam> GetAwardList() => awardStrList;

    public Node GetBoxBtnTf() => boxBtn;

    public void SelectBg() => selectGo.SetActive(true);

    public void UnSelectBg() => selectGo.SetActive(false);

    private void OnClickBgBtn()
    {
        Global.OpenCloseSound();
        if (isLock) Global.Alert(Global.GetTip("LOCK_Nation_Tip"));
        else MsgDispatch.SendMsg("NationClickBg", this, true);
    }

    private void OnClickAwardBox()
    {
        MsgDispatch.SendMsg("NationClickAward", this, true);
        Global.OpenCloseSound();
    }
}

/// <summary>The place of one gift.</summary>
public sealed partial class SelectNationAwardItemView : Component
{
    internal static void Fill(Grid grid, Node template, IEnumerable<UtilItemParam> gifts) =>
        Rows.Fill<SelectNationAwardItemView, UtilItemParam>(grid, template, gifts, (place, gift) => place.InitInfo(gift));

    public void InitInfo(UtilItemParam gift) => ItemCell.Show(awardItem_tf, gift);
}
