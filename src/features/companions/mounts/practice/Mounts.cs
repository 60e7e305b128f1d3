using Mount;

namespace Lantern.Practice;

/// <summary>Everybody has one mount, which grows in five ways and gives its owner a share of its strength.</summary>
public sealed partial class Mounts : Service
{
    public const int Look = 200;

    private const int Speed = 1006, Chart = 102;

    private readonly Dictionary<int, Pile[]> growth = [];
    private readonly Dictionary<int, (int Tenths, int Extra)> blood = [];

    public override int Function => Functions.Riding;

    protected internal override void Start()
    {
        foreach (var row in Starter.Rows("mountgrowth.csv")) growth[Parse.Number(row["step"])] = [.. Parse.Piles(row["tenths"])];
        foreach (var row in Starter.Rows("bloodlines.csv"))
        {
            blood[Parse.Number(row["attribute"])] = (Parse.Number(row["tenths"]), Parse.Number(row["extra"]));
        }
        World.Get<Charts>().Add(Chart, player => Serves(player) ? PowerOf(player) : 0, player => player.Keep<OwnMount>().Grade);
        World.Get<Fashions>().MountChanged += player =>
        {
            if (!Serves(player)) return;
            player.Renew();
            TellLook(player);
            TellExtra(player, player.Keep<OwnMount>());
        };
    }

    protected internal override void Opened(Player player, int function)
    {
        if (function != Function) return;
        player.Renew();
        player.ShowLooks();
    }

    protected internal override void Greet(Player player)
    {
        // A veteran's mount has made no attempts.
        var grade = player.Keep<OwnMount>().Grade;
        if (Deeds.Total(player, new Goal(Deed.Reached, Advance)) < grade) player.Did(Deed.Reached, Advance, grade);
        Viewed(player, player);
    }

    protected internal override void Viewed(Player player, Player viewer) => viewer.Tell(Describe(player));

    /// <summary>It is seen while he rides it; others have no other way to know.</summary>
    protected internal override void AddLooks(Player player, IDictionary<int, int> looks) =>
        looks[Look] = Rides(player) ? ModelOf(player) : 0;

    protected internal override void AddTraits(Player player, Traits traits)
    {
        traits.Add(Share(player).All);
        if (Rides(player)) traits[Trait.WalkingSpeed] += Strength(player.Keep<OwnMount>())[Speed];
    }

    /// <summary>The model that he rides: a look that he wears comes before one that he was lent, and both before the mount's own.</summary>
    public static int ModelOf(Player player)
    {
        if (Fashions.Model(player.Role, Fashions.Mount) is > 0 and var worn) return worn;
        if (player.Keep<Wardrobe.Borrowed>().Models.GetValueOrDefault(Look) is > 0 and var lent) return lent;
        return StepOf(player.Keep<OwnMount>())._facadeId;
    }

    /// <summary>After a change of what is worn in place of the mount.</summary>
    public void TellLook(Player player)
    {
        var model = ModelOf(player);
        player.Tell(new S_C_ChangeModel { nFacadeId = model, sDefauleMountName = NameOf(player, model) });
    }

    private static int KeyOf(OwnMount mount) => mount.Grade * 1000 + mount.Star;

    private static MountAdvancedCfgDB StepOf(OwnMount mount) => JsonDB.Get_MountAdvancedCfgDB(KeyOf(mount)) ?? new();

    /// <summary>The look that he wears has a name of its own.</summary>
    private static string NameOf(Player player, int model)
    {
        var step = StepOf(player.Keep<OwnMount>());
        var worn = model == step._facadeId ? null : JsonDB.fashionsystemDBDict.Values.FirstOrDefault(look => look._avata == model);
        return worn?._name ?? step._name;
    }

    private static IEnumerable<attrKeyValue> Values(IEnumerable<KeyValuePair<int, long>> values) =>
        values.Select(pair => new attrKeyValue { nKey = pair.Key, nValue = pair.Value });

    private static IEnumerable<attrKeyValue> Values(IEnumerable<int> ofEach) =>
        ofEach.Select((value, i) => new attrKeyValue { nKey = i + 1, nValue = value });

