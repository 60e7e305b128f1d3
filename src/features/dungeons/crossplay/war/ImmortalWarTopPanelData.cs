using System.Collections;
using FuBenDisplayInfo;

namespace Lantern;

/// <summary>News of the flags, one after the other, and under them what the player has done and will be paid.</summary>
public sealed partial class ImmortalWarTopPanelData : Component, IImmortalWarTopPanel
{
    private const int Seconds = 5;

    public readonly List<ImmortalWarTopItemData> topItemList = [];
    public readonly Queue<DisPlayPicTips> topQueue = [];
    public bool isShowing;

    /// <summary>Until the war has begun there is nothing to pull down.</summary>
    public bool isWaiting = true;

    public Routine? countdown;

    public static float GetX(float leftWidth, float rightWidth) => WarReport.Middle(leftWidth, rightWidth);

    public void SetWaitingState(bool state) => isWaiting = state;

    public void AddTip(DisPlayPicTips tip) => topQueue.Enqueue(tip);

    public void InitTopScore(TopScoreInfo info)
    {
        if (info.nKillSpecified) shalabel_lbl.Text = info.nKill.ToString();
        if (info.nAssisantSpecified) zhulabel_lbl.Text = info.nAssisant.ToString();
        if (info.nSumSpecified) zonglabel_lbl.Text = info.nSum.ToString();
    }

    public void InitItem(TopScoreAwardInfo award)
    {
        CheckItem(award.lisPanel.Count);
        foreach (var (i, row) in topItemList.Index())
        {
            row.Node.SetActive(i < award.lisPanel.Count);
            if (i < award.lisPanel.Count) row.Init(award.lisPanel[i]);
        }
        itemGrid_grid.Reposition();
    }

    public void CheckItem(int needCount)
    {
        while (topItemList.Count < needCount)
        {
            if (Global.AddWidget<ImmortalWarTopItemData>(itemGrid_grid.Node, immortalWarTopItem_pref) is not { } made) return;
            topItemList.Add(made);
        }
    }

    public void DownDragClick() => ChangeDownPanelState();

    public void ChangeDownPanelState()
    {
        var opens = !isWaiting && !down_go.ActiveSelf;
        if (opens) ToServer.crossfightwar.ScoreLinesOfImmortalWar();
        downDrag_tf.LocalAngles = new(0, 0, opens ? 180 : 0);
        down_go.SetActive(opens);
    }

    public IEnumerator Countdown(int time)
    {
        for (tip_go.SetActive(true); time >= 0; time--) yield return Wait.Seconds(1);
        tip_go.SetActive(false);
        isShowing = false;
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        tip_go.SetActive(false);
        down_go.SetActive(false);
    }

    protected override void OnUpdate()
    {
        if (!isShowing && topQueue.TryDequeue(out var tip) && tip.tabPicName is [var left, var right, ..]) ShowTip(left, right);
    }

    private void ShowTip(string left, string right)
    {
        isShowing = true;
        WarReport.Show(informparent_tf, subject_lbl, left_spr, right_spr, (left, right));
        countdown?.Stop();
        countdown = StartRoutine(Countdown(Seconds));
    }
}

/// <summary>A place in the ranking, and what it is paid.</summary>
public sealed partial class ImmortalWarTopItemData : Component
{
    private const float Scale = 0.8f;

    public void Init(DisAwardPanel award)
    {
        var empty = CheckAwardIsEmpty(award.listAwardItem);
        downlabel_lbl.Text = award.strDisLable + (empty ? Global.GetTip("F_Z_S_P_3") : "");
        awardPanel_go.SetActive(!empty);
        if (empty) return;
        ItemCell.Fill(awardGrid_grid, award.listAwardItem.Select(item =>
            new UtilItemParam { mTypeID = item.nItemId, mZipNum = item.nCount, mLocalScale = new(Scale) }));
    }

    /// <summary>The first one tells.</summary>
    public static bool CheckAwardIsEmpty(List<DisAward> awardList) => awardList is not [{ nItemId: > 0, nCount: > 0 }, ..];

    public void PlaySound() => Global.OpenCloseSound();
}
