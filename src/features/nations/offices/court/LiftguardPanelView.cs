using Country;

namespace Lantern;

/// <summary>The lifeguards of the player's nation. Who is away comes first, then who has served longest.</summary>
public sealed partial class LiftguardPanelView : CourtPopup
{
    public void SetInfo(List<SodierInfo> list)
    {
        none_go.SetActive(list.Count == 0);
        list.Sort(CompareItem);
        Rows.Fill<liftguardItemView, SodierInfo>(item_tf, liftguardItem_pref, list, (row, guard) => row.SetInfo(guard));
        foreach (var (index, row) in item_tf.Node.Children.Where(row => row.ActiveSelf).Index()) row.Get<liftguardItemView>()!.SetBg(index);
    }

    public int CompareItem(SodierInfo left, SodierInfo right) => (left.online, left.joinTime).CompareTo((right.online, right.joinTime));

    protected override void OnCreate() => Frame(bg_tf, Global.GetTip("P&N_P&7"));
}

public sealed partial class liftguardItemView : Component
{
    public void SetInfo(SodierInfo info)
    {
        name_lbl.Text = StringHelper.GetShortName(info.name) ?? "";
        office_lbl.Text = JsonDB.Get_country_officeDB(info.office)?._name ?? "";
        var guild = StringHelper.GetShortName(info.guildName);
        guild_lbl.Text = string.IsNullOrEmpty(guild) ? Global.GetTip("QuanMinDaTiLua_noRank_lbl") : guild;
        line_lbl.Text = info.online == 1
            ? ColorFormatHelper.ChangeSingleUIColor(Global.GetTip("u_40"), UtilUIColor.Green)
            : ColorFormatHelper.ChangeSingleUIColor(Global.GetTip("S_DH_6"), UtilUIColor.Brown_Light);
    }

    /// <param name="index">From 0 on.</param>
    public void SetBg(int index) => bg_spr.Alpha = RowGround.Alpha(index);
}
