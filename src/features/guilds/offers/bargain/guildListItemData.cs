using GameActivity2;

namespace Lantern;

/// <summary>What a friend would like to have cheaper.</summary>
public sealed partial class guildListItemData : Component
{
    public AssistData? info;
    public guild_assistDB? DB;

    /// <summary>How often the player may still help.</summary>
    public int canHelp;

    public void SetData(AssistData? entry, int canNum)
    {
        if (entry is null) return;
        (info, canHelp, DB) = (entry, canNum, JsonDB.Get_guild_assistDB(entry.itemNo));
        name_lbl.Text = StringHelper.GetShortName(entry.roleName) ?? "";
        if (DB is not { } row) return;
        (oldPrice_lbl.Text, desp_lbl.Text) = ($"{row._old_price}", row._name);
        ItemCell.Show(item_tf, row._item_id);
        var done = Math.Min(entry.bargainNum, row._bargain_num);
        (bar_spr.FillAmount, num_lbl.Text) = (row._bargain_num > 0 ? (float)done / row._bargain_num : 1, $"{done}/{row._bargain_num}");
    }

    public void HelpClick()
    {
        if (canHelp < 1) Global.Alert("ON_HELPNUM", true);
        else if (info is { } wish) ToServer.GameActivity.HelpGuildMember(new() { id = wish.id });
    }
}
