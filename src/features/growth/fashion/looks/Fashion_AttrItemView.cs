using LogicLibrary;

namespace Lantern;

/// <summary>
/// An attribute of the chosen look: its value, or its value now and with the next star. What a look adds to the rates of a
/// mount is one line of text.
/// </summary>
public sealed partial class Fashion_AttrItemView : Component
{
    public int attrId;

    /// <param name="attrMaxValue">A number is shown as the upper end.</param>
    public void InitShowInfo(DBVector2 attrInfos, string attrMaxValue, bool covRateIs)
    {
        var name = JsonDB.Get_character_attributeDB(attrInfos._key)?._name ?? NameOf(attrInfos._key);
        Show(attrInfos, name, covRateIs);
        next_go.SetActive(false);
        value_lbl.Node.SetActive(true);
        value_lbl.Text = covRateIs ? "" : WithEnd(attrInfos._key, attrInfos._value, attrMaxValue);
    }

    public void InitShowInfo(DBVector2 attrInfos, DBVector2 nextAttrInfos, string attrMaxValue, string nextAttrMaxValue, bool covRateIs)
    {
        Show(attrInfos, NameOf(attrInfos._key), covRateIs);
        value_lbl.Node.SetActive(false);
        next_go.SetActive(!covRateIs);
        now_lbl.Text = covRateIs ? "" : WithEnd(attrInfos._key, attrInfos._value, attrMaxValue);
        var more = int.TryParse(nextAttrMaxValue, out var end) ? end : 0;
        nextValue_lbl.Text = covRateIs ? "" : Global.GetAttributeNum(attrInfos._key, nextAttrInfos._value + more);
    }

    public void PlaySound() => Global.OpenCloseSound();

    private static string NameOf(int attribute) => Global.GetAttributeName(attribute, show_selfName: true);

    private static string WithEnd(int attribute, int value, string end)
    {
        var number = Global.GetAttributeNum(attribute, value);
        if (!int.TryParse(end, out var most)) return number;
        return Global.GetTip("Fashion_AttrItem", number, Global.GetAttributeNum(attribute, most));
    }

    private void Show(DBVector2 pair, string name, bool isRate)
    {
        attrId = pair._key;
        title_lbl.Text = isRate ? "" : name;
        rate_lbl.Text = !isRate ? "" : Global.GetTip(
            "Fashion_Tip_2", Global.GetTip("Fashion_Tip_1", name), FashionSurfacePanelLogic.AttrValueGetPercent(pair._value, 2));
    }
}
