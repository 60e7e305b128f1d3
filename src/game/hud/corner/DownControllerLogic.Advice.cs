using InterMsg;
using Lantern;
using Lantern.Engine;

namespace LogicLibrary;

/// <summary>What would make the player stronger now, wars that can be declared, and help.</summary>
public sealed partial class DownControllerLogic
{
    private const int BecomeStronger = 1295;
    private const int WarNotice = 1323;
    private const int ExperiencePill = 1456;
    private const int ManyPills = 2;

    /// <summary>Equipment of mounts, wings, magic arrays and footprints; each has two more red points behind its own.</summary>
    private static readonly (int Function, string Tip)[] Equipment =
        [(1241, "D_C_L_10775"), (1244, "D_C_L_10776"), (1247, "D_C_L_10777"), (1250, "D_C_L_10778")];

    private bool canRefresh = true;
    private bool needRefresh;

    /// <summary>The list of advice, where the edition has one.</summary>
    public BecomeStrongData? becomeStrongPanel;

    /// <summary>What can be done, by function id, with its text.</summary>
    public Dictionary<int, string> GetBecomeStrongItemData()
    {
        var advice = new Dictionary<int, string>();
        foreach (var entry in Global.GetGlobalConfig("STRONGDIC_KEY_VALUE_PAIR").Split('#', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = entry.Split('_', 2);
            var id = parts[0].QXToInt();
            if (advice.ContainsKey(id)) LoggerHelper.Error($"全局杂项表STRONGDIC_KEY_VALUE_PAIR字段的_var的{id}重复了");
            else if (parts.Length > 1 && SystemOpenUtil.CheckUIDOpen(parts[0]) && RedPointTipsData.HasRedPoint(id)) advice[id] = parts[1];
        }
        foreach (var (function, tip) in Equipment)
        {
            if (SystemOpenUtil.CheckUIDOpen(function.ToString()) && Enumerable.Range(function, 3).Any(RedPointTipsData.HasRedPoint)) advice[function] = Global.GetTip(tip);
        }
        var level = Global.mInterClient.OrNull()?.mMainCharacter.mLevel ?? 0;
        if (JsonDB.Get_itemdefDB(ExperiencePill) is { } pill && level >= pill._need_level && InterItemDef.GetItemNumInBag(ExperiencePill) > ManyPills)
        {
            advice[1] = Global.GetTip("D_C_L_10786");
        }
        return advice;
    }

    /// <summary>At most once a second: every change of the bag asks for it.</summary>
    public void ShowBecomeStrBtn(bool show)
    {
        if (!canRefresh)
        {
            needRefresh = true;
            return;
        }
        canRefresh = false;
        Global.uiMsgReceive!.After(1, () =>
        {
            canRefresh = true;
            if (!needRefresh || !data) return;
            needRefresh = false;
            ShowBecomeStrBtn(show);
        });
        var advice = show && SystemOpenUtil.CheckUIDOpen(BecomeStronger.ToString()) ? GetBecomeStrongItemData() : [];
        data.becomeStrongbutton.SetActive(advice.Count > 0);
        data.becomeStrongbuttonRedPoint.SetActive(advice.Keys.Any(id => id != BecomeStronger));
        data.Reposition();
    }

    public void LogicOnBecomeStrong()
    {
        var advice = GetBecomeStrongItemData();
        if (advice.Count == 0)
        {
            Global.Alert("D_C_L_10736", true);
            data.becomeStrongbutton.SetActive(false);
            data.Reposition();
        }
        else if (becomeStrongPanel)
        {
            becomeStrongPanel.Node.SetActive(!becomeStrongPanel.Node.ActiveSelf);
            if (becomeStrongPanel.Node.ActiveSelf) becomeStrongPanel.InitData(advice);
        }
    }

    private void ListenForAdvice()
    {
        if (data.becomeStrongPanelPrefab)
        {
            becomeStrongPanel = Global.AddWidget<BecomeStrongData>(data.rightDownPanel, data.becomeStrongPanelPrefab);
            if (becomeStrongPanel) becomeStrongPanel.Node.SetActive(false);
        }
        data.Listen<bool>("DownController_ShowBecomeStrBtn", ShowBecomeStrBtn);
        data.Listen<bool>("DownController_UpdateAssistanceRp", show => data.AssistanceRp.SetActive(show));
        data.Listen<bool>(LocalMsgType.SET_BECOME_STRONG_BUTTON_ACTIVE, show =>
        {
            data.becomeStrongbutton.SetActive(show);
            data.Reposition();
        });
        data.Listen<object?>("HelpButtonIsShowButton", message =>
        {
            var show = BusParam.Get<bool>(message, "isShow");
            data.assistanceButton.SetActive(show);
            if (!show) UIManager.GetInstance().Close("helpupgradebasepanel");
            data.Reposition();
        });
        data.Listen<Country.s_c_country_declareWar_list?>("Nation_WarNoticeListInfo", ShowWarNoticeButton);
        data.Listen("DownController_OnClickWarNoticeBtn", () =>
        {
            if (Global.IsInCrossServer()) Global.Alert("CrossServer_War_Tip", true);
            else UIManager.OpenPanel("advancewarnoticepupup", NationSystemPanelViewData.warInfoList);
        });
        data.Listen(LocalMsgType.FRESH_RED_POINT, () => data.warNoticeRp.SetActive(RedPointTipsData.HasRedPoint(WarNotice)));
    }

    /// <summary>Somebody has declared a war, or the player's nation may.</summary>
    private void ShowWarNoticeButton(Country.s_c_country_declareWar_list? wars)
    {
        var declared = wars is not null
            && (wars.announce?.attackCountryId > 0 || wars.allyAnnounce?.attackCountryId > 0
                || wars.campWarAnnounce?.attackCountryId > 0 || wars.allycampWarAnnounce?.attackCountryId > 0
                || wars.escortAnnounce?.attackCountryId > 0 || wars.allyEscortAnnounce?.attackCountryId > 0
                || wars.guildList.Count > 0 || wars.GuildDomainWarCanReq == 1);
        data.warNoticeButton.SetActive(declared || NationSystemPanelViewData.IsCanWar());
        data.Reposition();
    }
}
