namespace Lantern.Practice;

/// <summary>What one sees who looks at another player.</summary>
public sealed class Acquaintance : Service
{
    private const int OfOthers = 4;

    /// <summary>By their roles: under a new id each time, whoever is away would be somebody new to clients.</summary>
    private readonly Dictionary<long, uint> away = [];

    [Answer]
    private void Look(Player player, cReqInfoPlayer ask)
    {
        var wanted = ask.roleid != 0 ? ask.roleid : World.Characters.Find(ask.player_name)?.Id ?? 0;
        if (World.Reach(wanted) is not { } other)
        {
            player.Refuse("WORLD_NOT_HERE");
            return;
        }
        // The client files what it is shown under this id, also of somebody who is away.
        if (other.Id == 0) other.Id = away.TryGetValue(wanted, out var known) ? known : away[wanted] = World.NewId();
        // First, since his figure reads its slots once, when it appears.
        ShowGear(other, player);
        var looks = Looks.Of(other);
        var mate = World.Get<Marriages>().SpouseRole(other);
        player.Tell(new cResInfoPlayer
        {
            player_id = other.Id, role_id = other.Role.Id, name = other.Name, mNation = other.Role.Nation, gender = other.Role.Gender,
            job = other.Role.Job, level = other.Level, now_exp = other.Role.Experience, max_exp = Starter.Levels[other.Level].Experience,
            walk_speed = other.WalkingValue, attack_speed = Rules.AttackSpeed, allce = other.Power,
            mWeapon = Looks.Weapon(other.Role), mCloth = Looks.Cloth(other.Role),
            longAttributes = other.TraitList(), head_icon_id = HeadIcons.Worn(other.Role),
            nTitleID = Titles.Worn(other.Role), rebornlevel = Awakening.Stage(other), realm_level = World.Get<RealmLadder>().Of(other),
            guild = World.Get<Charts>().GuildName(other.Role), guildTitle = World.Get<Guilds>().TitleOf(other.Role),
            vipLevel = other.Role.VipLevel, mWing = looks.GetValueOrDefault(Looks.Wings),
            cloakId = looks.GetValueOrDefault(Looks.Cloak), hardenEffectId = looks.GetValueOrDefault(Looks.Hardened),
            head_background_id = looks.GetValueOrDefault(Looks.Frame), ullMateRoleId = mate?.Id ?? 0, szMateName = mate?.Name ?? "",
            talismanLevel = World.Get<Ranks>().Talisman(other),
        });
        World.Each(other, service => service.Viewed(other, player));
    }

    /// <summary>The pieces come one by one; the list adds what features know of them.</summary>
    private static void ShowGear(Player other, Player viewer)
    {
        var worn = new item.s_c_item_list_res
        {
            finish = true, itemList = [.. other.Role.Items.Keys.Where(Bags.IsWorn).Select(place => Bags.Entry(other, place))],
        };
        foreach (var entry in worn.itemList)
        {
            (entry.bagType, (entry.extData ??= new()).srcId) = (OfOthers, other.Id);
            viewer.Tell(new cNotifyInfoItemChange
            {
                player_id = (int)other.Id, pos = entry.pos, typeId = entry.typeId, mZipNum = 1,
                mItemFlags = entry.baseData!.itemFlags, ce = entry.baseData.ce,
            });
        }
        viewer.Tell(new cResCommonItem { record = worn });
    }
}
