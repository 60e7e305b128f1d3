/*
 * Lets a skill be carried from the list onto the bar: MayDrag decides whether it can be picked up,
 * and Drop puts it into the place under the pointer.
 */
namespace Lantern;

/// <summary>The picture of a skill in the list, which can be carried onto the bar.</summary>
public sealed class DargSkillItem : Component
{
    public SkillPanelItem3DData itemData = null!;

    protected override void OnFirstFrame()
    {
        itemData = Node.GetAbove<SkillPanelItem3DData>()!;
        DragPicture.On(itemData.sprite_icon, itemData.panelData.Node, MayDrag, Drop);
    }

    private bool MayDrag()
    {
        if (itemData.isLock || !SkillUtil.HaveSkill(itemData.skillId)) return false;
        // A passive skill is turned down with a message, a locked or unlearnt one silently.
        if (itemData.GetSkillTrigger_Type(itemData.skillId) != SkillUtil.Passive) return true;
        Global.Alert(Global.GetTip("Skill_NoSetJineng"));
        return false;
    }

    private void Drop(Node? under)
    {
        if (under.OrNull()?.GetAbove<JiNengLan>() is not { } place || place.lanType == JiNengLan.SkillLanType.Lock) return;
        var panel = itemData.panelData;
        var before = panel.GetIsHaveSkill(itemData.skillId);
        if (before == place.lanId) return;
        // The old place is emptied first, or the skill would stand in two. Going from place 2 to 5
        // clears 2 and overwrites 5; nothing is swapped.
        if (before >= 0) panel.jinenglans[before].SetJiNengLan(0, true);
        place.SetJiNengLan(itemData.skillId, true);
        panel.ShowBar();
    }
}
