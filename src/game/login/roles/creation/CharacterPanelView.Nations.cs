using Lantern.Engine;

namespace Lantern;

/// <summary>The nation that the character comes from.</summary>
public sealed partial class CharacterPanelView
{
    private readonly Dictionary<int, Node> nationButtons = [];

    public int MNation { get; private set; }

    public void SelectNation(int nation)
    {
        MNation = nation;
        foreach (var (its, button) in nationButtons) button.Find("on")!.SetActive(its == nation);
        nation_lbl.Text = JsonDB.Get_country_baseDB(nation)?._name ?? "";
        var gifts = NationGifts.Of(nation);
        gift_go.SetActive(gifts.Count > 0);
        giftShow_go.SetActive(false);
        Rows.Fill(giftItem_grid, gift_pref, gifts, (place, gift, _) =>
        {
            gift.mParent = place;
            Global.uiMsgReceive.OrNull()?.CreatPubItem(gift);
        });
    }

    /// <summary>Chosen on the cards of all nations.</summary>
    public void ChooseTheNation(object? nation)
    {
        if (nation is int chosen) SelectNation(chosen);
        ShowCards(false);
    }

    private void ShowNations() => Rows.Fill(nation_grid, nation_pref, JsonDB.country_baseDBDict.OrderBy(nation => nation.Key), (button, nation, _) =>
    {
        var icon = button.Find("icon")!.Need<Sprite>();
        icon.SpriteName = Global.SetCardNationIcon(nation.Key);
        button.Find("gift")!.SetActive(NationGifts.AreOffered(nation.Key));
        var open = nation.Value._country_show > 0;
        Global.SetGrey(icon, !open);
        if (open) nationButtons[nation.Key] = button;
        button.OnClick(() => Press(() =>
        {
            if (open) SelectNation(nation.Key);
            else Global.Alert(Global.GetTip("LOCK_Nation_Tip"));
        }));
    });

    private void LClick() => Press(() => Step(-1));

    private void RClick() => Press(() => Step(1));

    private void GiftClick() => Press(() => giftShow_go.SetActive(!giftShow_go.Active));

    private void CardsClick() => Press(() => ShowCards(true));

    private void Step(int by)
    {
        var open = nationButtons.Keys.ToList();
        if (open.Count > 0) SelectNation(open[(open.IndexOf(MNation) + by + open.Count) % open.Count]);
    }

    private void ShowCards(bool show)
    {
        selectNation_go.SetActive(show);
        createRole_go.SetActive(!show);
    }
}
