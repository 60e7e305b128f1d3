using GuildSkill;

namespace Lantern.Practice;

/// <summary>The guild researches, its members learn. What somebody has learnt stays his, wherever he goes.</summary>
public sealed class GuildSkills : Service
{
    private const int Skills = 105802;

    public override int Function => Skills;

    private Guilds Guilds => World.Get<Guilds>();

    protected internal override void AddTraits(Player player, Traits traits)
    {
        foreach (var (skill, level) in player.Keep<GuildArts>().Levels)
        {
            var effect = JsonDB.bufftriggerDBDict.Values.FirstOrDefault(row => row._buff_type_id == skill && row._buff_level == level);
            if (effect is not null) traits.Add(effect._attributecolumn);
        }
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        if (Guilds.Of(player) is not { } guild) return;
        points[Skills] = All.Count(skill => Learnt(player, skill) < Known(guild, skill) && CanPay(skill));

        bool CanPay(int skill)
        {
            var cost = CostOf(player, skill);
            return cost.Length > 0 && player.Has(cost);
        }
    }

    protected internal override void Furnish(Player player)
    {
        Guilds.Furnish(player);
        if (Guilds.Of(player) is not { } guild) return;
        foreach (var (i, skill) in All.Index()) guild.Keep<GuildStudies>().Levels.TryAdd(skill, Math.Max(0, 2 - i));
        player.Keep<GuildArts>().Levels[All[0]] = 1;
    }

    protected internal override void RaisedBuilding(Player player, int type)
    {
        if (type == Guild.MartialClub) Show(player);
    }

    [Answer("guild_skill", 100)]
    private void Show(Player player)
    {
        if (Guilds.With(player) is not { } guild) return;
        player.Tell(new S_C_GuildSkillPanel
        {
            nInteriorLevel = guild.Buildings[Guild.MartialClub], skillList = [.. All.Select(skill => Node(player, guild, skill))],
        });
    }

    [Answer("guild_skill", 101)]
    private void Study(Player player, C_S_GuildStudyGuildSkill ask)
    {
        if (Guilds.With(player, rights => rights._canInteriorUp == 1) is not { } guild) return;
        var known = Known(guild, ask.nSkillId);
        if (Row(ask.nSkillId, known) is not { _guildStudyConsume: > 0 } row) return;
        if (guild.Buildings[Guild.MartialClub] < row._guildStudyNeedMartialClubLv) player.Refuse("BpSkill_Tip_3");
        else if (!Guilds.Spend(guild, row._guildStudyConsume, player)) player.Refuse("BpSkill_Tip_5");
        else
        {
            guild.Keep<GuildStudies>().Levels[ask.nSkillId] = known + 1;
            player.Did(Deed.Played, Skills);
            foreach (var member in Guilds.Here(guild)) Tell(member, guild, ask.nSkillId);
        }
    }

    [Answer("guild_skill", 102)]
    private void Learn(Player player, C_S_PlayerLearnGuildSkill ask)
    {
        if (Guilds.With(player) is not { } guild) return;
        var learnt = Learnt(player, ask.nSkillId);
        if (learnt >= Known(guild, ask.nSkillId))
        {
            player.Refuse("BpSkill_Tip_4");
            return;
        }
        var cost = CostOf(player, ask.nSkillId);
        if (cost.Length == 0 || !player.Pay(cost)) return;
        player.Keep<GuildArts>().Levels[ask.nSkillId] = learnt + 1;
        player.Renew();
        player.Did(Deed.Played, Skills);
        player.Did(Deed.Reached, Skills, All.Sum(skill => Learnt(player, skill)));
        Tell(player, guild, ask.nSkillId);
    }

    private static int[] All => [.. JsonDB.guild_skillDBDict.Values.Select(row => row._skillId).Distinct().Order()];

    private static guild_skillDB? Row(int skill, int level) =>
        JsonDB.guild_skillDBDict.Values.FirstOrDefault(row => row._skillId == skill && row._level == level);

    /// <summary>Of the next level; empty after the last.</summary>
    private static Pile[] CostOf(Player player, int skill) => [.. Parse.Piles(Row(skill, Learnt(player, skill))?._plyLearnConsume ?? "")];

    private static int Learnt(Player player, int skill) => player.Keep<GuildArts>().Levels.GetValueOrDefault(skill);

    private static int Known(Guild guild, int skill) => guild.Keep<GuildStudies>().Levels.GetValueOrDefault(skill);

    private static GuildSkillNode Node(Player player, Guild guild, int skill) =>
        new() { nSkillId = skill, nMySkillLv = Learnt(player, skill), nSkillStudyLv = Known(guild, skill) };

    private static void Tell(Player player, Guild guild, int skill)
    {
        player.Tell(new S_C_UpdateGuildSkill { skillList = [Node(player, guild, skill)] });
    }

    /// <summary>What a guild has researched.</summary>
    public sealed class GuildStudies
    {
        public Dictionary<int, int> Levels { get; set; } = [];
    }

    /// <summary>What a member has learnt.</summary>
    public sealed class GuildArts
    {
        public Dictionary<int, int> Levels { get; set; } = [];
    }
}
