namespace Lantern.Practice;

// Her way through the fields, and those who stand in it.
public sealed partial class PrincessEscort
{
    private const int Kind = 23342;

    /// <summary>The defenders fight at so many hundredths of the highest level about.</summary>
    private const int Weariness = 50;

    /// <summary>So many blows of one defender of her level she can take.</summary>
    private const int Endurance = 1300;

    /// <summary>So long she lasts with none of her people about.</summary>
    private const int SecondsUnguarded = 150;

    /// <summary>Steps a second: free, and with a defender about.</summary>
    private const float Pace = 0.9f, Harried = 0.3f, About = 7;

    /// <summary>Milliseconds after which the defenders remember whom they are here for.</summary>
    private const int Distraction = 6000;

    private const int Mourning = 3000;

    private const int Quietly = 0;

    private static readonly (float X, float Y)[] Road = [(98, 60), (60, 60), (60, 104)];
    private static readonly (float X, float Y)[] Posts = [(84, 56), (84, 64), (70, 56), (70, 64)];

    private readonly List<Player> defenders = [];

    protected internal override void EverySecond()
    {
        if (princess is not { Dead: false } lady) return;
        foreach (var player in lady.Place!.Players) Note(player);
        if (World.Now - lady.HurtAt > Distraction)
        {
            foreach (var defender in defenders) World.Get<Company>().Attack(defender, lady);
        }
        Walk(lady);
        // Nobody of the company moves where no player looks, and an unguarded princess must not get through for that.
        if (!IsSeen(lady) && defenders.Find(one => !one.Dead) is { } unseen)
        {
            World.Get<Wounds>().Strike(unseen, lady, lady.MostLife / SecondsUnguarded);
        }
        if (!lady.HasArrived || lady.Dead) return;
        World.Tell(Herald.Note(Starter.Say("PRINCESS_ARRIVED")));
        Timetable.End(Name);
    }

    protected internal override void Wounded(Fighter who, Fighter by)
    {
        if (princess is null || !who.Dead || who.Place != princess.Place) return;
        if (who is Player fallen && by.Master is { } victor && victor.Role.Nation != fallen.Role.Nation) Note(victor).Kills++;
        if (who != princess) return;
        World.Tell(Herald.Note(Starter.Say("PRINCESS_FELL")));
        // She is seen to fall.
        World.After(Mourning, () => Timetable.End(Name));
    }

    private static bool IsSeen(Princess lady) => lady.Place!.Players.Any(player => !player.IsCompany);

    private Fighting Note(Player player)
    {
        var role = player.Role;
        if (fighters.TryGetValue(role.Id, out var known)) return known;
        return fighters[role.Id] = new(role.Id, player.Name, role.Nation, player.IsCompany);
    }

    private void SetOut()
    {
        var fields = JsonDB.Get_CountryMapDB(Fields)!._sameNameDiffCountry.Split(';');
        var map = fields.First(map => JsonDB.Get_mapinfoDB(map)?._county == Plan.Through);
        var players = World.Players.Where(player => !player.IsCompany && player.HasOpen(Activity));
        var level = players.Select(player => player.Level).DefaultIfEmpty(Level).Max();
        var levelOfFoes = Math.Max(1, level * Weariness / 100);
        var life = (long)Starter.ScaleAt(levelOfFoes).Usual.Attack * Endurance;
        princess = new Princess(map, Plan.By, Offices.AllyOf(Plan.By), level, life);
        (princess.X, princess.Y) = Road[0];
        World.Find(map)!.Add(princess);
        CallDefenders(princess.Place!, levelOfFoes);
    }

    private void CallDefenders(Place place, int level)
    {
        var company = World.Get<Company>();
        var free = Starter.Company.Where(part => part.Nation == Plan.Through && part.IsGrown && !part.Roles.Contains("king"))
            .Select(part => World.Reach(part.Id)).OfType<Player>().Where(company.IsFree);
        foreach (var (one, post) in free.Zip(Posts).ToArray())
        {
            var member = company.Call(one, place, post.X, post.Y);
            company.FightAt(member, level);
            defenders.Add(member);
        }
    }

    private void GoAway()
    {
        foreach (var defender in defenders)
        {
            if (defender.Dead) World.Get<Revivals>().Rise(defender, Quietly);
            World.Get<Company>().Dismiss(defender);
        }
        defenders.Clear();
        princess?.Place?.Remove(princess);
        princess = null;
    }

    private void Walk(Princess lady)
    {
        var (x, y) = Road[lady.Next];
        var from = (lady.X, lady.Y);
        var harried = !IsSeen(lady) || defenders.Exists(one => !one.Dead && one.Place == lady.Place && one.Distance(lady) < About);
        lady.Pace = harried ? Harried : Pace;
        (lady.X, lady.Y) = lady.Place!.Footing.Stride(lady.X, lady.Y, x, y, lady.Pace);
        lady.Direction = lady.DirectionFrom(from);
        lady.Place.Tell(new cNotifyWalk { srcid = lady.Id, newx = lady.X, newy = lady.Y, dir = lady.Direction, walkSpeedGap = 1000 });
        if (lady.Distance(x, y) < 1) lady.Next++;
    }

    /// <summary>Her own people cannot hurt her.</summary>
    private sealed class Princess(string map, int nation, int ally, int level, long life) : Charge(PrincessEscort.Kind, nation, level, life)
    {
        public string Map => map;

        public int Next { get; set; } = 1;

        public bool HasArrived => Next >= Road.Length;

        public float Pace { get; set; }

        public override float Speed => Pace;

        public override bool IsFoeOf(Player player) => player.Role.Nation != Nation && player.Role.Nation != ally;
    }
}
