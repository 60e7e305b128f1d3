using DataLibrary;
using Vipwindow;

namespace Lantern;

/// <summary>Hosts the page of the VIP levels and keeps what the server said of them.</summary>
public abstract class VipLevelsView : CustomBehavior
{
    private const int Gifts = 2;
    private const int Claimable = 1;

    /// <summary>Until then the window and all that is in it wait for their depth.</summary>
    private bool isStacked;

    public int curVipLv;
    public int curExp;
    public List<LevelAwardState> viplvInfo_list = [];
    public VipLevelPanelView? TequanGiftPanel;

    protected abstract Node LevelPage { get; }

    /// <summary>The first level with a gift to claim, else his own.</summary>
    protected int LevelToShow => FirstClaimable?.level ?? curVipLv;

    private LevelAwardState? FirstClaimable => viplvInfo_list.Find(state => state.freeState == Claimable);

    /// <summary>Without a level one sees the gifts of the first.</summary>
    public void ChangeVIPLevelPanel(int lv)
    {
        TequanGiftPanel = Page(TequanGiftPanel, LevelPage);
        foreach (var state in viplvInfo_list.Where(state => state.level == Math.Max(1, lv)))
        {
            TequanGiftPanel.Init(state.level, Gifts, state.buyState, state.freeState, this);
        }
    }

    /// <summary>A gift was taken: on to the next one that waits.</summary>
    public void VipLvChangeInfo(LevelAwardState info)
    {
        if (viplvInfo_list.Find(state => state.level == info.level) is { } known)
        {
            (known.freeState, known.buyState) = (info.freeState, info.buyState);
        }
        UpdateLevelRed(viplvInfo_list);
        if (FirstClaimable is { } next) ChangeVIPLevelPanel(next.level);
    }

    public virtual void UpdateLevelRed(List<LevelAwardState> list) { }

    public virtual void VipPanelState(object? param)
    {
        if (param is not s_c_vip_info_res info) return;
        (curVipLv, curExp, viplvInfo_list) = (info.level, info.curExp, info.stateList);
        ChangeVIPLvprogressBars();
    }

    public virtual void ChangeVIPLvprogressBars() { }

    public void SendMsg(int id, string msg) => My.Session.LuaMsg("vip", id, msg);

    protected override void OnCreate()
    {
        this.Listen<object?>(VIPPanelViewData.VIPPanelLogic_VipLv, VipPanelState);
        ToServer.vip.VIPStateAndLevelRewards();
    }

    protected override void OnFirstFrame() => isStacked = true;

    /// <summary>A page is made when it is first wanted, and lies above the window from then on.</summary>
    protected T Page<T>(T? page, Node template) where T : Component
    {
        const int Above = 10;
        if (page)
        {
            page.Node.SetActive(true);
            return page;
        }
        var made = Global.AddWidget<T>(template.Parent!, template)!;
        made.Node.SetActive(true);
        if (isStacked) UIManager.GetInstance().ChangeInternalLayer(PanelInstanceId, made.Node, Above, 0);
        return made;
    }
}
