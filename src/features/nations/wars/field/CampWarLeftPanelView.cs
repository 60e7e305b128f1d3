using CampWar;

namespace Lantern;

/// <summary>Beside a camp war: the bosses of both sides, and the way to each.</summary>
public sealed partial class CampWarLeftPanelView : Component, ICampWarLeftPanel
{
    private const string DeclaredTag = "img_zjm_rwlxzdwf", OtherTag = "img_zjm_rwldf";
    private const float SlideSeconds = 0.2f;
    private const int Away = -1000;

    public CampWarLeftItemView myLeftView = null!, enermyLeftView = null!;

    private bool firstInit = true;
    private Motion? leftTaskMoveTo, rightTaskMoveTo;

    public void Init(S_C_LeftPanel leftPanel)
    {
        var (own, ally) = (My.Character.mNation, My.Character.mAllyNation);
        var declared = leftPanel.nDeclareCountryId is var by && (by == own || ally > 0 && by == ally);
        if (firstInit)
        {
            firstInit = false;
            (xzTag_lbl.Text, beTag_lbl.Text) = (Global.GetTip("P&C_W_L_P&1"), Global.GetTip("P&C_W_L_P&2"));
            (beTag_spr.SpriteName, xzTag_spr.SpriteName) = declared ? (DeclaredTag, OtherTag) : (OtherTag, DeclaredTag);
            if (!declared) ChangeTags();
        }
        // The main screen may be hidden, and with it whatever has just been put there.
        MakeRows();
        foreach (var side in leftPanel.info)
        {
            var ours = side.nCountryId == own || side.nAllyCountryId == own;
            (ours ? myLeftView : enermyLeftView).InitNode(side, ours ? declared : !declared);
        }
    }

    /// <summary>Slides out to the left, and back.</summary>
    public void ArrowClick()
    {
        StopiTween();
        var back = arrow_go.Flip != Flip.None;
        var slide = Motion.Move(content_tf, new(back ? 0 : Away, 0, 0), SlideSeconds);
        (leftTaskMoveTo, rightTaskMoveTo) = (back ? null : slide, back ? slide : null);
        arrow_go.Flip = back ? Flip.None : Flip.Horizontal;
    }

    public void StopiTween()
    {
        leftTaskMoveTo?.Kill(complete: true);
        rightTaskMoveTo?.Kill(complete: true);
    }

    protected override void OnCreate()
    {
        MakeRows();
        this.Listen<object?>("miniTeam_Show", _ => MakeRoom());
        foreach (var moved in new[] { "miniTeam_Hide", "miniTeam_MoveLeft", "miniTeam_MoveRight" }) this.Listen(moved, MakeRoom);
        MakeRoom();
    }

    /// <summary>The tabs above are those of the quests: the team comes into this place, and the whole card slides away.</summary>
    private void MakeRoom()
    {
        var free = MiniTaskControllerData.Instance.OrNull() is not { } tabs || tabs is { ShowState: 0, mHideTaskButton: false };
        content_tf.SetActive(free);
        arrow_go.Node.SetActive(free);
    }

    /// <summary>The upper row is the player's, whether he attacks or defends.</summary>
    private void ChangeTags()
    {
        var (attackers, defenders) = (xzTag_spr.Node, beTag_spr.Node);
        (attackers.LocalPosition, defenders.LocalPosition) = (defenders.LocalPosition, attackers.LocalPosition);
    }

    private void MakeRows()
    {
        if (myLeftView) return;
        myLeftView = Add();
        enermyLeftView = Add();
        item_grid.Reposition();
    }

    private CampWarLeftItemView Add()
    {
        var row = Global.AddWidget<CampWarLeftItemView>(item_grid.Node, CampWarLeftItem_pref)!;
        row.Node.SetActive(true);
        return row;
    }
}
