namespace Lantern;

/// <summary>What lies in a chest of the day, with a button that opens it.</summary>
public sealed partial class RewardPvwPanelView : Component
{
    private const int Ready = 1, Opened = 2;

    public readonly Dictionary<int, int> RewardItemDic = [];

    public int state { get; private set; }

    public int id { get; private set; }

    public int num { get; private set; }

    public string mID { get; private set; } = "";

    public List<PubItemView> Rewarditem_lists { get; private set; } = [];

    public void Init(int itemid, int num, int state, string mid)
    {
        (id, this.num, this.state, mID) = (itemid, num, state, mid);
        RewardItemDic.Clear();
        RewardItemDic[itemid] = num;
        CreatRewardItem();
        SetButtonState();
    }

    public void CreatRewardItem()
    {
        var rewards = RewardItemDic.Select(reward => new UtilItemParam { mTypeID = reward.Key, mZipNum = reward.Value });
        Rewarditem_lists = ItemCell.Fill(itemgrid_grid, rewards);
    }

    public void SetButtonState() => Global.SetGrey(receive_spr, state != Ready);

    public void OnClickReceiveBtn()
    {
        if (state == Ready) ToServer.activitywindow.ClaimActivityPointChest(mID);
        else Global.Alert(state == Opened ? "RiChang_GetReward" : "RiChang_HuoYueBuZu", true);
    }

    public void CloseButton() => Node.SetActive(false);

    public void PlaySound() => Global.OpenCloseSound();
}
