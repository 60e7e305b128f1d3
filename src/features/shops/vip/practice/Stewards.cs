namespace Lantern.Practice;

/// <summary>Who has bought much gets a steward of his own, and his gift by letter.</summary>
public sealed class Stewards : Service
{
    private const int Much = 500;

    public override int Function => 10068;

    protected internal override void Greet(Player player) => Thank(player);

    protected internal override void Did(Player player, Deed deed, int of, long count)
    {
        if (deed == Deed.Recharged) Thank(player);
    }

    [Answer("misc", 111)]
    private void Introduce(Player player) =>
        player.Tell(new Misc.msg_s_c_gm_info_ntfy { rechargeLimit = Much, qq = Starter.Say("STEWARD_NAME") });

    private void Thank(Player player)
    {
        var thanks = player.Keep<StewardThanks>();
        if (thanks.Sent || Deeds.Total(player, new Goal(Deed.Recharged)) < Much) return;
        thanks.Sent = true;
        var (title, text) = (Starter.Say("STEWARD_TITLE"), Starter.Say("STEWARD_LETTER", player.Name));
        World.Get<Letters>().Send(player.Role, title, text, Parse.Piles(Starter.Setting("VipServiceAward")));
    }

    public sealed class StewardThanks
    {
        public bool Sent { get; set; }
    }
}
