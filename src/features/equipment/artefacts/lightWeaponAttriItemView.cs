namespace Lantern;

/// <summary>An attribute of a light or hidden weapon, with what comes on top: <c>artefact-value</c>.</summary>
public sealed partial class lightWeaponAttriItemView : Component
{
    /// <param name="add">What the next step adds.</param>
    /// <param name="upAdd">A bonus that holds already.</param>
    /// <param name="isSpace">Short names are spaced out.</param>
    public void SetUI(int type, long value, long add, long upAdd, bool isSpace)
    {
        var name = isSpace
            ? Global.GetAttributeNameWithSpace(type, false, My.Character?.mJob ?? 0, true)
            : Global.GetDBAttriTypeName(type, false);
        attri_lbl.Text = $"{name}   {Global.GetAttributeNum(type, value)}";
        add_go.SetActive(add > 0);
        add_lbl.Text = add > 0 ? "+" + Global.GetAttributeNum(type, add) : "";
        upAdd_lbl.Text = upAdd > 0 ? $"(+{upAdd})" : "";
    }

    public void SetHiddenWeapon() => attri_lbl.Colour = QXUtil.BuildColor(51, 191, 40, 255);

    public void PlaySound() => Global.OpenCloseSound();
}
