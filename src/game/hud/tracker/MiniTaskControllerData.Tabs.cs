using System.Numerics;

namespace Lantern;

/// <summary>Two tabs share the place at the left: quests and team. All of it slides off the screen and back.</summary>
public sealed partial class MiniTaskControllerData
{
    private const int QuestTab = 0;
    private const int TeamTab = 1;
    private const int MainQuestPage = 997;
    private const int Team = 998;
    private const float SlideSeconds = 0.2f;

    // Heights on the card
    private const int Head = 36;
    private const int Foot = 8;
    private const int Dragon = 50;
    private const int Note = 46;
    private const int MostOfList = 161;

    private const int ArrowAlone = 24;
    private static readonly Vector3 Home = new(0, 31, 0);
    private static readonly Vector3 Away = new(-1000, 31, 0);

    /// <summary>0 quests, 1 team.</summary>
    public int ShowState;

    public bool mHideTaskButton;

    private float arrowBeside;

    public void TaskTagClick() => TapTab(QuestTab, MainQuestPage);

    public void TeamTagClick() => TapTab(TeamTab, Team);

    public void Arrow_Click()
    {
        PlaySound();
        Slide(!mHideTaskButton);
    }

    public void Left() => Slide(true);

    public void Right() => Slide(false);

    /// <summary>At once: a guide points at one of them.</summary>
    internal void ShowQuests()
    {
        if (ShowState != QuestTab) ShowTab(QuestTab);
        if (!mHideTaskButton) return;
        Slide(false);
        StopSlideTween();
    }

    public void StopSlideTween() => Motion.Kill(leftTask_go, complete: true);

    public void ShowLeftTaskPanel(bool show)
    {
        leftTask_go.SetActive(show);
        arrow_go.SetActive(show);
    }

    /// <summary>Something else stands here for a while. The team is no part of this node, and goes and comes with its tab.</summary>
    public void MakeRoom(bool gone)
    {
        Node.SetActive(!gone);
        if (ShowState != TeamTab) return;
        if (gone) MsgDispatch.SendMsg("miniTeam_Hide", null, true);
        else ShowTeam();
    }

    public void SetTaskItemPanel(bool isShow)
    {
        taskSv_tf.SetActive(isShow);
        Fit();
    }

    /// <summary>The card is as high as what is on it; the dragon's errand, when there is one, takes room from the list.</summary>
    public void Fit()
    {
        var listed = taskSv_tf.ActiveSelf;
        var dragon = listed && dragon_tf.Children.Any(block => block.ActiveSelf) ? Dragon : 0;
        var list = Math.Min(MostOfList - dragon, listed && rows.Count > 0 ? rows.Height : Note);
        empty_lbl.Text = listed && rows.Count == 0 && !Waits ? Global.GetTip("HUD_NO_QUESTS") : "";
        // The team brings its own ground.
        bg_spr.Height = listed ? Head + dragon + list + Foot : Head + Foot / 2;
        dragon_tf.SetActive(listed);
        list_tf.QXSetY(-Head - dragon);
        emptyBar_sbar.Node.SetActive(rows.Height > list);
        if (!listed || scrollView.Panel.BaseClipRegion.W == list) return;
        scrollView.Panel.BaseClipRegion = scrollView.Panel.BaseClipRegion with { Y = -list / 2f, W = list };
        scrollView.ResetPosition();
    }

    private void ListenForTabs()
    {
        arrowBeside = arrow_go.LocalPosition.X;
        this.Listen<bool>("Activity_State", show =>
        {
            Node.SetActive(show);
            LittleMapData.Instance.OrNull()?.CheckShowSevenDayUI(show && DataLibrary.WonderfulActivityViewData.HasSevenDayTasks);
            if (ShowState == TeamTab) ShowTab(QuestTab);
        });
        this.Listen<bool>(LocalMsgType.SET_TASK_ACTIVE, show => content_go.SetActive(show));
        this.Listen(LocalMsgType.BACKLOGIN, () => ShowLeftTaskPanel(true));
        this.Listen(LocalMsgType.BACKSELECTCHAR, () => ShowLeftTaskPanel(true));
        this.Listen(InterProtocol.cNotifyMapEnter, () => teamTag_go.SetActive(!Global.IsInCrossServer() || !Global.IsShowSingleTaskTag()));
    }

    /// <summary>The tab that is shown already leads to its page.</summary>
    private void TapTab(int tab, int page)
    {
        PlaySound();
        if (ShowState != tab) ShowTab(tab);
        else if (SystemOpenUtil.Exists(page)) SystemOpenUtil.OpenPanel(page);
    }

    private void ShowTab(int tab)
    {
        ShowState = tab;
        (taskTag_lbl.Colour, teamTag_lbl.Colour) = (teamTag_lbl.Colour, taskTag_lbl.Colour);
        taskTag_spr.SpriteName = tab == QuestTab ? "img_zjm_rwicon2" : "img_zjm_rwicon1";
        teamTag_spr.SpriteName = tab == TeamTab ? "img_zjm_zdicon2" : "img_zjm_zdicon1";
        tagSelect_tf.SetParent(tab == QuestTab ? taskTag_go : teamTag_go);
        SetTaskItemPanel(tab == QuestTab);
        if (tab == QuestTab) MsgDispatch.SendMsg("miniTeam_Hide", null, true);
        else ShowTeam();
    }

    private void ShowTeam()
    {
        MsgDispatch.SendMsg("miniTeam_Show", Vector3.Zero, true);
        if (mHideTaskButton) MsgDispatch.SendMsg("miniTeam_MoveLeft", null, true);
    }

    private void Slide(bool away)
    {
        mHideTaskButton = away;
        StopSlideTween();
        Motion.Move(leftTask_go, away ? Away : Home, SlideSeconds);
        Motion.Kill(arrow_go);
        Motion.Move(arrow_go, arrow_go.LocalPosition with { X = away ? ArrowAlone : arrowBeside }, SlideSeconds);
        arrow_spr.Flip = away ? Flip.None : Flip.Horizontal;
        MsgDispatch.SendMsg(away ? "miniTeam_MoveLeft" : "miniTeam_MoveRight", null, true);
    }
}
