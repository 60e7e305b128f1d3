using FuBenDisplayInfo;
using LogicLibrary;
using lxmk;

namespace Lantern;

/// <summary>At the left inside the rift: victories and scores, and what the next floor brings.</summary>
public sealed partial class PanguLeftPanelData : Component, IRanksLeftPanel
{
    private const int Top = 6;

    public PubItemView? pubItemData;
    public List<otherReward> awardList = [];

    public void InitMain(RankInfos info)
    {
        if ((info.mRankInfo?.stringDesp ?? "").Split('\n') is [var title, var fallen, var kills, var own, var first, ..])
        {
            (title_lbl.Text, beKilled_lbl.Text, kill_lbl.Text, myScore_lbl.Text, firstScore_lbl.Text) = (title, fallen, kills, own, first);
            awardTip_lbl.Text = Global.GetTip("RIFT_NEXT_AWARD");
        }
        awardList = info.mRewardInfo;
    }

    public void UpTierAward(FloorTips? floor)
    {
        if (floor is null || JsonDB.Get_lieximoku_configDB(1) is not { } row) return;
        var award = floor.nFloor switch
        {
            1 => row._rise_raward_2,
            2 => row._rise_raward_3,
            3 => row._rise_raward_4,
            4 => row._rise_raward_5,
            5 => row._rise_raward_6,
            _ => null,
        };
        if (award is null && floor.nFloor != Top) return;
        awardGrid_grid.Node.SetActive(award is not null);
        awardTip_lbl.Node.SetActive(award is not null);
        MaxTips_lbl.Node.SetActive(award is null);
        if (award is not null) CreatAward(award);
    }

    /// <summary>The second part says what, and between how many of it.</summary>
    public void CreatAward(string str)
    {
        if (str.Split('*') is not [_, var thing, ..] || thing.Split(';') is not [var item, var least, var most, ..]) return;
        var (from, to) = (least.QXToInt(), most.QXToInt());
        var count = from < to ? Chance.Source.Next(from, to) : from;
        pubItemData = ItemCell.Show(awardGrid_grid.Node, new UtilItemParam
        {
            mTypeID = item.QXToInt(), mZipNum = count, mLocalScale = new(0.8f, 0.8f, 0.8f), freshNum = true,
        });
    }

    public void AwardPreviewClick()
    {
        if (awardList.Count > 0) UIManager.OpenPanel(PanguPreviewAwardPanelData.panelName, awardList);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => this.Listen<FloorTips>(FractureCaveLogic.CiBiLianDou_UpTierAward, UpTierAward);

    protected override void OnEnable() => UpTierAward(ModelManager.Instance.Get<FractureCaveLogic>().floorData);
}
