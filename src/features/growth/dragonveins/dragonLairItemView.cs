/*
 * Shows one slot and decides what a tap on it does. SetLock has to come first, since it sets the
 * position and clears the bead; SetPosItem then fills the slot, and SetCanEquip follows because it
 * depends on both the lock and the bead. A tap shows the tips of a bead, opens the selection panel
 * for an empty open slot, and does nothing on a locked one.
 */
namespace Lantern;

/// <summary>A slot of the lair: locked, empty, or holding a bead.</summary>
public sealed partial class dragonLairItemView : BeadCell
{
    /// <summary>Beads above this quality sparkle.</summary>
    private const int Plain = 2;

    public int mPosition;
    public bool isLock = true;

    /// <summary>False while an effect is on its way.</summary>
    private bool isCreatSuccEff = true;

    public Sprite Frame => kuang_spr;

    public void SetLock(int lv, int position)
    {
        (mPosition, isLock, mInfo, DB) = (position, My.Character.mLevel < lv, null, null);
        lock_go.SetActive(isLock);
        lock_lbl.Text = Bead.LevelText(lv);
        info_go.QXHide();
    }

    public void SetPosItem(InterItem info, DragonBallCfgDB _DB)
    {
        info_go.QXShow();
        // Quality 3 asks for effect 1 and quality 4 for effect 2; at 2 and below the effect is
        // hidden.
        if (Bead.Quality(info) is > Plain and var quality) SetEff(quality);
        else eff_spr.Node.QXHide();
        Show(info, _DB);
        var gives = CellPair.Of(_DB._attributes);
        name_lbl.Text = $"{gives.AttributeName}+{gives.AttributeValue}";
    }

    /// <param name="isShow">The bag has a bead of a kind that the lair still takes.</param>
    public void SetCanEquip(bool isShow)
    {
        var free = !isLock && !IsHaveBeadInfo();
        add_go.SetActive(free && isShow);
        SetTipLabelShowState(free && !isShow);
        SetRpShowState();
    }

    public void SetTipLabelShowState(bool shown) => tipLab_lbl.Node.SetActive(shown);

    /// <summary>
    /// Reads the state of add_go, so it has to run after add_go is set.
    /// </summary>
    public void SetRpShowState() => rP_go.SetActive(add_go.ActiveSelf && InterItemDef.GetDragonBeadDic().Count > 0);

    public override void ShowTips()
    {
        if (IsHaveBeadInfo()) base.ShowTips();
        else if (!isLock) OpenDragonSelectPanel();
    }

    public void OpenDragonSelectPanel() => UIManager.OpenPanel(DragonSelectPanelView.panelName, mPosition);

    private void SetEff(int quality)
    {
        if (!isCreatSuccEff) return;
        var grade = (quality - Plain).ToString();
        eff_spr.Node.QXShow();
        // A loaded effect is named after its grade, so a slot refilled with the same quality keeps
        // the one it has.
        if (eff_spr.Node.Children is [var shown, ..] && shown.Name == grade) return;
        eff_spr.Node.DestroyChildren();
        // Cleared before the load and set again in its callback, so that two loads never overlap.
        isCreatSuccEff = false;
        Global.LoadEffect($"yanglong_longhunzhuyixiangqian_effect{grade}", eff_spr, made => (made.Name, isCreatSuccEff) = (grade, true));
    }
}
