using DataLibrary;
using Lantern;

namespace LogicLibrary;

/// <summary>What would make the player stronger now, wars that can be declared, and help.</summary>
public sealed partial class DownControllerLogic
{
    private const int WarNotice = 1323;
    private const int ManyMaps = 2;

    /// <summary>Equipment of mounts, wings, magic arrays and footprints; each has two more red points behind its own.</summary>
    private static readonly (int Function, string Tip)[] Equipment =
        [(1241, "D_C_L_10775"), (1244, "D_C_L_10776"), (1247, "D_C_L_10777"), (1250, "D_C_L_10778")];

    /// <summary>What can be done, by function id, with its text.</summary>
    public readonly Dictionary<int, string> strongDic = [];

    /// <summary>The list of advice, where the edition has one.</summary>
    public BecomeStrongData? becomeStrongPanel;

    private DelayedCall? timeCountCor;
    private bool needRefresh;

    public Dictionary<int, string> GetBecomeStrongItemData()
    {
        var known = new HashSet<int>();
        foreach (var entry in Global.GetGlobalConfig("STRONGDIC_KEY_VALUE_PAIR").Split('#'))
        {
            if (entry.Split('_', 2) is not [var id, var text]) continue;
            if (known.Add(id.QXToInt())) SetStrongDicState(id.QXToInt(), text);
            else LoggerHelper.Error($"全局杂项表STRONGDIC_KEY_VALUE_PAIR字段的_var的{id}重复了");
        }
        foreach (var (function, tip) in Equipment)
        {
            var waits = SystemOpenUtil.CheckUIDOpen($"{function}") && Enumerable.Range(function, 3).Any(RedPointTipsData.HasRedPoint);
            SetAdvice(function, tip, waits);
        }
        LumoAddSetStrongDicState();
        var level = Global.mInterClient.OrNull()?.mMainCharacter.mLevel ?? 0;
        var map = JsonDB.Get_itemdefDB(BecomeStrongData.TreasureMap);
        var hasMaps = level >= map?._need_level && InterItemDef.GetItemNumInBag(BecomeStrongData.TreasureMap) > ManyMaps;
        SetAdvice(BecomeStrongData.UseMap, "D_C_L_10786", hasMaps);
        return strongDic;
    }

    public void SetStrongDicState(int systemId, string systemName)
    {
        var open = SystemOpenUtil.CheckUIDOpen($"{systemId}") && SystemOpenUtil.Exists(systemId);
        if (open && RedPointTipsData.HasRedPoint(systemId)) strongDic[systemId] = systemName;
        else strongDic.Remove(systemId);
    }

    /// <summary>For scripts: advice of their own goes into <see cref="strongDic"/>.</summary>
    public void LumoAddSetStrongDicState() { }

    /// <summary>For scripts: the page of all ways to grow is offered too.</summary>
    public void AddChangeStrongBtn() => strongDic.TryAdd(Functions.BecomeStronger, Global.GetTip("D_C_L_10787"));

    /// <summary>At most once a second: every change of the bag asks for it.</summary>
    public void ShowBecomeStrBtn(bool show)
    {
        show &= SystemOpenUtil.CheckUIDOpen($"{Functions.BecomeStronger}") && becomeStrongPanel.OrNull()?.m_ifShow != false;
        needRefresh = show && timeCountCor is { Done: false };
        if (needRefresh) return;
        if (show)
        {
            timeCountCor = data.After(1, TimeCountCor);
            SetBecomeStrongButtonRedPoint(GetBecomeStrongItemData());
        }
        OnSetBecomeStrongButtonActive(show);
    }

    public void SetBecomeStrongButtonRedPoint(Dictionary<int, string> advice) =>
        data.becomeStrongbuttonRedPoint.SetActive(advice.Keys.Any(id => id != Functions.BecomeStronger));

