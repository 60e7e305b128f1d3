/*
 * Lets the player tick qualities and sends them as one request to decompose. A tap toggles the
 * quality in qualityList and its mark in gouArr, which is indexed by the quality itself.
 * Confirming hands the list to DragonVienSystemViewData.
 */
using DataLibrary;

namespace Lantern;

/// <summary>Decomposes the beads of the ticked qualities.</summary>
public sealed partial class dragonResolvePanelView : CustomBehavior
{
    public const string panelName = "dragonresolvepanel";

    private const int Width = 410, Height = 524;

    public readonly List<int> qualityList = [];

    /// <summary>The tick marks, by quality.</summary>
    public List<Node> gouArr = [];

    public void OnClickSelectType(int index)
    {
        if (!qualityList.Remove(index)) qualityList.Add(index);
        gouArr[index].SetActive(qualityList.Contains(index));
    }

    public void OnClickClose() => UIManager.GetInstance().Close(panelName);

    protected override void OnCreate() => PopupFrame.Show(bg_tf, Global.GetTip("S_D_Q_TIP"), OnClickClose, Width, Height);

    private void TypeClick(string quality) => OnClickSelectType(quality.QXToInt());

    private void SureClick()
    {
        // With no fitting bead in the bag this only raises an alert; the panel closes either way.
        DragonVienSystemViewData.Instance.Send_HandleBead(Bead.Decomposing, qualityList, 0);
        OnClickClose();
    }
}
