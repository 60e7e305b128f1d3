/*
 * Lists the nations that ask for an alliance and sends the player's answer to the chosen one.
 * SetInfo sorts and keeps the list, fills the rows and picks the first; a touched row announces
 * itself by a message that moves the choice to it. Answering closes the popup at once, and the
 * server's reply later takes the nation out of nodeList and rebuilds the rows.
 */
using Country;
using DataLibrary;

namespace Lantern;

/// <summary>Nations that wish to be allies of the player's.</summary>
public sealed partial class allyApplyPupupView : CourtPopup
{
    private const int Accept = 1, Refuse = 2, AllGone = 0;
    private const int Width = 461, Height = 515;

    public List<ApplyNode> nodeList = [];
    public allyItemView? selectItem;

    private static NationSystemPanelViewData Hub => ModelManager.Instance.Get<NationSystemPanelViewData>();

    /// <summary>
    /// The earliest request comes first, and equal times are ordered by nation id.
    /// </summary>
    public static int CompareItem(ApplyNode left, ApplyNode right) =>
        (left.applyTime, left.applyCountryId).CompareTo((right.applyTime, right.applyCountryId));

    public void SetInfo(List<ApplyNode> list)
    {
        list.Sort(CompareItem);
        // The caller's own list is kept, not a copy, so the sorting and the removals in
        // Result_AllyInfo change it for the caller too.
        nodeList = list;
        foreach (var node in new[] { sure_go, refuse_go, have_tf }) node.SetActive(list.Count > 0);
        none_tf.SetActive(list.Count == 0);
        Rows.Fill<allyItemView, ApplyNode>(item_tf, allyItem_pref, list, (row, node) => row.SetInfo(node));
        item_sv.ResetPosition();
        OnSelectAllyItem(First);
    }

    /// <summary>Anything but a row clears the choice.</summary>
    public void OnSelectAllyItem(object? item)
    {
        selectItem = item as allyItemView;
        select_tf.SetActive(selectItem);
        if (!selectItem) return;
        select_tf.SetParent(selectItem!.bg_go);
        select_tf.QXReset();
    }

    public void SureClick() => Answer(Accept);

    public void RefuseClick() => Answer(Refuse);

    public void Result_AllyInfo(s_c_country_ally_approve? news)
    {
        if (news is null) return;
        // AllGone empties the list whichever nation is named; otherwise only that nation's
        // requests go. With nations 4 and 7 listed, news of 4 leaves 7, which SetInfo then
        // selects.
        if (news.optType == AllGone || nodeList.Count == 1 && nodeList[0].applyCountryId == news.applyCountryId) nodeList.Clear();
        else nodeList.RemoveAll(node => node.applyCountryId == news.applyCountryId);
        SetInfo(nodeList);
        if (nodeList.Count == 0) OnClickClose();
    }

    public override void OnClickClose()
    {
        base.OnClickClose();
        OnSelectAllyItem(First);
        Hub.Send_OpenInfo();
    }

    public void SetBg() => PopupFrame.Show(bg_tf, Global.GetTip("APPLY_ALLY"), OnClickClose, Width, Height);

    public void SetUI() => SetBg();

    protected override void OnCreate()
    {
        SetUI();
        this.Listen<s_c_country_ally_approve?>(NationSystemPanelViewData.Nation_RespondAllyInfo, Result_AllyInfo);
        this.Listen<object?>(NationSystemPanelViewData.Nation_AllySelectItem, OnSelectAllyItem);
    }

    private allyItemView? First =>
        nodeList.Count == 0 ? null : item_tf.Node.Children.FirstOrDefault(row => row.ActiveSelf).OrNull()?.Get<allyItemView>();

    private void Answer(int answer)
    {
        Global.OpenCloseSound();
        // With no row chosen nothing is sent, and the popup stays open.
        if (selectItem is not { } chosen) return;
        Hub.Send_RespondAllyInfo(chosen.GetId(), answer);
        OnClickClose();
    }
}
