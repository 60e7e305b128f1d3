using System.Runtime.CompilerServices;
using fashion;

namespace Lantern.Practice;

// What the pages of the window ask for, suits, and red points.
public sealed partial class Fashions
{
    private const int SuitPage = 103506;
    private const int OfTab = 1, OfSuit = 3;
    private const int PointsOfLooks = 1, PointsOfTabs = 2, PointsOfSuits = 3;
    private const int WardrobeBox = 4653;

    /// <summary>What the client knows of the points of the tabs.</summary>
    private readonly ConditionalWeakTable<Player, int[]> menus = [];

    protected internal override void Left(Player player) => menus.Remove(player);

    /// <summary>Tabs have points of their own kind.</summary>
    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[SuitPage] = Suits(player).Sum(suit => StepsWaiting(player, suit));

    protected internal override bool Use(Player player, Usage thing)
    {
        if (thing.Piece.Type != WardrobeBox) return false;
        var looks = JsonDB.fashionsystemDBDict.Values
            .Where(look => IsListed(player, look) && look._material_id._key > 0)
            .OrderBy(look => look._id)
            .ToList();
        var missing = looks.Where(look => !player.Keep<Closet>().Looks.ContainsKey(look._id)).ToList();
        World.Get<Boxes>().Offer(thing, [.. Parse.Piles((missing.Count > 0 ? missing : looks).Select(look => look._material_id))]);
        return true;
    }

    /// <summary>A look of each part with some stars, none worn: his gear is to be seen.</summary>
    protected internal override void Furnish(Player player)
    {
        const int Begun = 2;
        foreach (var part in JsonDB.fashionpartDBDict.Values) Give(player, Parse.Numbers(part._param, '|')[0], Begun);
    }

    /// <summary>Each has some looks and wears those of whatever else he shows nothing on.</summary>
    protected internal override void Outfit(Player member, Companion part)
    {
        if (!member.HasOpen(Function)) return;
        var looks = JsonDB.fashionsystemDBDict.Values.Where(look => look._time == 0 && IsListed(member, look)).ToArray();
        for (var i = 0; i < looks.Length; i++)
        {
            if ((part.Id + i) % 3 == 0) Give(member, looks[i]._id, (int)(part.Id + i) % 4);
        }
        var closet = member.Keep<Closet>();
        foreach (var look in closet.Looks.Keys)
        {
            if (PartOf(look) is Clothes or Frame or Bubble) closet.Worn[PartOf(look)] = look;
        }
    }

    [Answer("fashion", 100)]
    private void Show(Player player, C_S_ReqInterfaceInfo ask)
    {
        if (ask.nType == OfTab && JsonDB.Get_fashionpartDB(ask.nParam1) is { } part)
        {
            var looks = Parse.Numbers(part._param, '|').Select(look => Entry(player, look));
            player.Tell(new S_C_ResHuanHuaZhuangBanInfo { fashionList = [.. looks] });
        }
        else if (ask.nType == OfSuit && JsonDB.Get_fashionsuitDB(ask.nParam1) is { } suit)
        {
            ShowSuit(player, suit);
        }
    }

    private void ShowSuit(Player player, fashionsuitDB suit)
    {
        var closet = player.Keep<Closet>();
        player.Tell(new S_C_ResSuitInfo
        {
            nActNum = closet.Suits.GetValueOrDefault(suit._id),
            nHaloState = closet.Halo == suit._id ? 1 : 0,
            fashionList = [.. Pieces(suit).Select(look => Entry(player, look))],
            lightWeapon = suit._lightWeaponId > 0 ? WeaponEntry(player.Role, suit._lightWeaponId) : null,
        });
    }

    [Answer("fashion", 101)]
    private void Point(Player player, C_S_ReqInterfaceRedPointInfo ask)
    {
        var points = ask.nType switch
        {
            PointsOfLooks => JsonDB.fashionsystemDBDict.Values.Select(look => One(look._id, CanGrow(player, look) ? 1 : 0)),
            PointsOfTabs => JsonDB.fashionpartDBDict.Values.Select(part => One(part._id, Waiting(player, part))),
            PointsOfSuits => Suits(player).Select(suit => One(suit._id, StepsWaiting(player, suit))),
            _ => [],
        };
        player.Tell(new S_C_ResRedPointInfo { nRedPointType = ask.nType, redPointList = [.. points] });

        static RedPointData One(int id, int count) => new() { nID = id, nRPNum = count };
    }

    [Answer("fashion", 103)]
    private void DressSuit(Player player, C_S_ReqDressSuit ask)
    {
        if (JsonDB.Get_fashionsuitDB(ask.nSuitID) is not { } suit) return;
        if (Held(player, suit) == 0) player.Refuse("FASHION_NOT_OWNED");
        else
        {
            LightWeapons.Carry(player, suit._lightWeaponId);
            Wear(player, Pieces(suit));
            // The weapon may have been all that he did not carry yet.
            player.ShowLooks();
        }
        ShowSuit(player, suit);
    }

