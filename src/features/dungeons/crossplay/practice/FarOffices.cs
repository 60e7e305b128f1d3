using ServerInfoProto;

namespace Lantern.Practice;

/// <summary>The offices of the shared server go by the prestige that somebody has ever earned. Each pays every day.</summary>
public sealed class FarOffices : Service
{
    private const int Seats = 7, Listed = 100;

    /// <summary>The last place of each title, in the order of <c>TitleReward</c>.</summary>
    private static readonly int[] LastPlaces = [1, 3, Seats, 12, Listed];

    public override int Function => 1190;

    protected internal override void Did(Player player, Deed deed, int of, long count)
    {
        if (deed == Deed.Got && of == Money.Prestige) player.Keep<FarHonour>().Earned += (int)count;
    }

    protected internal override void Outfit(Player member, Companion part) => member.Keep<FarHonour>().Earned = part.Level * part.Level / 4;

    /// <summary>Together with the gifts of other features it makes him an earl.</summary>
    protected internal override void Furnish(Player player)
    {
        var honour = player.Keep<FarHonour>();
        honour.Earned = Math.Max(honour.Earned, 300);
    }

    protected internal override void NewDay(Player player, int days)
    {
        if (player.IsCompany || RankOf(player.Role) is not (> 0 and var rank) || RewardOf(rank) is not { } reward) return;
        var (title, words) = (Starter.Say("FAR_OFFICE_TITLE"), Starter.Say("FAR_OFFICE_PAY", rank));
        World.Get<Letters>().Send(player.Role, title, words, Parse.Piles(reward._reward));
    }

    [Answer("cross_play", 500)]
    private void Show(Player player)
    {
        var ranking = Ranking();
        player.Tell(new SC_OfficerWnd
        {
            iPrestige = ranking.Sum(EarnedBy), iMyPrestige = EarnedBy(player.Role), iMyRank = ranking.IndexOf(player.Role) + 1,
            aInfo = [.. ranking.Take(Seats).Select((role, seat) => Describe(World.Reach(role.Id)!, seat + 1))],
        });
    }

    private static int EarnedBy(Role role) => role.Keep<FarHonour>().Earned;

    private static SC_OfficerInfo Describe(Player holder, int seat) => new()
    {
        iRank = seat, strRoleID = $"{holder.Role.Id}", strName = holder.Name, iCombatE = holder.Power,
        iJob = holder.Role.Job, iGender = holder.Role.Gender,
        iCloth = Looks.Cloth(holder.Role), iWeapon = Looks.Weapon(holder.Role), iWing = Looks.Of(holder).GetValueOrDefault(Looks.Wings),
    };

    /// <summary>0 for somebody who has no place.</summary>
    private int RankOf(Role role) => Ranking().IndexOf(role) + 1;

    private List<Role> Ranking() => [.. World.Characters.All().Where(role => EarnedBy(role) > 0).OrderByDescending(EarnedBy).Take(Listed)];

    private static TitleRewardDB? RewardOf(int rank) =>
        JsonDB.TitleRewardDBDict.Values.ElementAtOrDefault(Array.FindIndex(LastPlaces, last => rank <= last));

    public sealed class FarHonour
    {
        public int Earned { get; set; }
    }
}
