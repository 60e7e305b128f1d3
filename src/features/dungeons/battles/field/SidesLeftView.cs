using FuBenDisplayInfo;

namespace Lantern;

/// <summary>At the left in a battle of sides: how far each has come, the own one first, and what the places are paid.</summary>
public abstract class SidesLeftView : Component, IRanksLeftPanel
{
    protected const int Red = 1, Blue = 2, Yellow = 3;

    public Label myScore_lbl = null!, nextScore_lbl = null!;

    /// <summary>Stands below the prizes.</summary>
    public string tipText = "";

    public List<otherReward> awardList = [];

    /// <summary>With so many points a side has won.</summary>
    public int maxPoint;

    protected static int Team
    {
        get => My.Session.teamID;
        set => My.Session.teamID = value;
    }

    /// <summary>Lines after the second that belong to the tip.</summary>
    protected virtual int TipLines => 1;

    public void InitMain(RankInfos info)
    {
        var lines = (info.mRankInfo?.stringDesp ?? "").Split('\n');
        if (lines.Length > 2)
        {
            (myScore_lbl.Text, nextScore_lbl.Text) = (lines[0], lines[1]);
            tipText = string.Join('\n', lines.Skip(2).Take(TipLines));
        }
        else LoggerHelper.Debug($"斩将夺旗==积分数据长度=={lines.Length}");
        awardList = info.mRewardInfo;
    }

    public void AwardPreviewClick()
    {
        if (awardList is not [_, ..])
        {
            LoggerHelper.Debug("斩将夺旗==打开奖励预览页面==奖励为空");
            return;
        }
        LoggerHelper.Debug("斩将夺旗==打开奖励预览页面");
        var prizes = new Dictionary<string, object?> { ["tipText"] = tipText, ["awardList"] = awardList };
        UIManager.OpenPanel(MatchPreviewAwardPanelData.panelName, prizes);
    }

    public void PlaySound() => Global.OpenCloseSound();

    /// <summary>In the colours of the draw, whichever place a side has here.</summary>
    protected void Show(Sprite flag, Slider bar, Label label, (int Team, int Credit) side)
    {
        (flag.SpriteName, bar.Fill!.SpriteName) = side.Team switch
        {
            Red => ("flag-red", "bar-health"),
            Blue => ("flag-blue", "bar-mana"),
            _ => ("flag-green", "bar-jade"),
        };
        bar.Value = maxPoint > 0 ? (float)side.Credit / maxPoint : 0;
        label.Text = $"{side.Credit}/{maxPoint}";
    }
}
