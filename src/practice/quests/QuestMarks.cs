namespace Lantern.Practice;

/// <summary>Tells every player who has a quest for him, and who waits for one that is done: the signs over their heads.</summary>
public sealed class QuestMarks : Service
{
    private const int None = 0, Offers = 1, Waits = 10;

    /// <summary>What each has heard of the people on his map.</summary>
    private readonly Dictionary<Player, Dictionary<Person, int>> told = [];

    /// <summary>Most have nothing to offer, and each person is asked about in each second.</summary>
    private Service[] offering = [];

    protected internal override void Start() =>
        offering = [.. World.Services.Where(service => ((Delegate)service.Offer).Method.DeclaringType != typeof(Service))];

    protected internal override void Arrived(Player player)
    {
        if (player.Client is null) return;
        told[player] = [];
        Tell(player);
    }

    protected internal override void Left(Player player) => told.Remove(player);

    protected internal override void EverySecond(Player player)
    {
        if (told.ContainsKey(player)) Tell(player);
    }

    private void Tell(Player player)
    {
        var serving = offering.Where(service => service.Serves(player)).ToList();
        foreach (var person in player.Place?.Things.OfType<Person>() ?? [])
        {
            var options = serving.SelectMany(service => service.Offer(player, person)).Select(option => option.strEvent).ToList();
            var mark = options.Contains(Choices.Done) ? Waits : options.Contains(Choices.Accept) ? Offers : None;
            if (mark == told[player].GetValueOrDefault(person)) continue;
            told[player][person] = mark;
            player.Tell(new cNotifyNpcShowFlags { id = person.Id, flags = mark });
        }
    }
}
