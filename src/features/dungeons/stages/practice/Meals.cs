using System.Globalization;
using Misc;

namespace Lantern.Practice;

/// <summary>A meal at noon and one in the evening, for whoever comes in time.</summary>
public sealed class Meals : Service
{
    private const int Over = 0, Claimable = 1, Claimed = 2, Strength = 1;

    private int served;

    public override int Function => 1300;

    private meal_configDB? Now => JsonDB.meal_configDBDict.Values.FirstOrDefault(meal =>
        Hour(meal._begin_tm) <= World.Time.TimeOfDay && World.Time.TimeOfDay < Hour(meal._end_tm));

    protected internal override void Greet(Player player)
    {
        if (Now is { } meal) Tell(player, meal._id);
    }

    protected internal override void EverySecond()
    {
        var meal = Now?._id ?? 0;
        if (meal == served) return;
        foreach (var player in World.Players.Where(player => !player.IsCompany && Serves(player)))
        {
            if (meal > 0) Tell(player, meal);
            else player.Tell(new Msg_S_C_Send_Meal { index = served, state = Over });
        }
        served = meal;
    }

    private static TimeSpan Hour(string time) => TimeSpan.Parse(time, CultureInfo.InvariantCulture);

    private static bool HasEaten(Player player, int meal) => player.Today<MealsEaten>().ContainsKey(meal);

    private static void Tell(Player player, int meal) =>
        player.Tell(new Msg_S_C_Send_Meal { index = meal, state = HasEaten(player, meal) ? Claimed : Claimable });

    [Answer("misc", 107)]
    private void Eat(Player player)
    {
        if (Now is not { } meal || HasEaten(player, meal._id))
        {
            player.Refuse("MEAL_NOT_NOW");
            return;
        }
        player.Today<MealsEaten>()[meal._id] = 1;
        if (meal._award_type == Strength) World.Get<Chapters>().Grant(player, Parse.Number(meal._award));
        else player.Reward(MealAwards.Read(meal._award, player.Level, _ => { }).Select(thing => new Pile(thing.Item, thing.Count)));
        player.Tell(new Msg_S_C_Send_Meal { index = meal._id, state = Claimed, getAwardRes = 1 });
    }

    public sealed class MealsEaten : Daily;
}