    /// <summary>The attributes of the mount itself.</summary>
    private SortedDictionary<int, long> Strength(OwnMount mount) => Strength(mount, StepOf(mount));

    private SortedDictionary<int, long> Strength(OwnMount mount, MountAdvancedCfgDB step)
    {
        var sum = new Traits();
        sum.Add(step._attributes);
        foreach (var more in growth.GetValueOrDefault(step._id) ?? []) sum.Add(more.Item, (mount.Level - 1) * more.Count / 10);
        foreach (var skill in mount.Skills)
        {
            var gives = JsonDB.Get_itemdefDB(JsonDB.Get_MountSkillCfgDB(skill)?._describe ?? 0);
            sum.Add(gives?._attributes ?? []);
        }
        foreach (var (i, line) in mount.Lines.Index())
        {
            // Both ends of the attack rise together.
            Trait[] raised = (Trait)(i + 1) is Trait.AttackLow or Trait.AttackHigh ? [Trait.AttackLow, Trait.AttackHigh] : [(Trait)(i + 1)];
            foreach (var trait in raised) sum.Add((int)trait, line.Quality * blood.GetValueOrDefault(i + 1).Tenths / 10);
        }
        return new(sum.All.ToDictionary());
    }

    /// <summary>What the main bloodline and the looks that he owns add to the rates, by attribute.</summary>
    private int[] ExtraRates(Player player)
    {
        var (mount, looks) = (player.Keep<OwnMount>(), Fashions.MountRates(player.Role));
        return [.. Enumerable.Range(1, OwnMount.Attributes).Select(one => looks.GetValueOrDefault(one) + OfBlood(one))];

        int OfBlood(int one) => one == mount.Main ? mount.Lines[one - 1].Quality * blood.GetValueOrDefault(one).Extra : 0;
    }

    /// <summary>What its owner gets of that.</summary>
    private Traits Share(Player player, IReadOnlyList<int>? rates = null)
    {
        var (share, mount, extra) = (new Traits(), player.Keep<OwnMount>(), ExtraRates(player));
        foreach (var (attribute, amount) in Strength(mount))
        {
            if (attribute > OwnMount.Attributes) continue;
            var rate = (rates ?? mount.Rates)[attribute - 1] + extra[attribute - 1];
            share.Add(attribute, (amount * rate + OwnMount.BestRate / 2) / OwnMount.BestRate);
        }
        // No blow may be weaker at best than at worst.
        share[Trait.AttackHigh] = Math.Max(share[Trait.AttackHigh], share[Trait.AttackLow]);
        return share;
    }

    private long PowerOf(Player player) => Share(player).Power;

    private S_C_MountData Describe(Player player)
    {
        var mount = player.Keep<OwnMount>();
        var look = ModelOf(player);
        return new()
        {
            nTargetUIID = (int)player.Id, sMountName = mount.Name, nFacadeId = look, sDefauleMountName = NameOf(player, look),
            nLevel = mount.Level, nExp = mount.Experience, nGrade = mount.Grade, nStar = mount.Star, nCE = PowerOf(player),
            attrList = [.. Values(Strength(mount))],
            growthValList = [.. Growth(mount)],
            conversionRateList = [.. Values(mount.Rates)],
            extraConversionRateList = [.. Values(ExtraRates(player))],
            skillList = [.. Skills(mount)],
            mainBlooblineInfo = mount.Main > 0 ? Line(mount, mount.Main) : new(),
        };
    }

    private IEnumerable<attrKeyValue> Growth(OwnMount mount) =>
        (growth.GetValueOrDefault(KeyOf(mount)) ?? []).Select(more => new attrKeyValue { nKey = more.Item, nValue = more.Count });

    private static IEnumerable<skillNode> Skills(OwnMount mount) =>
        mount.Skills.Select((skill, i) => new skillNode { nPos = i + 1, nSkillId = skill });

    private static BloodlineNode Line(OwnMount mount, int attribute) =>
        new() { nAttrType = attribute, nQuality = mount.Lines[attribute - 1].Quality, nExp = mount.Lines[attribute - 1].Experience };
}
