/*
 * Folds and unfolds the groups of the list and reacts to news of red points. A press goes through
 * SetLeftBtnList, which flips the mark in leftTitlesMark; ShowGroup then folds the others,
 * switches the entries on in batches and chooses the first. News of red points starts CheckShow,
 * which waits for the entries that CreatTitles makes and then presses a group itself.
 */
using System.Collections;
using System.Numerics;
using TitleSystem;

namespace Lantern;

// One group is open at a time; the one that has something to activate opens by itself.
public sealed partial class TitleData
{
    private const int ShownAtOnce = 100, MostChecks = 30;
    private const float CheckPause = 0.1f, OpeningPause = 0.3f, TurnSeconds = 0.1f;
    private const float ArrowLift = 3, HalfTurn = 180;

    public readonly bool[] leftTitlesMark = new bool[Groups];
    public List<Grid> titleParentsTransform = [];
    public List<Node> leftBtnList = [], titlesRedPoint = [];
    public List<TitleObjData> selectTitle_list = [];
    /// <summary>
    /// -1 until a group has been heard of; afterwards it keeps the last pick.
    /// </summary>
    public int CanActiveId = -1;

    /// <summary>Activate was pressed: the group that its answer presses stays as it is.</summary>
    public bool isJihuoClick;

    private Routine? showing;

    public void Click_TitelBtn(string index) => PressGroup(index.QXToInt());

    public void SetLeftBtnList(int group)
    {
        // The flag is used up by one press. The mark is not flipped then, but an open group is
        // still shown anew.
        if (isJihuoClick) isJihuoClick = false;
        else if (leftTitlesMark[group]) Fold(group);
        else Unfold(group);
        if (leftTitlesMark[group]) ShowGroup(group);
        scrollBar.Value = 0;
    }

    public void Receive_UpLeftRedPointData(labelRedPoint points)
    {
        foreach (var point in points.labelRedPointList)
        {
            // Ids 1 to 6 are valid. The player's own group has no red point, hence the index one
            // lower.
            if (point.id is > Mine and < Groups) titlesRedPoint[point.id - 1].SetActive(point.num >= 1);
            else LoggerHelper.Error("!!! 称号界面收到的左侧标签红点信息错误");
        }
        StartRoutine(CheckShow(points));
    }

    private void PressGroup(int group)
    {
        Global.OpenCloseSound();
        SetLeftBtnList(group);
    }

    private void Unfold(int group)
    {
        var arrow = leftBtnList[group].Children[1];
        Motion.Turn(arrow, new Vector3(0, 0, HalfTurn), TurnSeconds);
        if (group != Mine) arrow.QXSetY(-ArrowLift);
        leftTitlesMark[group] = true;
    }

    private void Fold(int group)
    {
        var arrow = leftBtnList[group].Children[1];
        leftTitlesMark[group] = false;
        // A turn still running would go on changing the angle that is set next.
        Motion.Kill(arrow);
        arrow.QXSetEulerAnglesZ(0);
        if (group != Mine && !leftTitlesMark.Contains(true)) arrow.QXSetY(ArrowLift);
        foreach (var entry in entries[group]) entry.Node.SetActive(false);
        m_Tabel.Reposition();
    }

    private void ShowGroup(int group)
    {
        foreach (var other in Enumerable.Range(0, Groups).Where(other => other != group && leftTitlesMark[other])) Fold(other);
        selectTitle_list = entries[group];
        showing?.Stop();
        // Stops the former run, which would switch on entries of a folded group. The routine gets
        // a copy, because the list can grow or be sorted between frames.
        showing = StartRoutine(ShowItems([.. selectTitle_list], group));
        if (selectTitle_list is [var first, ..]) Click_Title(first.Choice);
    }

    private IEnumerator ShowItems(TitleObjData[] list, int group)
    {
        foreach (var batch in list.Chunk(ShownAtOnce))
        {
            foreach (var entry in batch) entry.Node.SetActive(true);
            titleParentsTransform[group].Reposition();
            m_Tabel.Reposition();
            // Waits just after full batches: 250 entries come as 100, 100 and 50, with two waits.
            if (batch.Length == ShownAtOnce) yield return Wait.EndOfFrame;
        }
    }

    private IEnumerator CheckShow(labelRedPoint points)
    {
        // Waits at most 30 times 0.1 seconds, then goes on even if entries are still missing.
        for (var checks = 0; !hasCreateAll && checks < MostChecks; checks++) yield return Wait.Seconds(CheckPause);
        yield return Wait.Seconds(OpeningPause);
        // Runs from the highest id down, so the lowest group with points wins. With points in 3
        // and 5, the pick goes 6, 5, 3 if none was made before; with no points at all, the highest
        // id stays.
        foreach (var point in points.labelRedPointList.Where(point => point.id < Groups).OrderByDescending(point => point.id))
        {
            if (CanActiveId == -1 || point.num >= 1) CanActiveId = point.id;
        }
        if (CanActiveId <= Mine) yield break;
        PressGroup(CanActiveId);
        // PressGroup has chosen the first entry; one with a red point takes its place.
        entries[CanActiveId].Find(entry => entry.sprite_RedPoint.Node.ActiveSelf).OrNull()?.Click_Title();
    }
}
