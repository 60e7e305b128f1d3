namespace Lantern.Practice;

/// <summary>Makes characters with everything that their school starts with.</summary>
public sealed class Newcomers : Service
{
    public Role Make(string account, cReqCreateCharacter ask, int server = 0)
    {
        var role = Make(ask.chrname, ask.job, ask.gender, ask.country);
        (role.Account, role.Server) = (account, server);
        World.Characters.Add(role);
        return role;
    }

    public Role Make(string name, int job, int gender, int nation)
    {
        var start = Starter.Starts[job];
        var role = new Role
        {
            Name = name, Job = job, Gender = gender, Nation = nation, Created = (uint)World.Time.ToUnixTimeSeconds(),
            Map = start.Map, X = start.X, Y = start.Y, Direction = start.Direction,
            Life = Starter.Levels[1].Life, Mana = Starter.Levels[1].Mana,
        };
        foreach (var type in start.Worn) role.Items[Bags.PlaceOf(type)] = new Item { Type = type, Bound = true };
        for (var i = 0; i < start.Bag.Length; i++) role.Items[i] = new Item { Type = start.Bag[i].Item, Count = start.Bag[i].Count };
        foreach (var money in start.Money) role.Money[money.Item] = money.Count;
        foreach (var skill in start.Skills) role.Skills[skill] = new LearntSkill();
        World.Get<SkillBook>().FillWheel(role);
        World.Get<Story>().Begin(role);
        return role;
    }

    /// <summary>Plenty of what he set out with: draughts, food, shoes.</summary>
    protected internal override void Furnish(Player player)
    {
        const int Plenty = 10;
        player.Reward(Starter.Starts[player.Role.Job].Bag.Select(pile => pile * Plenty));
    }
}
