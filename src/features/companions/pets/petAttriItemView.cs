using Lantern.Engine;

namespace Lantern;

/// <summary>A value of the pet's stars, and what the next star makes of it. The template <c>pets-gain</c>.</summary>
public sealed partial class petAttriItemView : Component
{
    public void SetInfo(int type, int now, int next)
    {
        type_lbl.Text = Global.GetDBAttriTypeName(type, false);
        num_lbl.Text = Global.GetAttributeNum(type, now);
        nextNum_lbl.Text = next != 0 ? Global.GetAttributeNum(type, next) : "";
        arrow_go.SetActive(next != 0);
    }
}
