/*
 * Shows what merging one product takes and asks the session for the chosen number of merges.
 * OnCreate makes the count chooser, which has to exist before Init gives it a range. The buttons
 * then move the chooser, and ComposeNowClick reads maxNum and selectNum back from it.
 */
using LogicLibrary;

namespace Lantern;

/// <summary>Merges one product, from its tip and without the window.</summary>
public sealed partial class ItemComposePanelView : CustomBehavior
{
    /// <summary>
    /// Null until Init finds a recipe; ComposeNowClick does nothing until then.
    /// </summary>
    public FusionSystemDB? fusionSysDB;

    private CountChooser count = null!;

    public int maxNum => count.Max;

    public int selectNum => count.Value;

    /// <param name="param">The product's type.</param>
    public override void Init(object? param)
    {
        if (param is not int target) return;
        ItemCell.Show(targetItem_tf, target);
        targetItemName_lbl.Text = ItemName.Of(target);
        // The first recipe that makes the product is taken, even when several do.
        fusionSysDB = JsonDB.FusionSystemDBDict.Values.FirstOrDefault(recipe => recipe._mergeID == target);
        if (fusionSysDB is null) return;
        var fee = MaterialSystemLogic.FeeOf(fusionSysDB);
        fee_go.SetActive(fee is not null);
        if (fee is { } money) PriceTag.ShowCost(costMoney_spr, costMoney_lbl, money._key, money._value);
        // A recipe that takes nothing but money ends here, before the chooser gets a range.
        if (MaterialSystemLogic.MaterialOf(fusionSysDB) is not { } material) return;
        ItemCell.ShowCost(sourceItem_tf, material._key, material._value);
        sourceItemName_lbl.Text = ItemName.Of(material._key);
        // 17 pieces at 5 to a merge give 3. Only the material limits this number, not the fee, and
        // the chooser starts at the greatest count.
        var most = MaterialSystemLogic.MostMerges(fusionSysDB);
        count.Show(most, most);
    }

    public void SubtractClick() => count.Less();

    public void AddClick() => count.More();

    public void MaxClick() => count.Most();

    public void ComposeNowClick()
    {
        if (fusionSysDB is not { } recipe) return;
        // With no merge possible, the fee for a single merge is checked first, so the alert names
        // the money when both money and material are short.
        if (maxNum != 0)
        {
            My.Session.MaterialSynthesis(recipe._type, recipe._id, selectNum);
            // Closes at once, without waiting for the result.
            ClickClose();
        }
        else if (MaterialSystemLogic.FeeOf(recipe) is { } fee && InterItemDef.GetItemNumInBag(fee._key) < fee._value
            && JsonDB.Get_itemdefDB(fee._key) is { } money)
        {
            Global.Alert(Global.GetTip("P&I_C_P&5", money._name));
        }
        else
        {
            Global.Alert(Global.GetTip("P&I_C_P&4"));
        }
    }

    public void ClickClose()
    {
        Global.OpenCloseSound();
        UIManager.GetInstance().Close("itemcomposepanel");
    }

    protected override void OnCreate()
    {
        // Goes before the next line, which reads count to hook up the pad.
        count = CountChooser.Of(count_go, num_lbl, subtract_go, add_go);
        count_go.OnClick(count.OpenPad);
        PopupFrame.Show(bg_tf, Global.GetTip("P&I_C_P&1"), ClickClose, 491, 472);
    }
}
