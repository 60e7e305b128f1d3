using BorderBoss;
using LogicLibrary;

namespace Lantern;

/// <summary>A border boss in the list. Its node is named after its position.</summary>
public sealed partial class BianJ_BossItemView : Component
{
    private const int Up = 1, Down = 0;

    private sBorderBossInfo? selfDataInfo;

    public sBorderBossInfo? GetSelfDataInfo => selfDataInfo;

    private static BianJingBossPanelLogic panelLogic => ModelManager.Instance.Get<BianJingBossPanelLogic>();

    private BorderBossDB? Row => selfDataInfo is { } boss ? panelLogic.GetGetBorderBossDbFromBossId(boss.nBorderBossID) : null;

    public void InitShowInfo(ScrollView uIScroll, sBorderBossInfo bossDataInfo)
    {
        selfDataInfo = bossDataInfo;
        ShowIconInfo();
        ShowPosTimeInfo();
        ShowStateInfo();
        SettingMaskSprState(true);
        SettingRedPointState(bossDataInfo.nState == Up);
    }

    public void ShowIconInfo() => Icon.Set(bossHead_spr, bossHead_tex, Row is { } row ? "head_Boss_" + row._boss_icon : "");

    public void ShowPosTimeInfo()
    {
        (posName_lbl.Text, time_lbl.Text) = ("", "");
        if (Row is not { } row) return;
        name_lbl.Text = row._name;
        var (nation, map) = (panelLogic.GetCountryName(row._country), panelLogic.GetMapinfoDB(row._mapid)?._mapname ?? "");
        // Most marches bear the name of their nation.
        var place = selfDataInfo!.nState < Down ? Global.GetTip("BianJBoss_Tip_12")
            : map.StartsWith(nation, StringComparison.Ordinal) ? map : nation + map;
        posName_lbl.Text = Global.GetTip("P&B_J_B_I&1", place);
        var time = row._activityTime.Split('|').ElementAtOrDefault(Node.Name.QXToInt());
        if (!string.IsNullOrEmpty(time)) time_lbl.Text = Global.GetTip("BianJBoss_Tip_5", time);
    }

    public void ShowStateInfo()
    {
        stateIcon_spr.Node.SetActive(selfDataInfo?.nState is Up or Down);
        stateIcon_spr.SpriteName = selfDataInfo?.nState == Up ? "img_bjbz_yjs2" : "img_bjbz_yjs";
    }

    public void SettingMaskSprState(bool state) => mask_spr.Node.SetActive(state);

    public void SettingRedPointState(bool state) => redPoint_go.SetActive(state);

    public void SettingSelectState(bool state) => select_spr.Node.SetActive(state);

    /// <param name="param">The name of the item that was chosen.</param>
    public void ClickRefreshSelectState(string param)
    {
        var chosen = Node.Name == param;
        SettingSelectState(chosen);
        SettingMaskSprState(!chosen);
        if (chosen) MsgDispatch.SendMsg(BianJingBossPanelLogic.RefreshPanelInfo, selfDataInfo);
    }

    public void BgClick()
    {
        Global.OpenCloseSound();
        MsgDispatch.SendMsg(BianJingBossPanelLogic.ClickBossItemBg, Node.Name);
    }

    protected override void OnCreate() => this.Listen<string>(BianJingBossPanelLogic.ClickBossItemBg, ClickRefreshSelectState);
}

/// <summary>What a place in its ranking brings. The first has a medal on top.</summary>
public sealed class BianJ_RightRankItemView : PrizeRowView
{
    private const string FirstExtra = "1114;1;1";
    private const float Scale = 0.68f;

    public int itemRank;

    public void InitShowInfo(ScrollView uIScroll, int rank, string awardInfo)
    {
        itemRank = rank;
        Show(rank, rank.ToString(), awardInfo.Length == 0 ? [] : GetRankOtherAwardInfos().Concat(BossDrops.Awards(awardInfo)), Scale);
    }

    public IEnumerable<CommonAwardInfo> GetRankOtherAwardInfos() => itemRank == 1 ? BossDrops.Awards(FirstExtra) : [];
}
