namespace Lantern;

/// <summary>A chest on the bar of the day.</summary>
public sealed partial class DailyActiveItemDataView : Component
{
    private const int Ready = 1, Opened = 2;
    private const string NumberGround = "img_rc_jlhydd";

    private static readonly string[] Pictures = ["chest", "chest-ready", "chest-open"];

    public List<string> IconState_lists = [.. Pictures];

    /// <summary>Its row, as the server wants to hear it.</summary>
    public string mID = "";

    public int mTypeId = -1;

    public int mState { get; private set; }

    public int RewardId { get; private set; }

    public int RewardNum { get; private set; }

    public DailyPanelDataView? panelData { get; private set; }

    public void Init(int itemId, int itemNum, DailyPanelDataView data) => (RewardId, RewardNum, panelData) = (itemId, itemNum, data);

    public void SetState(int state)
    {
        mState = state;
        SetActiveNumBg();
        icon_tex.SpriteName = IconState_lists.ElementAtOrDefault(state) ?? IconState_lists[0];
        icon_tex.MakePixelPerfect();
        Global.SetGrey(icon_tex, state is not (Ready or Opened));
        Go_Effect.SetActive(state == Ready);
        redPoint_go.SetActive(state == Ready);
    }

    public void SetActiveNumBg() => activeNumBg_spr.SpriteName = NumberGround;

    public void ClickReward()
    {
        if (mState == Ready) GetRewardItem();
        else CreatRewardItem();
    }

    public void GetRewardItem() => ToServer.activitywindow.ClaimActivityPointChest(mID);

    public void CreatRewardItem() => Global.ShowItemTips(RewardId);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => Global.LoadEffect("baoxiangjiangli_effect", glow_spr);
}
