using System.Collections;
using LogicLibrary;

namespace Lantern;

/// <summary>The rules and prizes of the war for three flags, for whoever comes to its field.</summary>
public sealed partial class GWDespData : CustomBehavior
{
    public const string panelName = "guildwardesp";

    private const int Width = 988, Height = 614, Awards = 1, OneLine = 30;

    public List<Label> descLabList = [];

    public void Close() => UIManager.GetInstance().Close(panelName);

    /// <param name="state">Anything but 0 is trouble with the line.</param>
    public void DisConnect(int state)
    {
        if (state != 0) Close();
    }

    public void NoAlertClick()
    {
        var ticked = select_go.ActiveSelf;
        select_go.SetActive(!ticked);
        ModelManager.Instance.Get<GWDespLogic>().isPopWindow = ticked;
    }

    public void PlaySound() => Global.OpenCloseSound();

    /// <summary>Lines that have wrapped begin at the left.</summary>
    public IEnumerator CheckLabPivot()
    {
        yield return Engine.Wait.RealSeconds(0.1f);
        foreach (var line in descLabList.Where(line => line.Height > OneLine)) line.Pivot = Pivot.Left;
    }

    protected override void OnCreate()
    {
        select_go.SetActive(false);
        this.Listen<int>(InterProtocol.cResConnetSta, DisConnect);
        PopupFrame.Show(bg_tf, Global.GetTip("Playing_instrution_tip"), Close, Width, Height);
        foreach (var (i, line) in descLabList.Index()) line.Text = Global.GetTip("TIP_HOTSPRINGSELECTPLAYER_gcz" + (i + 1));
        StartRoutine(CheckLabPivot());
    }

    protected override void OnFirstFrame() =>
        ItemCell.Fill(reward_grid, JsonDB.Get_guild_war_awardDB(Awards) is { } row ? Global.ParseAwardMsg(row._award_show) : []);
}
