/*
 * Shows an attribute's name and value in two labels. The SetInfo overloads take ready texts, a key
 * with a number, or both in one string; the numeric ones get their texts through NumToStr, and all
 * of them pass size and position through SetSizeOrPos.
 */
namespace Lantern;

/// <summary>The name of an attribute and its value, in whatever size and colour the panel wants.</summary>
public sealed partial class attributeItemData : Component
{
    public void SetInfo(string type, string value, int size, int num_width)
    {
        (type_lbl.Text, num_lbl.Text) = (type, value);
        SetSizeOrPos(size, 0);
        // A label that resizes freely chooses its own width, so a given width counts only for the
        // other modes.
        if (num_width > 0 && num_lbl.Overflow != Overflow.ResizeFreely) num_lbl.Width = num_width;
    }

    public void SetInfo(int type, long value, int pos, int size)
    {
        SetSizeOrPos(size, pos);
        NumToStr(type, value);
    }

    /// <param name="attri"><c>type;value</c></param>
    public void SetInfo(string attri, int size)
    {
        // "3;250" gives attribute 3 with value 250, and further parts are ignored. With fewer than
        // two parts, or one that is not a number, the row stays as it was.
        var parts = attri.Split(';');
        if (parts.Length < 2 || !int.TryParse(parts[0], out var type) || !long.TryParse(parts[1], out var value)) return;
        SetInfo(type, value, 0, size);
    }

    public void NumToStr(int type, long value)
    {
        type_lbl.Text = Global.GetDBAttriTypeName(type, false);
        num_lbl.Text = Global.GetAttributeNum(type, value);
    }

    public void SetSizeOrPos(int size, int pos)
    {
        // Zero or less means leave it as it is, for size and position alike. To put the number at
        // zero or further left, call SetPos directly.
        if (size > 0) type_lbl.FontSize = num_lbl.FontSize = size;
        if (pos > 0) SetPos(pos);
    }

    public void SetPos(int _Pos_x) => num_lbl.Node.QXSetX(_Pos_x);

    /// <summary>
    /// Colours the value, and the name too only when isAll is set; SetEffColor follows the same
    /// rule for the text's edge.
    /// </summary>
    public void SetColor(Colour cor, bool isAll)
    {
        num_lbl.Colour = cor;
        if (isAll) type_lbl.Colour = cor;
    }

    public void SetEffColor(Colour cor, bool isAll, TextEdge effStyle)
    {
        (num_lbl.EffectStyle, num_lbl.EffectColour) = (effStyle, cor);
        if (isAll) (type_lbl.EffectStyle, type_lbl.EffectColour) = (effStyle, cor);
    }

    public void PlaySound() => Global.OpenCloseSound();
}
