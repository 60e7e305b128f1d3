using guildpack;

namespace Lantern.Practice;

/// <summary>The five buildings of a guild. It pays with its funds, and who raises one with his own gold.</summary>
public sealed class GuildBuildings : Service, IWingBonus
{
    private const int Buildings = 105801;

    /// <summary>What each level of the wing room adds to the wings of a member, in hundredths of a percent.</summary>
    private const int WingsPerLevel = 300;

    public override int Function => Buildings;

    private Guilds Guilds => World.Get<Guilds>();

    public int WingBonus(Player player) => Guilds.Of(player) is { } guild ? WingsPerLevel * (guild.Buildings[Guild.WingRoom] - 1) : 0;

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        if (Guilds.RightsOf(player) is not { _canInteriorUp: 1 } || Guilds.Of(player) is not { } guild) return;
        points[Buildings] = guild.Buildings.Keys.Count(type => Obstacle(guild, type) is null && IsPaidFor(type));

        bool IsPaidFor(int type)
        {
            var (funds, gold) = CostOf(guild, type);
            return guild.Funds >= funds && player.Has(new Pile(Money.Gold, gold));
        }
    }

    [Answer("guild", 134)]
    private void Show(Player player)
    {
        if (Guilds.Of(player) is not { } guild) return;
        player.Tell(new S_C_InteriorPanel { list = LevelsOf(guild) });
    }

    [Answer("guild", 137)]
    private void ShowWelfare(Player player)
    {
        if (Guilds.Of(player) is not { } guild) return;
        player.Tell(new S_C_GuildWelfarePanel { sDomain = guild.City, list = LevelsOf(guild) });
    }

    [Answer("guild", 135)]
    private void Raise(Player player, C_S_InteriorUpLevel ask)
    {
        if (Guilds.With(player, rights => rights._canInteriorUp == 1) is not { } guild || !guild.Buildings.ContainsKey(ask.nType)) return;
        if (Obstacle(guild, ask.nType) is { } obstacle)
        {
            player.Alert(obstacle);
            return;
        }
        var (funds, gold) = CostOf(guild, ask.nType);
        if (guild.Funds < funds)
        {
            player.Refuse("GUILD_FUNDS_SHORT");
            return;
        }
        if (!player.Pay(new Pile(Money.Gold, gold))) return;
        Guilds.Spend(guild, funds, player);
        var level = ++guild.Buildings[ask.nType];
        Guilds.Note(guild, NewsOf(ask.nType), player.Role, first: level);
        player.Did(Deed.Played, Buildings);
        player.Tell(new S_C_InteriorUpLevelResult { data = new() { nType = ask.nType, nLevel = level } });
        foreach (var member in Guilds.Here(guild))
        {
            // Another officer would press for the price of this level, and pay that of the next.
            if (member != player) Show(member);
            World.Each(member, service => service.RaisedBuilding(member, ask.nType));
            if (ask.nType == Guild.WingRoom) member.Renew();
            if (ask.nType != Guild.Hall) continue;
            member.Tell(new cNotifyGuildLevel { mLevel = level, mDonation = guild.Bricks, Member_Max = guild.MostMembers });
        }
    }

    private static List<InteriorNode> LevelsOf(Guild guild) =>
        [.. guild.Buildings.Select(building => new InteriorNode { nType = building.Key, nLevel = building.Value })];

    /// <summary>Why it cannot be raised, whatever that costs; none when it can.</summary>
    private static string? Obstacle(Guild guild, int type)
    {
        var level = guild.Buildings[type];
        if (BuildingRules.IsHighest(level) || BuildingRules.At(type, level) is null) return Starter.Say("P_U_H_P_8");
        if (type != Guild.Hall) return level < guild.Level ? null : Starter.Say("GUILD_HALL_FIRST");
        var needed = JsonDB.Get_Guild_levelDB(level)!._needLevelSum;
        var others = guild.Buildings.Sum(building => building.Value) - level;
        return others >= needed ? null : Starter.Say("INTERIOR_T", $"{others}/{needed}");
    }

    /// <summary>The guild's funds and the officer's gold, for a building without an obstacle.</summary>
    private static (int Funds, int Gold) CostOf(Guild guild, int type)
    {
        var (funds, gold, _) = BuildingRules.At(type, guild.Buildings[type])!.Value;
        return (funds, gold);
    }

    private static GuildNews NewsOf(int type) => type switch
    {
        Guild.Vault => GuildNews.RaisedVault,
        Guild.WingRoom => GuildNews.RaisedWingRoom,
        Guild.MartialClub => GuildNews.RaisedMartialClub,
        Guild.WineShop => GuildNews.RaisedWineShop,
        _ => GuildNews.RaisedHall,
    };
}
