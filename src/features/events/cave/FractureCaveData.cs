namespace Lantern;

/// <summary>The way into the rift: what it brings, when it opens, and who did best.</summary>
public sealed partial class FractureCaveData : Component
{
    private const int Function = Functions.RiftCave, Entrance = 1023, Help = 1002;
    private const int Rankings = 1083, Chart = 148, Activity = 31;

    public int m_needLevel;

    public void DoShowRule() => Global.ShowHelp(Help);

    public void DoGotoMap()
    {
        if (My.Character.mLevel < m_needLevel)
        {
            Global.Alert(Global.GetTip("F_C_D_11380", Global.GetTotalLevelString(m_needLevel, false, false, false)));
            return;
        }
        SystemOpenUtil.EnterActivity(Entrance);
    }

    public void RankAwardClick() => SystemOpenUtil.OpenPanel(Rankings, Chart);

    public string GetRank(int min, int max) => RankRange.Text(min, max);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => RedDot.Follow(this, redPiont_spr.Node, Function);

    protected override void OnFirstFrame()
    {
        ToServer.lxmk.SeeRiftCave();
        if (JsonDB.Get_lieximoku_configDB(1) is { } row)
        {
            m_needLevel = row._need_level;
            ItemCell.Fill(m_rewardParentGrid, Global.ParseAwardMsg(row._dis_award));
        }
        time_lbl.Text = JsonDB.bigdealDBDict.Values.FirstOrDefault(row => row._activityID == Activity)?._time ?? "";
    }
}
