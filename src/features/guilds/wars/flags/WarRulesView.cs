namespace Lantern;

/// <summary>The rules of the war for three flags.</summary>
public sealed partial class WarRulesView : CustomBehavior
{
    public List<Label> lines = [];

    protected override void OnCreate()
    {
        PopupFrame.Around(this, Global.GetTip("WAR_RULES"), 700, 420);
        foreach (var (i, line) in lines.Index()) line.Text = Global.GetTip("TIP_HOTSPRINGSELECTPLAYER_gcz" + (i + 1));
    }
}

/// <summary>What its winners are given.</summary>
public sealed partial class WarPrizesView : CustomBehavior
{
    private const int Awards = 1;

    protected override void OnCreate()
    {
        PopupFrame.Around(this, Global.GetTip("FLAG_REWARDS"), 600, 360);
        ItemCell.Fill(prizes, JsonDB.Get_guild_war_awardDB(Awards) is { } row ? Global.ParseAwardMsg(row._award_show) : []);
    }
}
