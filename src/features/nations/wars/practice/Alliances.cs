using Country;

namespace Lantern.Practice;

/// <summary>
/// Nations become allies when one asks and the other's king agrees, or asks as well. A king whom the server leads answers by himself.
/// </summary>
public sealed class Alliances : Service
{
    private const int Apply = 1, Accept = 1;

    /// <summary>What the client does with its list: all requests are settled, or this one.</summary>
    private const int All = 0, One = 1;

    /// <summary>Milliseconds that an envoy needs.</summary>
    private const int Journey = 2500;

    private Offices Offices => World.Get<Offices>();

    public override int Function => Court.Nation;

    protected internal override void Greet(Player player) => TellSuitors(player);

    [Answer("Country", 111)]
    private void Ask(Player player, c_s_country_apply_ally ask)
    {
        var (own, other) = (player.Role.Nation, ask.targetCountryId);
        if (!Offices.May(player, rights => ask.tp == Apply ? rights._apply_ally_ctl == 1 : rights._unAlly_ctl == 1)) return;
        if (other == own || JsonDB.Get_country_baseDB(other) is not { _country_show: 1 } nation) player.Refuse("WAR_NOBODY");
        else if (ask.tp != Apply && Offices.AllyOf(own) != other) player.Refuse("WAR_NOBODY");
        else if (ask.tp != Apply)
        {
            player.Tell(new s_c_country_apply_ally { targetCountryId = other, tp = ask.tp });
            Offices.Ally(own, 0);
            World.Get<WarNews>().Tell();
        }
        else if (Offices.AllyOf(own) > 0) player.Refuse("WAR_HAS_ALLY");
        else if (Offices.AllyOf(other) > 0) player.Refuse("WAR_TAKEN", nation._name);
        else if (AreAtWar(own, other)) player.Refuse("WAR_AT_WAR");
        else if (Offices.Of(own).Suitors.ContainsKey(other))
        {
            // Each has asked the other, so nobody needs to answer.
            player.Tell(new s_c_country_apply_ally { targetCountryId = other, tp = ask.tp });
            Unite(other, own);
        }
        else
        {
            Offices.Of(other).Suitors[own] = World.Seconds;
            player.Tell(new s_c_country_apply_ally { targetCountryId = other, tp = ask.tp });
            foreach (var officer in Offices.Here(other).Where(MayAnswer))
            {
                officer.Alert(Starter.Say("WAR_ALLY_ASKED", Nations.NameOf(own)));
                TellSuitors(officer);
            }
            World.After(Journey, () => Decide(own, other));
        }
    }

    [Answer("Country", 101)]
    private void Reply(Player player, c_s_country_ally_approve ask)
    {
        var own = Offices.Of(player.Role.Nation);
        if (!Offices.May(player, rights => rights._apply_ally_ctl == 1)) return;
        if (!own.Suitors.Remove(ask.applyCountryId)) player.Refuse("WAR_NO_SUITORS");
        else
        {
            var accepted = ask.tp == Accept && Allows(own.Id, ask.applyCountryId);
            player.Tell(new s_c_country_ally_approve { applyCountryId = ask.applyCountryId, tp = ask.tp, optType = accepted ? All : One });
            if (accepted) Unite(ask.applyCountryId, own.Id);
            else Tell(ask.applyCountryId, "WAR_ALLY_REFUSED", own.Id);
            foreach (var officer in Offices.Here(own.Id).Where(MayAnswer)) TellSuitors(officer);
        }
    }

    private bool AreAtWar(int one, int other) => World.Services.OfType<NationalWar>().Any(war => war.Book.Next is { } next && (next.Attacker, next.Defender) is var sides && (sides == (one, other) || sides == (other, one)));

    private bool Allows(int one, int other) => Offices.AllyOf(one) == 0 && Offices.AllyOf(other) == 0 && !AreAtWar(one, other);

    private bool MayAnswer(Player player) => player.Client is not null && Offices.RightsOf(player) is { _apply_ally_ctl: 1 };

    /// <summary>Whether somebody waits for his answer.</summary>
    public void TellSuitors(Player player) =>
        player.Tell(new s_c_country_ally_state { cid = player.Role.Nation, state = MayAnswer(player) && Offices.Of(player.Role.Nation).Suitors.Count > 0 ? 1 : 0 });

    /// <summary>Where a player is king, the request waits for him.</summary>
    private void Decide(int suitor, int nation)
    {
        if (Offices.HolderOf(nation, Offices.King) is { IsCompany: false } || !Offices.Of(nation).Suitors.Remove(suitor)) return;
        if (Allows(suitor, nation)) Unite(suitor, nation);
        else Tell(suitor, "WAR_ALLY_REFUSED", nation);
    }

    private void Unite(int suitor, int nation)
    {
        Tell(suitor, "WAR_ALLY_ACCEPTED", nation);
        Offices.Ally(suitor, nation);
        World.Get<WarNews>().Tell();
    }

    private void Tell(int nation, string word, int about)
    {
        foreach (var player in Offices.Here(nation)) player.Alert(Starter.Say(word, Nations.NameOf(about)));
    }
}
