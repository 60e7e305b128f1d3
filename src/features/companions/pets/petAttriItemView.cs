namespace Lantern;

/// <summary>A value of the pet's stars, and what the next star makes of it. The template <c>pets-gain</c>.</summary>
public sealed partial class petAttriItemView : Component
{
    private const float NextWidth = 96;

    public void SetInfo(int type, int now, int next)
    {
        type_lbl.Text = Global.GetDBAttriTypeName(type, false);
        num_lbl.Text = Global.GetAttributeNum(type, now);
        nextNum_lbl.Text = next != 0 ? Global.GetAttributeNum(type, next) : "";
        arrow_go.SetActive(next != 0);
    }

    /// <summary>At the last star nothing stands behind the value.</summary>
    public void EndsLine(bool last) => num_lbl.Node.QXSetX(nextNum_lbl.Node.LocalPosition.X - (last ? 0 : NextWidth));
}
