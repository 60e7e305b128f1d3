namespace Lantern;

/// <summary>A row of cards. One alone stands in the middle.</summary>
public sealed partial class XiaKeResultCardItemsView : Component
{
    private const int Middle = 2;

    public List<XiaKeResultCardItemView> xiaKeResultCards = [];

    public void ResetUI()
    {
        foreach (var card in xiaKeResultCards) card.Node.SetActive(false);
    }

    public void InitShowInfo(List<(HeroCfgDB? Hero, int Stars)> heroes)
    {
        ResetUI();
        foreach (var (i, (hero, stars)) in heroes.Take(xiaKeResultCards.Count).Index())
        {
            var card = xiaKeResultCards[heroes.Count == 1 ? Middle : i];
            card.Node.SetActive(true);
            card.InitInfo(hero, stars);
        }
    }
}
