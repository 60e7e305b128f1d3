namespace Lantern.Practice;

/// <summary>What a character is seen in: the models of what it wears. 0 is the look that its school starts with.</summary>
public static class Looks
{
    public const int WeaponPlace = -4;
    public const int ClothesPlace = -6;

    /// <summary>The numbers of some systems' looks.</summary>
    public const int Wings = 100, Frame = 2000, Face = 2200, Pet = 2800, Cloak = 2900, Hardened = 3000;

    /// <summary>What everybody of the school has.</summary>
    private const int Usual = -1;

    /// <summary>A light weapon comes before what he fights with.</summary>
    public static int Weapon(Role role) => LightWeapons.Model(role) is > 0 and var light ? light : Model(role, WeaponPlace);

    /// <summary>A lent robe comes before one of the fashion window, and that before his gear.</summary>
    public static int Cloth(Role role)
    {
        if (role.LentCloth > 0) return role.LentCloth;
        return Fashions.Model(role, Fashions.Clothes) is > 0 and var chosen ? chosen : Model(role, ClothesPlace);
    }

    public static cNotifyPlayerChange Tell(Player player) => new()
    {
        id = player.Id,
        cloth = Cloth(player.Role),
        weapon = Weapon(player.Role),
        vipLevel = player.Role.VipLevel,
    };

    /// <summary>Adds a look where none is shown yet: wings and mounts give way to a look of the fashion window.</summary>
    public static void Below(IDictionary<int, int> looks, int system, int model)
    {
        if (!looks.TryGetValue(system, out var shown) || shown <= 0) looks[system] = model;
    }

    /// <summary>The looks that features add, by the number of their system.</summary>
    public static SortedDictionary<int, int> Of(Player player)
    {
        var looks = new SortedDictionary<int, int>();
        player.World.Each(player, service => service.AddLooks(player, looks));
        return looks;
    }

    public static cNotifyPlayerSystemData Systems(Player player) => new()
    {
        id = player.Id, systems = [.. Seen(player).Select(look => new PlayerSystem { mtype = look.Key, avatarid = look.Value })],
    };

    /// <summary>A mask hides the face that he has chosen.</summary>
    public static Dictionary<int, int> Seen(Player player)
    {
        var isMasked = player.Place is { IsMasked: true };
        return new(Of(player).Where(look => !isMasked || look.Key is not (Face or Frame)));
    }

    private static int Model(Role role, int place) =>
        role.Items.TryGetValue(place, out var item) && JsonDB.Get_itemdefDB(item.Type) is { _avatar_id: > 0 } row ? row._avatar_id : Usual;
}
