using LogicLibrary;

namespace Lantern;

/// <summary>An attribute of the wings now and at the next star, raised by all that raises the wings.</summary>
public sealed partial class WinAttrItemView : Component
{
    private static WinPanelLogic panelLogic => ModelManager.Instance.Get<WinPanelLogic>();

    /// <summary>Entries such as <c>2;14</c>.</summary>
    /// <param name="nextAttr">Empty at the last star, which shows the same again.</param>
    /// <param name="curAttrMax">The upper end of an attack, else empty.</param>
    public void InitShowInfo(string curAttr, string nextAttr, string curAttrMax, string nextAttrMax)
    {
        var type = 0;
        if (int.TryParse(curAttr.Split(';')[0], out var known))
        {
            type = known;
            attrName_lbl.Text = Global.GetAttributeName(type);
            if (Text(type, curAttr, curAttrMax) is { } now) attrValueCur_lbl.Text = now;
        }
        var next = nextAttr.Length > 0 ? Text(type, nextAttr, nextAttrMax) : Text(type, curAttr, curAttrMax);
        if (next is not null) attrValueNext_lbl.Text = next;
        // The last star has its value at the end of the line, alone.
        arrow_go.SetActive(nextAttr.Length > 0);
        attrValueCur_lbl.Node.SetActive(nextAttr.Length > 0);
    }

    /// <summary>None when an entry has no number.</summary>
    private static string? Text(int type, string entry, string most)
    {
        var low = Value(entry);
        if (most.Length == 0) return low;
        return low is not null && Value(most) is { } high ? StringHelper.GetAttackValueString(low, high) : null;

        string? Value(string each) => each.Split(';') is [_, var text, ..] && float.TryParse(text, out var value)
            ? Global.GetAttributeNum(type, value * (1 + panelLogic.wingAddValue)) : null;
    }
}
