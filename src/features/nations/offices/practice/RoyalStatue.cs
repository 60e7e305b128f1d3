using Country;
using KingKneel;

namespace Lantern.Practice;

/// <summary>The statue in each royal city looks like that nation's king. Visitors bow to it or throw eggs; either does them good.</summary>
public sealed class RoyalStatue : Service
{
    private const int Statue = 10401, Visit = 107206;
    private const int PerDay = 2;

    /// <summary>Steps from which a client offers the talk.</summary>
    private const float Near = 2.8f;

    private const int Bow = 1, Egg = 2;

    // Looks that the statue shows
    private const int Halo = 2400, Jade = 407, GodPower = 3200;

    public override int Function => Visit;

    private Offices Offices => World.Get<Offices>();

    /// <summary>Everybody learns who is king, and sees it where a statue stands.</summary>
    public void TellKings()
    {
        World.Tell(Kings());
        foreach (var place in World.Places)
        {
            foreach (var statue in StatuesIn(place).ToArray())
            {
                place.Tell(new cNotifyMapBye { id = statue.Id });
                foreach (var message in statue.Introduce()) place.Tell(message);
            }
        }
    }

    protected internal override void NewDay(Player player, int days) => Show(player);

    protected internal override void Introduce(Player player, cNotifyCharacterLoad character) => player.Tell(Kings());

    [Answer("kingkneel", 100)]
    private void Show(Player player)
    {
        var (nation, today) = (Offices.Of(player.Role.Nation), player.Today<RoyalVisits>());
        player.Tell(new KingKneelInfo
        {
            nVisit1Num = today.GetValueOrDefault(Bow),
            nVisit2Num = today.GetValueOrDefault(Egg),
            nCanVisitNum = PerDay - today.Values.Sum(),
            sNotice = nation.Notice.Length > 0 ? nation.Notice : JsonDB.Get_country_baseDB(nation.Id)?._notice_default ?? "",
        });
    }

    [Answer("kingkneel", 200)]
    private void Pay(Player player, ClickVisit ask)
    {
        if (ask.nVisitType is not (Bow or Egg) || JsonDB.Get_kingkneelDB(1) is not { } row) return;
        var today = player.Today<RoyalVisits>();
        if (today.Values.Sum() >= PerDay)
        {
            player.Refuse("NATION_VISITED", PerDay);
            return;
        }
        today[ask.nVisitType] = today.GetValueOrDefault(ask.nVisitType) + 1;
        player.Reward(Parse.Piles(row._t_reward[(row._t_reward.IndexOf('*') + 1)..]));
        player.Did(Deed.Played, Visit);
        Show(player);
    }

    /// <summary>Before the statue of his own nation, which looks south.</summary>
    [Answer("kingkneel", 500)]
    private void Go(Player player)
    {
        if (player.Dead || player.Place is not { IsPrivate: false }) return;
        if (World.Find(Offices.CityOf(player.Role.Nation)) is not { } city || StatuesIn(city).FirstOrDefault() is not { } statue) return;
        if (city.Footing.Stand(statue.X, statue.Y - Near) is not { } ground) return;
        World.Get<Travel>().Go(player, city.Id, ground.X, ground.Y, anew: true);
    }

    private static IEnumerable<Person> StatuesIn(Place place) => place.Things.OfType<Person>().Where(person => person.Spawn.Kind == Statue);

    private BinaryMessage Kings()
    {
        var kings = Offices.All.Select(nation => Offices.HolderOf(nation.Id, Offices.King)).OfType<Player>();
        return Routes.Message(new s_c_king_data { list = [.. kings.Select(Describe)] });
    }

    private static king_data_node Describe(Player king)
    {
        var looks = Looks.Of(king);
        return new()
        {
            nCountry = king.Role.Nation,
            sRoleId = $"{king.Role.Id}",
            nCareer = king.Role.Job,
            nGender = king.Role.Gender,
            nEquipHardenSuit = looks.GetValueOrDefault(Looks.Hardened),
            mSuitHalo = looks.GetValueOrDefault(Halo),
            mJade = looks.GetValueOrDefault(Jade),
            mGodPower = looks.GetValueOrDefault(GodPower),
        };
    }

    public sealed class RoyalVisits : Daily;
}
