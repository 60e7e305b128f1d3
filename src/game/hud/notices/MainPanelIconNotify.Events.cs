using DataLibrary;

namespace Lantern;

/// <summary>Great events, wars and nations, calls for help.</summary>
public sealed partial class MainPanelIconNotify
{
    private const int GrownUp = 60;

    /// <summary>Icons of great events, by their ids.</summary>
    public readonly Dictionary<int, Node> bigNewItemDic = [];

    private DelayedCall? corDelayCloseHelpOtherIcon;

    public void ShowHelpOther()
    {
        corDelayCloseHelpOtherIcon?.Cancel();
        ShowHelpOtherIcon(true);
        corDelayCloseHelpOtherIcon = After(JsonDB.Get_DeadHelpSysDB(1)?._counttimes ?? 0, CloseHelpOtherIcon);
    }

    public void CloseHelpOtherIcon()
    {
        corDelayCloseHelpOtherIcon?.Cancel();
        ShowHelpOtherIcon(false);
    }

    public void ShowHelpOtherIcon(bool show) => Show(mHelpOther, show);

    public void OnHelpOtherClick()
    {
        if (DeadHelpPanel.msgDic.Count > 0) UIManager.OpenPanel("deadhelppanel");
        else CloseHelpOtherIcon();
    }

    public void DoubleMountButton(bool isShow) => Show(mCancelDoubleMountBtn, isShow);

    public void CancelDoubleMount() => Global.CancelDoubleMountBox(0);

    public void OnClickDomainWar()
    {
        if (BangPaiDuiZhanViewData.DomainWarPanelInfo is { } known) UIManager.OpenPanel("warstartpanel", known);
        else ToServer.GuildDomainWar.DataOfDomainWarStart();
    }

    public void OnClickAllyNationBtn() => Open(mAllyNationBtn, () => SystemOpenUtil.OpenPanel(1313));

    public void OnClickSingleBtn() => UIManager.OpenPanel("singlepopuppanel");

    public void OnClickFariylandBtn() => SystemOpenUtil.OpenPanel(1111);

    public void ClickBigNewEventBtn(Node go)
    {
        if (JsonDB.Get_bigdealDB(go.Name.QXToInt()) is { } row) IconButtonData.OpenEvent(go.Name.QXToInt(), row);
    }

    public void ShowSingleBtnIcon(int flag) => Show(mSingleBtn, flag == 1);

    public void UpdateFairylandBtn(bool show) => Show(mFairylandBtn, show);

    public void ChangeShowAllyBtn(Country.s_c_country_ally_state? ally) =>
        Show(mAllyNationBtn, ally?.state == 1 && ModelManager.Instance.Get<NationSystemPanelViewData>().IsCanAlly());

    public void IsShowDomainWarIcon(GuildDomainWar.S_C_DomainWarBeginIcon? war) => Show(mGuildDomainWar, war is { nFlag: not 0 });

    public void OnCloseBigNewEvent(int id)
    {
        if (!bigNewItemDic.Remove(id, out var icon)) return;
        icon.SetActive(false);
        icon.Destroy();
        otherGrid.Reposition();
    }

    private void ListenForEvents()
    {
        this.Listen<int>(LocalMsgType.SHOW_SINGLE_BTN, ShowSingleBtnIcon);
        this.Listen<bool>(LocalMsgType.IF_SHOW_FAIRYLAND_BTN, UpdateFairylandBtn);
        this.Listen<Country.s_c_country_ally_state?>("Nation_HaveAlly", ChangeShowAllyBtn);
        this.Listen<GuildDomainWar.S_C_DomainWarBeginIcon?>("Guild_DomainBeginIcon", IsShowDomainWarIcon);
        this.Listen<object?>(LocalMsgType.UPDATEBIGNEWSMLLLICON, news => OnBigNewChangeState(BusParam.Get<int>(news, "eventID")));
        this.Listen<int>(LocalMsgType.CLOSEBIGNEW, OnCloseBigNewEvent);
    }

    private void OnBigNewChangeState(int id)
    {
        if (!bigNewItemDic.TryGetValue(id, out var icon) || !icon)
        {
            bigNewItemDic[id] = icon = mBigNewBtn.Copy(otherGrid.Node);
            icon.Name = id.ToString();
            icon.OnClick(ClickBigNewEventBtn);
            if (JsonDB.Get_bigdealDB(id) is { } row && icon.Children[0].Get<Sprite>() is { } sprite) Icon.Set(sprite, row._smll_icon);
        }
        icon.SetActive(true);
        otherGrid.Reposition();
    }

    /// <summary>From this level on a character gains something while its player is away.</summary>
    private void OnEnterGameOver()
    {
        RefreshBreakDownIcon();
        if (Global.mInterClient is { Destroyed: false, mMainCharacter.mLevel: >= GrownUp } session) session.LuaMsg("plugin", 105, "");
    }
}
