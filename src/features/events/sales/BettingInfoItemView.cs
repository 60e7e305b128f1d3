/*
 * Fills one row of the share list by putting a name and a number into a tip text.
 */
namespace Lantern;

/// <summary>Who took how many shares.</summary>
public sealed partial class BettingInfoItemView : Component
{
    public void InitInfoShow(string playerName, int numberStr) =>
        bettingInfoI_lbl.Text = Global.GetTip("LuckyCloudBuy_Tip_1", playerName, numberStr);

    public void PlaySound() => Global.OpenCloseSound();
}
