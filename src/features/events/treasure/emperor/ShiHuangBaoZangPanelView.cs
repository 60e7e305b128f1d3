using DataLibrary;

namespace Lantern;

/// <summary>What the emperor's vault holds, when it is open, and the way in: a page of the arena.</summary>
public sealed partial class ShiHuangBaoZangPanelView : Component
{
    private const float CellScale = 0.9f;

    public void ShowPanelInfo()
    {
        if (EmperorsTreasure.Row is { } row) openTimeTip_lbl.Text = Global.GetTip("ShiHuangBaoZang_Tip_1", row._time);
        ShowWinItem();
    }

    public void ShowWinItem() => ItemCell.Fill(winItem_grid, EmperorsTreasure.Prizes.Where(prize => prize.Length > 1).Select(prize =>
        new UtilItemParam { mTypeID = prize[0].QXToInt(), mZipNum = prize[1].QXToInt(), mLocalScale = new(CellScale) }));

    public void HelpClick()
    {
        Global.OpenCloseSound();
        Global.ShowHelp(EmperorsTreasure.Help);
    }

    public void MatchingClick()
    {
        Global.OpenCloseSound();
        InstanceDungeonViewData.InstanceDungeonName = "";
        InstanceDungeonViewData.InstanceDungeonAward = [];
        SystemOpenUtil.OpenPanel(EmperorsTreasure.Entrance);
    }

    protected override void OnFirstFrame() => ShowPanelInfo();
}

/// <summary>The same as a page of the battles between servers.</summary>
public sealed partial class StakingClaimPanelData : CustomBehavior
{
    public bigdealDB? db;

    public void SetTime() => activityTime_lbl.Text = db?._time ?? "";

    public void CreateReward() => ItemCell.Fill(reward_grid, EmperorsTreasure.Prizes.Where(prize => prize.Length == 2).Select(prize =>
        new UtilItemParam { mTypeID = prize[0].QXToInt(), mZipNum = prize[1].QXToInt() }));

    public void GotoClick() => SystemOpenUtil.OpenPanel(EmperorsTreasure.Entrance);

    public void HelpClick() => Global.ShowHelp(EmperorsTreasure.Help);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnFirstFrame()
    {
        db = EmperorsTreasure.Row;
        if (db is null) return;
        SetTime();
        CreateReward();
    }
}

/// <summary>What both pages read.</summary>
internal static class EmperorsTreasure
{
    public const int Entrance = 1018, Help = 55;

    private const int Event = 8;

    public static bigdealDB? Row => JsonDB.Get_bigdealDB(Event);

    /// <summary>A thing and its count, and perhaps more.</summary>
    public static IEnumerable<string[]> Prizes => StringHelper.SplitString(Row?._reward ?? "", '|').Select(prize => prize.Split(';'));
}
