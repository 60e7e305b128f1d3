namespace Lantern;

/// <summary>An attribute of a look, and what the next star adds to it.</summary>
public sealed partial class FashionAttrItemData : Component
{
    /// <param name="nextId">The row of the next star; below 1 at the last.</param>
    /// <param name="state">0: the look is not owned, and promises nothing.</param>
    public void Init(int key, int value, int nextId, int addAttr, int state)
    {
        attrName_lbl.Text = Global.GetAttributeNameWithSpace(key, false, 0, false, show_selfName: true);
        attrValue_lbl.Text = Global.GetAttributeNum(key, value);
        ChangeNameLblWidth();
        nextLvl_go.SetActive(state != 0 && nextId > 0 && addAttr > 0 && !attrValue_lbl.Text.Contains('%'));
        nextLvlAdd_lbl.Text = $"+{addAttr}";
    }

    public void ChangeNameLblWidth() => SetNameLblWidth();

    /// <summary>For scripts: called whenever the name has changed.</summary>
    public void SetNameLblWidth() { }

    public void PlaySound() => Global.OpenCloseSound();
}
