namespace Lantern.Practice;

/// <summary>Tells a player what he could do: a red point while a skill can be raised, and ideas when he has stood about.</summary>
public sealed class Hints : Service
{
    private const int Skills = 1036;

    /// <summary>What each player's client shows.</summary>
    private readonly Dictionary<Player, bool> lit = [];

    protected internal override void EverySecond()
    {
        foreach (var player in lit.Keys.ToArray())
        {
            if (lit[player] != World.Get<SkillBook>().Raisable(player) > 0) TellPoints(player);
        }
    }

    protected internal override void Left(Player player) => lit.Remove(player);

    [Answer("redpoint", 100)]
    private void TellPoints(Player player)
    {
        var count = World.Get<SkillBook>().Raisable(player);
        lit[player] = count > 0;
        player.Tell(999, 2, new RedPoint.RedPointInfo { windowid = Skills, redpointnum = count });
    }

    /// <summary>An idea with the number of the skills is about them; the others are always open.</summary>
    [Answer("autopushfunction", 100)]
    private void Suggest(Player player)
    {
        var ideas = new AutoPushFunction.Msg_S2C_Apf_Main_PanelInfo();
        var skills = World.Get<SkillBook>().Raisable(player);
        foreach (var key in JsonDB.auto_push_functionDBDict.Keys.Where(key => key != Skills || skills > 0))
        {
            ideas.nKey.Add(key);
            ideas.strDisNum.Add(key == Skills ? Starter.Say("HINT_SKILLS", skills) : Starter.Say("HINT_ANY_TIME"));
        }
        player.Tell(92, 1, ideas);
    }
}
