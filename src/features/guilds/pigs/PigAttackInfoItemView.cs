/*
 * Fills one row of the attackers' list from an AttackInfoNode.
 */
using RaisePigs;

namespace Lantern;

/// <summary>Somebody who was after the pig.</summary>
public sealed partial class PigAttackInfoItemView : Component
{
    public void InitShowInfo(ScrollView scrollView, AttackInfoNode node)
    {
        // The row needs the list's own scroll view, so that dragging on it moves the list.
        Node.Need<DragScroll>().ScrollView = scrollView;
        Icon.Set(countryIcon_spr, Global.GetCountryIconName(node.nCountry));
        roleName_lbl.Text = StringHelper.GetShortName(node.sName) ?? "";
        damage_lbl.Text = node.nDmg.ToString();
    }
}
