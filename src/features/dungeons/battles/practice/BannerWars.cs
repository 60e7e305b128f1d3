using GrabFlagWar;

namespace Lantern.Practice;

/// <summary>The flag war: three teams of three, and one flag between them.</summary>
public sealed class BannerWars : MatchMaking
{
    /// <summary>The field itself, which opens with the page.</summary>
    private const int Field = 1019;

    public override int Function => 107223;

    protected internal override string AskedAs => "grab_flag_war";

    protected override string Call => "FLAG_CALL";

    protected override ScoredBattle Draw(int level) => new BannerWar(this, level);

    protected override void TellStatus(Player player, int status) => player.Tell(new Msg_S2C_SignUpStatus { nStatus = status });

    protected override void TellMatch(Player player, IEnumerable<Role> fighters)
    {
        var entries = fighters.Select(role => new sSignUpPlayerInfo
        {
            nJob = role.Job, strName = role.Name, gender = role.Gender, nHeadIcon = HeadIcons.Worn(role),
            nHeadBackground = Looks.Of(World.Reach(role.Id)!).GetValueOrDefault(Looks.Frame), nCountry = role.Nation,
        });
        player.Tell(new Msg_S2C_GetSignUpPlayerInfo { lstSignUpPlayerInfo = [.. entries] });
    }

    protected internal override void Gathered(Player player, Plant plant)
    {
        if (World.Get<Instances>().Of(player) is BannerWar war) war.Take(player, plant);
    }

    [Answer("grab_flag_war", 103)]
    private void Enter(Player player)
    {
        if (player.Needs(Field)) Begin(player);
    }
}
