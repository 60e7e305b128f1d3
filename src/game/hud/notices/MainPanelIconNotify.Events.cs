using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>Great events, wars and nations, a full bag; and icons that only scripts show.</summary>
public sealed partial class MainPanelIconNotify
{
    private const int BigEvents = 995;
    private const int Bag = 1041;
    private const int FewCells = 6;
    private const int GrownUp = 60;

    /// <summary>Icons of great events, by their ids.</summary>
    public readonly Dictionary<int, Node> bigNewItemDic = [];

    private readonly List<object> mGMChatParam = [];
    private DelayedCall? counting;
    private DelayedCall? helpOver;

    public void ShowHelpOther()
    {
        helpOver?.Cancel();
        Show(mHelpOther, true);
        helpOver = After(JsonDB.Get_DeadHelpSysDB(1)?._counttimes ?? 0, CloseHelpOtherIcon);
    }

    public void CloseHelpOtherIcon()
    {
        helpOver?.Cancel();
        Show(mHelpOther, false);
    }

    public void OnHelpOtherClick()
    {
        if (DeadHelpPanel.msgDic.Count > 0) UIManager.OpenPanel("deadhelppanel");
        else CloseHelpOtherIcon();
    }

    public void DoubleMountButton(bool isShow) => Show(mCancelDoubleMountBtn, isShow);

    public void CancelDoubleMount() => Global.CancelDoubleMountBox(0);

    public void OnClickDomainWar() => Global.mInterClient.OrNull()?.LuaMsg("GuildDomainWar", 109, "");

    public void OnClickAllyNationBtn() => Open(mAllyNationBtn, () => SystemOpenUtil.OpenPanel(1313));

    public void OnClickSingleBtn() => UIManager.OpenPanel("singlepopuppanel");

    public void OnClickFariylandBtn() => SystemOpenUtil.OpenPanel(1111);

    public void OnKillRecordClick() => Open(mKillRecord, () => UIManager.OpenPanel("killrecordpanel"));

    public void OnGuaJiClick() => Open(mGuaji, () => SystemOpenUtil.OpenPanel(1279));

    public void OnBagFullClick() => SystemOpenUtil.OpenPanel(Bag);

    public void OnClickGMBtn()
    {
        UIManager.OpenPanel("dialogbox", mGMChatParam.ToList());
        mGMChatParam.Clear();
    }

    /// <summary>The bag is as good as full.</summary>
    public static bool IsBagFull() => Global.mInterClient.OrNull()?.mMainCharacter is { } me
        && InterItemDef.GetBagSlotNum() - me.mItems.Values.Count(item => item.mTypeID > 0 && InterItemDef.IsBagPos(item.mPosition)) < FewCells;

    private void ListenForEvents()
    {
        this.Listen<int>(LocalMsgType.SHOW_SINGLE_BTN, flag => Show(mSingleBtn, flag == 1));
        this.Listen<bool>(LocalMsgType.IF_SHOW_FAIRYLAND_BTN, show => Show(mFairylandBtn, show));
        this.Listen<Country.s_c_country_ally_state?>("Nation_HaveAlly", ally => Show(mAllyNationBtn, ally?.state == 1));
        this.Listen<GuildDomainWar.S_C_DomainWarBeginIcon?>("Guild_DomainBeginIcon", war => Show(mGuildDomainWar, war is not null && war.nFlag != 0));
        this.Listen<object?>(LocalMsgType.UPDATEBIGNEWSMLLLICON, news => ShowEvent(BusParam.Get<int>(news, "eventID")));
        this.Listen<int>(LocalMsgType.CLOSEBIGNEW, id =>
        {
            if (!bigNewItemDic.Remove(id, out var icon)) return;
            icon.Destroy();
            otherGrid.Reposition();
        });
    }

    private void ShowEvent(int id)
    {
        if (!bigNewItemDic.TryGetValue(id, out var icon) || !icon)
        {
            bigNewItemDic[id] = icon = mBigNewBtn.Copy(otherGrid.Node);
            icon.Name = id.ToString();
            icon.OnClick(() => OpenEvent(id));
            if (JsonDB.Get_bigdealDB(id) is { } row && icon.Children[0].Get<Sprite>() is { } sprite) Icon.Set(sprite, row._smll_icon);
        }
        icon.SetActive(true);
        otherGrid.Reposition();
    }

    private static void OpenEvent(int id)
    {
        if (JsonDB.Get_bigdealDB(id) is not { } row) return;
        if (row._panelID >= 1) SystemOpenUtil.OpenPanel(row._panelID, id);
        else if (row._npc.Length > 0) XmlDataParse.mInstance.OrNull()?.ParseLinkText(row._npc, "", false, 0, false);
        else SystemOpenUtil.OpenPanel(BigEvents, id.ToString());
    }

    private void ItemChanged(object? change)
    {
        if (BusParam.Get<int>(change, "clientmsg") != 1) RefreshBreakDownIcon();
    }

    private void OnEnterGameOver()
    {
        RefreshBreakDownIcon();
        if (Global.mInterClient is { Destroyed: false, mMainCharacter.mLevel: >= GrownUp } session) session.LuaMsg("plugin", 105, "");
    }

    /// <summary>A second later: a chest fills the bag with many changes.</summary>
    private void RefreshBreakDownIcon()
    {
        if (counting is { Done: false } || Global.mInterClient is not { Destroyed: false, isEnterGameOver: true }) return;
        counting = After(1, () => Show(bagFull_go, IsBagFull()));
    }
}
