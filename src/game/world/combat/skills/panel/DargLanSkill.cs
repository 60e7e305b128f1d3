namespace Lantern;

/// <summary>The picture in a place of the bar. Carried onto another place, the two change; beside the bar it is taken off.</summary>
public sealed class DargLanSkill : Component
{
    public JiNengLan lan = null!;

    protected override void OnFirstFrame()
    {
        lan = Node.GetAbove<JiNengLan>()!;
        DragPicture.On(lan.skillIcon, lan.Panel.Node, () => lan.lanType == JiNengLan.SkillLanType.Aldyeqip, Drop);
    }

    private void Drop(Node? under)
    {
        if (under.OrNull()?.GetAbove<JiNengLan>() is not { } target)
        {
            JiNengLan.Send((lan.skillid, JiNengLan.Nowhere));
            lan.SetJiNengLan(0, true);
        }
        else if (target != lan && target.lanType != JiNengLan.SkillLanType.Lock)
        {
            var (mine, other) = (lan.skillid, target.skillid);
            target.SetJiNengLan(mine, true);
            lan.SetJiNengLan(other, true);
            if (other > 0) ReportSwap((other, lan.lanId + 1), (mine, target.lanId + 1));
        }
        lan.Panel.ShowBar();
    }

    /// <summary>Together, and then each as a bare cell: a server may read either.</summary>
    private static void ReportSwap(params (int Skill, int Place)[] cells)
    {
        JiNengLan.Send(cells);
        foreach (var (skill, place) in cells)
        {
            Global.SendLuaMsg("SkillUpgrade", 104, new Skillupgrade.SkillCell { skillTypeId = skill, pos = place });
        }
    }
}
