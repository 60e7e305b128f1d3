using GameActivity;

namespace Lantern.Practice;

/// <summary>Sells the plans of <c>plans.csv</c>; what their days bring stands in <c>plandays.csv</c>.</summary>
public sealed class Investments : Service
{
    private const int Window = 61, Buttons = 1;
    private const int Savings = 10016, WeekPlan = 10075, GrandPlan = 10077;

    private readonly List<InvestmentPlan> plans = [];

    protected internal override void Start()
    {
        var days = Starter.Rows("plandays.csv").ToLookup(row => row.Whole("activity"));
        foreach (var row in Starter.Rows("plans.csv"))
        {
            var plan = new InvestmentPlan(World, row, days[row.Whole("activity")]) { Function = row.Whole("function") };
            plans.Add(plan);
            World.Get<EventHub>().Add(plan);
        }
    }

    /// <summary>The panels find their activity through the icon.</summary>
    protected internal override void AddIcons(Player player, IDictionary<int, IconPic> icons)
    {
        foreach (var plan in plans)
        {
            if (!icons.TryGetValue(plan.Function, out var icon)) continue;
            (icon.nActType, icon.sActName) = (plan.Id, Name(plan));
        }
    }

    protected internal override void Paying(Player player, Payment payment)
    {
        if (plans.Find(plan => plan.Grade == payment.Type) is not { } plan) return;
        if (!player.HasOpen(plan.Function)) payment.Refusal = "WORLD_NOT_OPEN";
        else if (!plan.CanBegin(player)) payment.Refusal = "PLAN_RUNS";
    }

    protected internal override void Paid(Player player, Payment payment)
    {
        if (plans.Find(plan => plan.Grade == payment.Type) is not { } plan) return;
        plan.Begin(player);
        player.Alert(Starter.Say(payment.Receipt));
        EventHub.Tell(player, plan);
    }

    protected internal override void Furnish(Player player)
    {
        foreach (var plan in plans.Where(plan => plan.Function is Savings or WeekPlan)) plan.Begin(player, daysAgo: 2);
    }

    /// <summary>The plans of the great window, which asks by the icon of the week plan.</summary>
    [Answer("GameActivity", 100)]
    private void ShowGroup(Player player, string icon)
    {
        if (Parse.Number(icon) != WeekPlan || !player.Needs(GrandPlan)) return;
        var offered = plans.Where(plan => plan.Function is not (Savings or WeekPlan) && player.HasOpen(plan.Function));
        player.Tell(Window, Buttons, new NotifyActivitybt { btList = [.. offered.Select(Button)] });

        static NotifybtInfo Button(InvestmentPlan plan) =>
            new() { strLua = "GameActivity", btID = plan.Id, btText = Name(plan), btPic = plan.Picture };
    }

    private static string Name(InvestmentPlan plan) => JsonDB.Get_system_openDB(plan.Function)?._t_system_name ?? "";
}
