using System.Collections;

namespace Lantern;

// The chests, and the popup that shows what is in one.
public sealed partial class JingYanPanelData
{
    private const int Ready = 1, Claimed = 2;

    public readonly List<RewardItemData> ItemDataList = [];

    /// <summary>The first that can be claimed, until the list has been scrolled to it; -1: none.</summary>
    public int isFirstOne = -1;

    /// <summary>The floors of the chest that is looked into.</summary>
    public string type = "";

    /// <summary>One in each frame.</summary>
    public IEnumerator CreateReward(IReadOnlyList<int> States)
    {
        foreach (var chest in ItemDataList) chest.Node.Destroy();
        ItemDataList.Clear();
        for (var i = 0; i < rewards.Length; i++)
        {
            var node = mRewardItem.Copy(mRewardParent.Node);
            node.SetActive(true);
            var chest = node.Get<RewardItemData>()!;
            chest.GetData(Checks.ElementAtOrDefault(i) ?? "");
            ItemDataList.Add(chest);
            SetState(i, States);
            yield return null;
            mRewardParent.Reposition();
        }
        yield return Wait.Seconds(0.3f);
        ScrollToFirst();
    }

    public void SetStates(IReadOnlyList<int> num)
    {
        for (var i = 0; i < ItemDataList.Count; i++) SetState(i, num);
        ScrollToFirst();
    }

    public IEnumerator Reposition()
    {
        yield return null;
        mRewardParent.Reposition();
    }

    public void ScrollToCurrentBaoXiang(Node chest) => mRewardList.CentreOn(chest);

    /// <summary>A chest was tapped.</summary>
    public void ShowTipPanel(string type, int state, string rewerdData)
    {
        this.type = type;
        RewaerdPanel.SetActive(true);
        PopupFrame.Show(BgParent_tf, Global.GetTip("DREAM_CHEST", type), CloseTipPanel, 596, 324);
        UIManager.GetInstance().AddInternalPanelLayer(RewaerdPanel, false, 1000);
        ItemCell.Fill(Grid, Parse(rewerdData));
        RewardPanelSv.ResetPosition();
        ShowClaim(state);
    }

    public void ReceiveClick() => GetButton();

    public void GetButton() => ToServer.jyfb.ClaimFloorChest(type);

    public void CloseTipPanel()
    {
        RewaerdPanel.SetActive(false);
        UIManager.GetInstance().RemoveInternalPanelLayer(RewaerdPanel);
    }

    private static IEnumerable<UtilItemParam> Parse(string things) =>
        things.Split('#', StringSplitOptions.RemoveEmptyEntries).Select(thing => thing.Split(','))
            .Select(parts => new UtilItemParam { mTypeID = parts[0].QXToInt(), mZipNum = parts.ElementAtOrDefault(1).QXToInt() });

    private void SetState(int i, IReadOnlyList<int> states)
    {
        var state = states.ElementAtOrDefault(i);
        ItemDataList[i].SetState(state, this, rewards.ElementAtOrDefault(i) ?? "");
        if (state == Ready && isFirstOne < 0) isFirstOne = i;
        if (RewaerdPanel.ActiveSelf && ItemDataList[i].type == type) ShowClaim(state);
    }

    private void ShowClaim(int state)
    {
        receive_btn.SetActive(state != Claimed);
        Global.SetGreyRecursively(receive_btn, state != Ready);
        yilingqu_go.SetActive(state == Claimed);
    }

    private void ScrollToFirst()
    {
        if (isFirstOne >= 0 && isFirstOne < ItemDataList.Count) ScrollToCurrentBaoXiang(ItemDataList[isFirstOne].Node);
        isFirstOne = -1;
    }
}
