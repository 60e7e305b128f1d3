using CommonSpace;

namespace Lantern;

/// <summary>The same flower once more, straight from a notice.</summary>
internal static class FlowerReturn
{
    private const int Bunch = 10;

    public static FlowerGift Of(flower_systemDB flower, PlayerFacadeInfo to, string panel) =>
        new(flower, to.strRoleID ?? "", to.strRoleName ?? "", panel)
        {
            Batch = Bunch * 2, TickCloses = true, Choice = ("FLOWER_BUNCH", _ => Bunch, "ZZDA_P_1", held => held),
        };
}
