/*
 * Shows one potion in the list of QuickHPButton, which calls Init for each row whenever the list
 * opens.
 */
namespace Lantern;

public sealed partial class QuickHPMoreItem : Component
{
    private const int GuildShop = 1151;

    private int itemID;
    private int number;
    private QuickHPButton? quickButton;

    public void Init(int itemID, QuickHPButton button)
    {
        (this.itemID, quickButton) = (itemID, button);
        number = InterItemDef.GetItemNumInBag(itemID);
        QuickHPButton.LoadIcon(icon_spr, itemID);
        labelNumber.Text = QuickHPButton.CountText(number);
    }

    public void OnItemClick()
    {
        // SelectItemID also closes the list. A potion with a count of zero leads to the guild
        // shop, or to an alert for a player without a guild.
        if (number > 0) quickButton.OrNull()?.SelectItemID(itemID);
        else if (GuildUtil.IsInGuild()) SystemOpenUtil.OpenPanel(GuildShop);
        else Global.Alert("Q_HPM_I_11434", true);
    }
}
