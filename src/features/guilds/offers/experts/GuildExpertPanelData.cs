using DataLibrary;
using GameActivity2;

namespace Lantern;

/// <summary>Tasks for everybody who is in a guild.</summary>
public sealed partial class GuildExpertPanelData : CustomBehavior
{
    private const int Help = 194;

    /// <summary>Runs from the first answer on.</summary>
    public Countdown? co;

    public readonly List<GuildExpertItemData> itemList = [];

    public int time => co ? co.SecondsLeft : 0;

    public int ComparedReward(GuildManNode left, GuildManNode right) =>
        (GuildExpertItemData.ChangeStateNum(left.state), left.id).CompareTo((GuildExpertItemData.ChangeStateNum(right.state), right.id));

    public void HelpClick() => Global.ShowHelp(Help);

    public void CloseClick() => UIManager.GetInstance().Close("guildexpertpanel");

    public void Close(object? param) => CloseClick();

    protected override void OnCreate()
    {
        this.Listen<guildpack.S_C_GuildMainPanel?>(GuildSystemViewData.Guild_MainInfo, ShowBanner);
        if (GuildUtil.IsInGuild()) ToServer.guild.HeadlineDataOfOwnGuild();
        this.ListenRecord<s_c_guildMan_base_data>(61, 60, Show);
        this.Listen<object?>(GuildExpertItemData.CloseExperts, Close);
        ToServer.GameActivity.GuildExpertTasks();
    }

    private void ShowBanner(guildpack.S_C_GuildMainPanel? guild)
    {
        flag_lbl.Text = guild?.nGuildFlag ?? "";
        if (JsonDB.Get_Guild_levelDB(guild?.nGuildLevel ?? 0) is { } level) cloth_spr.SpriteName = level._flag;
    }

    private void Show(s_c_guildMan_base_data news)
    {
        if (!co)
        {
            co = Countdown.Start(
                time_lbl, news.remainTime, null, left => Global.GetTip("P&C_E_P&1", TimeFormatHelper.TimeToString(left)));
        }
        news.taskList.Sort(ComparedReward);
        itemList.Clear();
        Rows.Fill<GuildExpertItemData, GuildManNode>(item_grid, item_pref, news.taskList, (row, task) =>
        {
            row.SetData(GuildExpertItemData.Guild, task);
            itemList.Add(row);
        });
    }
}