    public void LogicOnBecomeStrong()
    {
        var advice = GetBecomeStrongItemData();
        if (advice.Count == 0)
        {
            Global.Alert("D_C_L_10736", true);
            OnSetBecomeStrongButtonActive(false);
        }
        else if (becomeStrongPanel)
        {
            becomeStrongPanel.Node.SetActive(!becomeStrongPanel.Node.ActiveSelf);
            if (becomeStrongPanel.Node.ActiveSelf) becomeStrongPanel.InitData(advice);
        }
    }

    public void OnSetBecomeStrongButtonActive(bool show)
    {
        data.becomeStrongbutton.SetActive(show);
        data.Reposition();
    }

    public void UpdateAssistanceRp(bool show) => data.AssistanceRp.SetActive(show);

    public void HelpButtonIsShow(object? message)
    {
        var show = BusParam.Get<bool>(message, "isShow");
        data.assistanceButton.SetActive(show);
        if (!show) UIManager.GetInstance().Close("helpupgradebasepanel");
        data.Reposition();
    }

    public void OnClickWarNotice()
    {
        if (Global.IsInCrossServer()) Global.Alert("CrossServer_War_Tip", true);
        else UIManager.OpenPanel("advancewarnoticepupup", NationSystemPanelViewData.warInfoList);
    }

    public void SetWarNoticRp() => data.warNoticeRp.SetActive(RedPointTipsData.HasRedPoint(WarNotice));

    private void SetAdvice(int id, string tip, bool given)
    {
        if (given) strongDic[id] = Global.GetTip(tip);
        else strongDic.Remove(id);
    }

    private void ListenForAdvice()
    {
        if (data.becomeStrongPanelPrefab)
        {
            becomeStrongPanel = data.becomeStrongPanelPrefab.Copy(data.rightDownPanel).Get<BecomeStrongData>()!;
            CloseOutside.On(becomeStrongPanel.Node, data.becomeStrongbutton, becomeStrongPanel.CloseSelf);
            data.Listen(InterProtocol.cNotifyCharacterLoad, () => becomeStrongPanel.m_ifShow = true);
        }
        data.Listen<bool>("DownController_ShowBecomeStrBtn", ShowBecomeStrBtn);
        data.Listen<bool>("DownController_UpdateAssistanceRp", UpdateAssistanceRp);
        data.Listen<bool>(LocalMsgType.SET_BECOME_STRONG_BUTTON_ACTIVE, OnSetBecomeStrongButtonActive);
        data.Listen<object?>("HelpButtonIsShowButton", HelpButtonIsShow);
        data.Listen<Country.s_c_country_declareWar_list?>("Nation_WarNoticeListInfo", ShowWarNoticeButton);
        // The next character may have no part in any war.
        data.Listen(LocalMsgType.ResetGameData, () => data.warNoticeButton.SetActive(false));
        data.Listen("DownController_OnClickWarNoticeBtn", OnClickWarNotice);
        data.Listen(LocalMsgType.FRESH_RED_POINT, SetWarNoticRp);
    }

    /// <summary>Somebody has declared a war, or the player's nation may.</summary>
    private void ShowWarNoticeButton(Country.s_c_country_declareWar_list? wars)
    {
        var declared = wars is not null
            && (wars.announce?.attackCountryId > 0 || wars.allyAnnounce?.attackCountryId > 0
                || wars.campWarAnnounce?.attackCountryId > 0 || wars.allycampWarAnnounce?.attackCountryId > 0
                || wars.escortAnnounce?.attackCountryId > 0 || wars.allyEscortAnnounce?.attackCountryId > 0
                || wars.guildList.Count > 0 || wars.GuildDomainWarCanReq == 1);
        data.warNoticeButton.SetActive(declared || ModelManager.Instance.Get<NationSystemPanelViewData>().IsCanWar());
        data.Reposition();
    }

    private void TimeCountCor()
    {
        if (needRefresh) ShowBecomeStrBtn(true);
    }
}
