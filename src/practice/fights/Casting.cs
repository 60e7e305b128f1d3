namespace Lantern.Practice;

/// <summary>Players strike and use skills: at their cost, in their range and at their pace, as the tables say.</summary>
public sealed class Casting : Service
{
    private const int Active = 1;

    /// <summary>Milliseconds until the dash of a skill is over, its movement's beginning included.</summary>
    private const int Dash = 700;

    private const string NotReady = "R_B_11437", NoMana = "R_B_11436", TooFar = "D_C_L_10601", AtPeace = "WORLD_AT_PEACE";

    [Answer]
    public void Use(Player player, cReqUseSkill ask)
    {
        if (RowOf(player, ask.skill_type) is not { _t_trigger_type: Active } skill) return;
        World.Get<Walking>().Believe(player, ask.playerX, ask.playerZ);
        var strike = Starter.Strikes.GetValueOrDefault(skill._skill_id, Strike.Plain);
        var target = player.Place?.Find<Fighter>(ask.paramID);
        if (Refusal(player, skill, strike, target) is { } reason)
        {
            player.Tell(player.Health());
            // Who is shown where both really stand needs no words.
            if (reason == TooFar && Correct(player, target!, ask)) return;
            // His client then lets go of whom he spares.
            if (reason == AtPeace) World.Get<AttackModes>().Tell(player);
            if (reason.Length > 0) player.Alert(Starter.Say(reason));
            return;
        }
        Pay(player, skill);
        player.Tell(new cResUseSkill { skill_type = skill._skill_id, skill_param = (int)ask.paramID });
        player.Place!.Tell(new cNotifyUseSkill
        {
            srcid = player.Id, skill_type = skill._skill_id, godSkillAppearType = 1,
            paramX = ask.paramX, paramY = ask.paramY, paramID = ask.paramID,
        }, player);
        var from = (player.X, player.Y);
        if (skill._t_pos_change_type > 0) Move(player, skill, ask.iChangePosX, ask.iChangePosY);
        World.Get<Landing>().Land(player, skill, strike, target, from);
    }

    /// <summary>The row of a skill at the level that the player has learnt; every school knows its own blows.</summary>
    public static skilldefDB? RowOf(Player player, int skill)
    {
        var level = player.Role.Skills.TryGetValue(skill, out var learnt) ? learnt.Level : 0;
        return level > 0 ? JsonDB.Get_skilldefDB(skill * 100 + level) : null;
    }

    /// <summary>
    /// On a slow line or machine the two may stand elsewhere in a client, which would strike at the air again and again. False when it
    /// knows where they are.
    /// </summary>
    private bool Correct(Player player, Fighter target, cReqUseSkill ask)
    {
        (Fighter Who, float X, float Y)[] seen = [(player, ask.playerX, ask.playerZ), (target, ask.paramX, ask.paramY)];
        // Each may be off by half of what is forgiven, and the two together by too much.
        var misplaced = seen.Where(one => one.Who.Distance(one.X, one.Y) > Rules.ReachSlack / 2).Select(one => one.Who).ToArray();
        foreach (var who in misplaced)
        {
            player.Tell(new cNotifyForceMove { srcid = who.Id, newx = who.X, newy = who.Y, dir = who.Facing, action = Walking.Place });
        }
        return misplaced.Length > 0;
    }

    /// <summary>Why a skill cannot be used now: the key of a text, or an empty one when the client knows by itself.</summary>
    private string? Refusal(Player player, skilldefDB skill, Strike strike, Fighter? target)
    {
        var plain = skill._skill_attack_type == 0;
        if (plain ? !player.CanStrike : !player.CanUseSkills) return "";
        if (World.Now + Rules.CooldownSlack < player.ReadyAt.GetValueOrDefault(skill._skill_id)) return NotReady;
        if (World.Now < player.StruckAt + Rules.BlowPause * 10000 / (10000 + player.Traits[Trait.AttackSpeed])) return "";
        if (player.Mana < Cost(player, skill)) return NoMana;
        if (skill._t_target is 1 or 2 || strike.Lands is Lands.Around or Lands.Way) return null;
        if (target is null) return "";
        // On a slow line he aims at somebody who has just fallen: the others around that one are hit all the same.
        var isFallen = target.Dead && strike.Lands is Lands.Circle or Lands.Line;
        if (!isFallen && !World.Get<AttackModes>().Allows(player, target))
        {
            return target is Player { Dead: false } && player.Role.AttackMode == AttackModes.Peace ? AtPeace : "";
        }
        return player.Distance(target) <= skill._t_range_limit + Rules.ReachSlack ? null : TooFar;
    }

    private void Pay(Player player, skilldefDB skill)
    {
        player.ReadyAt[skill._skill_id] = World.Now + skill._t_cd;
        player.StruckAt = World.Now;
        if (Cost(player, skill) is var cost && cost == 0) return;
        player.Mana -= cost;
        player.Tell(player.Health());
    }

    private static long Cost(Player player, skilldefDB skill) => player.MostMana * skill._mp_cost / 1000;

    private void Move(Player player, skilldefDB skill, float x, float y)
    {
        var reach = Math.Max(Math.Abs(skill._t_pos_change), skill._t_range_limit) + Rules.ReachSlack;
        // Also when the distance is no number.
        if ((x == 0 && y == 0) || !(player.Distance(x, y) <= reach)) return;
        player.Direction = player.DirectionTo(x, y);
        (player.X, player.Y) = (x, y);
        var place = player.Place!;
        // Others see him dash as the skill tells them, each from where he sees him: then he has to stand in the same place for all.
        World.After(Dash, () =>
        {
            if (player.Place != place || (player.X, player.Y) != (x, y)) return;
            place.Tell(new cNotifyForceMove { srcid = player.Id, newx = x, newy = y, dir = player.Facing, action = Walking.Slide }, player);
        });
    }
}