    [Answer("fashion", 104)]
    private void DressHalo(Player player, C_S_ReqDressHalo ask)
    {
        var closet = player.Keep<Closet>();
        if (JsonDB.Get_fashionsuitDB(ask.nSuitID) is not { } suit || !IsWhole(closet, suit))
        {
            player.Refuse("FASHION_SUIT_NOT_WHOLE");
            return;
        }
        closet.Halo = closet.Halo == suit._id ? 0 : suit._id;
        player.ShowLooks();
        player.Tell(new S_C_UpdateHaloState { nHaloState = closet.Halo == suit._id ? 1 : 0 });
    }

    [Answer("fashion", 105)]
    private void Sum(Player player)
    {
        var traits = new Traits();
        AddTraits(player, traits);
        player.Tell(new S_C_ResFashionActAllAttr
        {
            CE = traits.Power,
            attrList = [.. traits.All.Select(trait => new AttrData { nAttrCode = trait.Key, nAttrValue = trait.Value })],
            mountConvRate = [.. MountRates(player.Role).Select(rate => new AttrData { nAttrCode = rate.Key, nAttrValue = rate.Value })],
        });
    }

    /// <summary>How many looks he has the server counts itself.</summary>
    [Answer("fashion", 107)]
    private void Complete(Player player, C_S_ReqActSuitAttr ask)
    {
        if (Suits(player).FirstOrDefault(suit => suit._id == ask.nSuitID) is not { } suit || StepsWaiting(player, suit) == 0)
        {
            player.Refuse("FASHION_SUIT_NEEDS_MORE");
            return;
        }
        var reached = Steps(suit).Last(step => step <= Held(player, suit));
        player.Keep<Closet>().Suits[suit._id] = reached;
        player.Renew();
        player.Did(Deed.Played, SuitPage);
        player.Tell(new S_C_UpdateSuitActAttrNum { nActNum = reached });
    }

    [Answer("fashion", 108)]
    private void Count(Player player)
    {
        var suits = Suits(player).Select(suit => new SuitActNumData
        {
            nSuitID = suit._id,
            nActFashionNum = Held(player, suit),
            nActAttrNum = Steps(suit).Count(step => step <= player.Keep<Closet>().Suits.GetValueOrDefault(suit._id)),
        });
        player.Tell(new S_C_GetAllSuitActNumberData { suitList = [.. suits] });
    }

    private static void Give(Player player, int look, int stars) => player.Keep<Closet>().Looks[look] = new HeldLook { Star = stars };

    private static int[] Pieces(fashionsuitDB suit) => [.. Parse.Numbers(suit._param, '|').Where(look => look > 0)];

    private static int[] Steps(fashionsuitDB suit) => [.. Parse.Numbers(suit._count, '|').Where(count => count > 0)];

    /// <summary>Every step is activated.</summary>
    private static bool IsWhole(Closet closet, fashionsuitDB suit) =>
        closet.Suits.GetValueOrDefault(suit._id) >= Steps(suit).LastOrDefault(1);

    /// <summary>A light weapon counts as one of its looks.</summary>
    private static int Held(Player player, fashionsuitDB suit) =>
        Pieces(suit).Count(player.Keep<Closet>().Looks.ContainsKey) + (LightWeapons.GradeOf(player.Role, suit._lightWeaponId) > 0 ? 1 : 0);

    private static FashionData WeaponEntry(Role role, int weapon)
    {
        var grade = LightWeapons.GradeOf(role, weapon);
        return new() { nID = weapon, nStar = grade, nState = LightWeapons.CarriedBy(role) == weapon ? Wearing : grade > 0 ? Owned : 0 };
    }

    /// <summary>Steps that he has the looks for and has not activated.</summary>
    private static int StepsWaiting(Player player, fashionsuitDB suit)
    {
        var (held, active) = (Held(player, suit), player.Keep<Closet>().Suits.GetValueOrDefault(suit._id));
        return Steps(suit).Count(step => step > active && step <= held);
    }

    private IEnumerable<fashionsuitDB> Suits(Player player) =>
        JsonDB.fashionsuitDBDict.Values.Where(suit => player.Level >= suit._open_level && World.Get<Days>().OfServer >= suit._open_date);

    private int Waiting(Player player, fashionpartDB part) =>
        Parse.Numbers(part._param, '|').Count(id => JsonDB.Get_fashionsystemDB(id) is { } look && CanGrow(player, look));

    private bool CanGrow(Player player, fashionsystemDB look)
    {
        if (look._fashionType == Given || !IsListed(player, look)) return false;
        if (!player.Keep<Closet>().Looks.TryGetValue(look._id, out var held)) return player.Has(Parse.Piles([look._material_id]));
        return look._time <= 0 && Star(look._id, held.Star) is { _next_id: > 0 } star && player.Has(Parse.Piles([star._add_star_consume]));
    }

    private void TellMenu(Player player)
    {
        int[] now = [.. JsonDB.fashionpartDBDict.Values.Select(part => Waiting(player, part))];
        if (menus.TryGetValue(player, out var known) && known.SequenceEqual(now)) return;
        menus.AddOrUpdate(player, now);
        Point(player, new() { nType = PointsOfTabs });
    }
}
