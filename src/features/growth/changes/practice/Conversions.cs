namespace Lantern.Practice;

/// <summary>Another sex or another school, for jade. Everybody near sees the new body.</summary>
public sealed class Conversions : Service
{
    private const int Man = 200, Woman = 201;

    [Answer("misc", 113)]
    private void ChangeSex(Player player)
    {
        if (!IsStanding(player) || !Pay(player, "change_gender_param")) return;
        player.Role.Gender = player.Role.Gender == Man ? Woman : Man;
        Show(player);
    }

    [Answer("misc", 116)]
    private void Quote(Player player)
    {
        var back = SkillBook.Spent(player.Role);
        player.Tell(new Misc.s_c_changeJob_skill_cost { potential = Sum(Money.Potential), silver = Sum(Money.Silver) });

        int Sum(int money) => back.Where(pile => pile.Item == money).Sum(pile => pile.Count);
    }

    [Answer("misc", 114)]
    private void ChangeSchool(Player player, Misc.c_s_changeJob ask)
    {
        var (role, bags) = (player.Role, World.Get<Bags>());
        var unfit = role.Items.Where(worn => worn.Key < 0 && !Fits(worn.Value, ask.newJob)).ToList();
        if (!MayJoin(player, ask.newJob, unfit.Select(worn => worn.Value)) || !Pay(player, "change_job_cost")) return;
        role.Job = ask.newJob;
        foreach (var (place, _) in unfit) bags.BringBack(player, place);
        // Nobody is sent away with empty hands.
        foreach (var type in Starter.Starts[role.Job].Worn.Where(type => !role.Items.ContainsKey(Bags.PlaceOf(type))))
        {
            role.Items[Bags.PlaceOf(type)] = bags.Pieces(new Pile(type, 1) { Bound = true }).Single();
            bags.Tell(player, Bags.PlaceOf(type));
        }
        // The client must know the school before it hears of its skills.
        player.Tell(player.Standing());
        World.Get<SkillBook>().BeginAnew(player);
        Show(player);
    }

    private static bool Fits(Item piece, int job) => JsonDB.Get_itemdefDB(piece.Type)?._need_job is not (> 0 and var need) || need == job;

    private static bool IsStanding(Player player) => !player.Dead || player.Refuse("SCHOOL_NOT_NOW");

    private static bool Pay(Player player, string setting) =>
        player.Pay(Costs.InJade(player, Parse.Numbers(Starter.Setting(setting)).FirstOrDefault()));

    private static void Show(Player player)
    {
        player.Place?.Tell(player.Standing());
        player.Renew();
        player.ShowLooks();
    }

    private bool MayJoin(Player player, int job, IEnumerable<Item> takenOff)
    {
        if (job == player.Role.Job) return player.Refuse("S_J_T");
        if (!Starter.Starts.ContainsKey(job)) return player.Refuse("SCHOOL_UNKNOWN");
        return IsStanding(player) && (World.Get<Bags>().HasRoom(player, takenOff) || Bags.RefuseFull(player));
    }
}
