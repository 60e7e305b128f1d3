using Lantern.Engine;

namespace Lantern;

/// <summary>Cards of every kind, and a draw with its price, one that waits and one that is free.</summary>
public sealed partial class CompanionsDrawsSheetView : CustomBehavior
{
    private const int Letter = 6405, FirstModel = 33001;

    public List<CompanionCardView> cards = [];
    public List<DrawOfferView> draws = [];

    public override void Init(object? param)
    {
        foreach (var (i, card) in cards.Index())
        {
            card.Show(i + 1, JsonDB.Get_pet_baseDB(i + 1)!._name, $"companion-{FirstModel + i}");
            card.ShowStars(i * 5 + i + 1);
            card.Glow(i + 1);
        }
        cards[0].Veil(true);
        cards[0].ShowNote("3/10");
        cards[1].ShowCorner("Lv 7");
        cards[1].Mark(true);
        foreach (var (i, draw) in draws.Index())
        {
            draw.SetPrice("Recruit", Letter, i + 1);
            draw.SetFree(i, i == 1 ? 3725 : 0);
        }
    }
}
