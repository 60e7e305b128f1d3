namespace Lantern;

/// <summary>The nation that the character comes from.</summary>
public sealed partial class CharacterPanelView
{
    private int mNation = 1;

    public int MNation
    {
        get => mNation;
        set => SelectNation(value);
    }

    private List<int> OpenNations => [.. Enumerable.Range(1, NationButtons.Length).Where(Global.NationIsShow)];

    private Node[] NationButtons => [weiNation_go, shuNation_go, wuNation_go, mangNation_go];

    public void SelectNation(int nation)
    {
        mNation = nation;
        foreach (var (index, button) in NationButtons.Index()) button.Find("on")!.SetActive(index + 1 == nation);
        (nation_lbl.Text, nationDesc_lbl.Text) = NationOffer.About(nation);
        var gifts = NationOffer.Gifts(nation);
        gift_go.SetActive(gifts.Count > 0);
        giftShow_go.SetActive(false);
        SelectNationAwardItemView.Fill(giftItem_tf.Need<Grid>(), gift_pref, gifts);
    }

    /// <summary>Chosen on the cards of all nations.</summary>
    public void ChooseTheNation(object? nation)
    {
        if (nation is not int chosen) return;
        SelectNation(chosen);
        ShowCards(false);
    }

    private void ShowNations()
    {
        foreach (var (index, button) in NationButtons.Index())
        {
            var nation = index + 1;
            var icon = button.Find("icon")!.Need<Sprite>();
            icon.SpriteName = Global.SetCardNationIcon(nation);
            Global.SetGrey(icon, !Global.NationIsShow(nation));
            var gift = button.Find("gift")!;
            gift.SetActive(NationOffer.HasGifts(nation));
            gift.OnClick(() =>
            {
                // The gifts that open are those of the chosen nation.
                Join(nation);
                if (mNation == nation) GiftClick();
            });
        }
    }

    private void Join(int nation)
    {
        if (Global.NationIsShow(nation)) SelectNation(nation);
        else Global.Alert(Global.GetTip("LOCK_Nation_Tip"));
    }

    private void WeiNationClick() => Press(() => Join(1));

    private void ShuNationClick() => Press(() => Join(2));

    private void WuNationClick() => Press(() => Join(3));

    private void MangNationClick() => Press(() => Join(4));

    private void LClick() => Press(() => Step(-1));

    private void RClick() => Press(() => Step(1));

    private void GiftClick() => Press(() => giftShow_go.SetActive(!giftShow_go.Active));

    private void CardsClick() => Press(() =>
    {
        ShowCards(true);
        selectNation_go.Need<SelectNationPanelView>().Select(mNation);
    });

    private void Step(int by)
    {
        if (OpenNations is { Count: > 0 } open) SelectNation(open[(open.IndexOf(mNation) + by + open.Count) % open.Count]);
    }

    private void SelectAnyNation()
    {
        if (OpenNations is { Count: > 0 } open) SelectNation(open[Chance.Source.Next(open.Count)]);
    }

    private void ShowCards(bool show)
    {
        selectNation_go.SetActive(show);
        createRole_go.SetActive(!show);
    }
}
