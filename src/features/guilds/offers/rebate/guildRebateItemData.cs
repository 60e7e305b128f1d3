namespace Lantern;

/// <summary>A day of the rebate. A tap shows who spent most on it.</summary>
public sealed partial class guildRebateItemData : Component
{
    public int mDay;

    public void SetData(int day, int now, long rebateNum)
    {
        mDay = day;
        name_lbl.Text = Global.GetTip("H_B_L_10688", StringHelper.NumberToCharacter(day));
        mask_go.SetActive(now < day);
        save_go.SetActive(now >= day);
        save_lbl.Text = now > day ? Global.GetTip("P&G_R_I&1") : now == day ? Global.GetTip("GUILD_REBATE_TODAY") : "";
        num_lbl.Text = $"{rebateNum}";
    }

    public void ShowClick() => UIManager.OpenPanel(
        "guildrebaterankpanel", new Dictionary<string, object> { ["Type"] = guildRebateRankPanelData.OfDay, ["Day"] = mDay });
}
