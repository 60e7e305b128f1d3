namespace Lantern.Practice;

// The garden for two: the married may buy more of what it gives.
public sealed partial class TeamDungeons
{
    private static (int Scale, int Price) GainPrice() =>
        Parse.Numbers(JsonDB.Get_global_configDB("MARRY_COPY_BUY_SCALE_PARAM")!._var) is [var scale, var price] ? (scale, price) : (1, 0);

    private static bool HasDoubleGain(Player player) => player.Today<GainBought>().GetValueOrDefault(Garden) > 0;

    private copy.MateState MateOf(Player player) => World.Get<Marriages>().SpouseOf(player) switch
    {
        null => copy.MateState.enNone,
        { Place: null } => copy.MateState.enOffline,
        { Place.IsPrivate: true } => copy.MateState.enInCopy,
        _ => copy.MateState.enOnline,
    };

    [Answer("copy", 104)]
    private void BuyGain(Player player)
    {
        if (World.Get<Marriages>().SpouseOf(player) is null) player.Refuse("TIP_MARRYCOPY_DOUBLECLICKTIPS");
        else if (HasDoubleGain(player) || player.Pay(Costs.InJade(player, GainPrice().Price)))
        {
            player.Today<GainBought>()[Garden] = 1;
            player.Tell(new copy.S_C_Buy_Marry_Copy_Gain_Scale_Res());
        }
    }

    public sealed class GainBought : Daily;
}
