using Country;

namespace Lantern.Practice;

/// <summary>
/// Nations become allies when one asks and the other's king agrees, or asks as well. A king whom the server leads answers by himself.
/// </summary>
public sealed class Alliances : Service
{
    private const int Apply = 1, End = 2, Accept = 1;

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
        if (ask.tp == Apply) Propose(player, ask.targetCountryId);
        else Part(player, ask.targetCountryId);
    }

    private void Propose(Player player, int other)
    {
        var own = player.Role.Nation;
        if (!Offices.May(player, rights => rights._apply_ally_ctl == 1)) return;
        if (other == own || JsonDB.Get_country_baseDB(other) is not { _country_show: 1 } nation) player.Refuse("WAR_NOBODY");
        else if (Offices.AllyOf(own) > 0) player.Refuse("WAR_HAS_ALLY");
        else if (Offices.AllyOf(other) > 0) player.Refuse("WAR_TAKEN", nation._name);
        else if (AreAtWar(own, other)) player.Refuse("WAR_AT_WAR");
        else
        {
            player.Tell(new s_c_country_apply_ally { targetCountryId = other, tp = Apply });
            // Where each has asked the other, nobody needs to answer.
            if (Offices.Of(own).Suitors.ContainsKey(other)) Unite(other, own);
            else SendEnvoy(own, other);
        }
    }

    private void Part(Player player, int other)
    {
        var own = player.Role.Nation;
        if (!Offices.May(player, rights => rights._unAlly_ctl == 1)) return;
        if (other == 0 || Offices.AllyOf(own) != other)
        {
            player.Refuse("WAR_NOBODY");
            return;
        }
        player.Tell(new s_c_country_apply_ally { targetCountryId = other, tp = End });
        Offices.Ally(own, 0);
        World.Get<WarNews>().Tell();
    }

    private void SendEnvoy(int own, int other)
    {
        Offices.Of(other).Suitors[own] = World.Seconds;
        foreach (var officer in Offices.Here(other).Where(MayAnswer))
        {
            officer.Alert(Starter.Say("WAR_ALLY_ASKED", Nations.NameOf(own)));
            TellSuitors(officer);
        }
        World.After(Journey, () => Decide(own, other));
    }

    [Answer("Country", 101)]
    private void Reply(Player player, c_s_country_ally_approve ask)
    {
        var (own, suitor) = (player.Role.Nation, ask.applyCountryId);
        if (!Offices.May(player, rights => rights._apply_ally_ctl == 1)) return;
        if (!Offices.Of(own).Suitors.Remove(suitor))
        {
            player.Refuse("WAR_NO_SUITORS");
            return;
        }
        var accepted = ask.tp == Accept && Allows(own, suitor);
        player.Tell(new s_c_country_ally_approve { applyCountryId = suitor, tp = ask.tp, optType = accepted ? All : One });
        if (accepted) Unite(suitor, own);
        else Tell(suitor, "WAR_ALLY_REFUSED", own);
        foreach (var officer in Offices.Here(own).Where(MayAnswer)) TellSuitors(officer);
    }

    private bool AreAtWar(int one, int other)
    {
        var wars = World.Services.OfType<NationalWar>().Select(war => war.Book.Next).OfType<Declaration>();
        return wars.Any(war => (war.Attacker, war.Defender) == (one, other) || (war.Attacker, war.Defender) == (other, one));
    }

    private bool Allows(int one, int other) => Offices.AllyOf(one) == 0 && Offices.AllyOf(other) == 0 && !AreAtWar(one, other);

    private bool MayAnswer(Player player) => player.Client is not null && Offices.RightsOf(player) is { _apply_ally_ctl: 1 };

    /// <summary>Whether somebody waits for his answer.</summary>
    public void TellSuitors(Player player)
    {
        var nation = player.Role.Nation;
        var awaited = MayAnswer(player) && Offices.Of(nation).Suitors.Count > 0;
        player.Tell(new s_c_country_ally_state { cid = nation, state = awaited ? 1 : 0 });
    }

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
