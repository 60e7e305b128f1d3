namespace Lantern;

/// <summary>The books of which one can be read in the chosen place.</summary>
public sealed partial class SelectMiJiData : Component
{
    /// <summary>What one has comes first.</summary>
    public void Show(SkillPanel3DData panel, IEnumerable<int> skills)
    {
        Node.SetActive(true);
        var books = skills.Select(skill => SkillUtil.GetDefByIDAndLevel(skill, 1)).OfType<skilldefDB>()
            .OrderByDescending(skill => InterItemDef.GetItemNumInBag(SkillCost.Of(skill).Book)).ThenBy(skill => skill._skill_id);
        Rows.Fill<MiJiItem, skilldefDB>(itemGrid, mijiItemPre, books, (item, skill) => item.Init(panel, skill));
        mijiSv.ResetPosition();
    }

    public void Close() => Node.SetActive(false);
}
