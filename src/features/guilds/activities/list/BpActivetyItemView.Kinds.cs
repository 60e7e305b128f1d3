/*
 * Decides what the card of a guild activity shows and what its button does, both chosen by actId.
 * SettingState clears the red point, checks the level and calls the _State method of the kind,
 * which picks between ShowMessage and ShowAction. ButtonClickEvents leads a press to the matching
 * _Click method. Both sides read the same progress from Logic or the server's data, so a changed
 * state number has to be changed in both. ShowWindow and WalkToNpc hold what several kinds share.
 */
using GuildActivity;
using LogicLibrary;

namespace Lantern;

// Each kind has a state and a way there.
public sealed partial class BpActivetyItemView
{
    private const int TerritoryWar = 1, Quests = 2, Trial = 3, Bandits = 4, Escort = 5, Pig = 6, Siege = 7, Fire = 8;

    public void SettingState(S_C_PanelInfo? data)
    {
        // An unknown kind returns before anything is touched, even the red point.
        if (actId is < TerritoryWar or > Fire) return;
        redPoint_go.SetActive(false);
        // Too low a level ends the work here, so the message with the needed level is not
        // overwritten by a state.
        if (My.Character.mLevel < selfDb!._openLevel)
        {
            ShowMessage(Global.GetTip("GangAct_Tip_17", selfDb._openLevel));
            return;
        }
        switch (actId)
        {
            case TerritoryWar: LingDiZhan_State(data); break;
            case Quests: GangTask_State(); break;
            case Trial: GangShiLian_State(); break;
            case Bandits: GangDaDao_State(); break;
            case Pig: GangRaisePig_State(); break;
            case Siege: GangGongChengLueDi_State(); break;
            case Fire: GangGouHuo_State(); break;
        }
    }

    public void ButtonClickEvents()
    {
        // Territory war and the pig go straight to their methods. The others first need
        // ButtonClickTip to return true; if it does not, no case matches and the press does
        // nothing.
        switch (actId)
        {
            case TerritoryWar: LingDiZhan_Click(); break;
            case Pig: GangRaisePig_Click(); break;
            case Quests when ButtonClickTip(): GangTask_Click(); break;
            case Trial when ButtonClickTip(): GangShiLian_Click(); break;
            case Bandits when ButtonClickTip(): GangDaDao_Click(); break;
            case Escort when ButtonClickTip(): GangBiaoCar_Click(); break;
            case Siege when ButtonClickTip(): GangGongChengLueDi_Click(); break;
            case Fire when ButtonClickTip(): GangGouHuo_Click(); break;
        }
    }

    public void LingDiZhan_State(S_C_PanelInfo? data)
    {
        const int Free = 0, Fights = -1, NoBids = -2, NotDeclared = -3, Decided = -4;
        // Without the server's data there is no state to show, so the card stays as it is.
        if (data is null) return;
        var (city, target) = (data.sMyDomainId, data.sDeclareWarDomainId);
        Logic.MyDebugLog($"领地战状态=={data.nState}==本帮领地Id=={city}==宣战领地=={target}=={Clock.Wall.GetLocalNow():T}");
        mState = data.nState;
        var (own, wanted) = (Domain("GangAct_Tip_6", city), Domain("GangAct_Tip_7", target));
        switch (mState)
        {
            // A positive state is a time that GetTimeInfo turns into text, while zero and below
            // are fixed codes. With 90 and no domain of its own, the guild sees that time beside
            // the domain it declared war on.
            case > Free: ShowMessage(Logic.GetTimeInfo(mState), string.IsNullOrEmpty(city) ? wanted : own); break;
            case Free: ShowAction("GangAct_Tip_9"); break;
            case Fights:
                ShowAction();
                redPoint_go.SetActive(true);
                break;
            case NoBids: ShowMessage(Global.GetTip("GangAct_Tip_11"), own); break;
            case NotDeclared: ShowAction(); break;
            case Decided: ShowMessage(Global.GetTip("GangAct_Tip_5"), wanted); break;
        }
    }

    public void LingDiZhan_Click()
    {
        const int Fights = -1, NotDeclared = -3;
        // Missing data gives null, which matches no case, so the press does nothing; the same goes
        // for a running countdown.
        switch (selfData?.nState)
        {
            case Fights:
                ClosePanel();
                ToServer.GuildDomainWar.EnterDomainWar();
                break;
            case NotDeclared: Global.Alert("GangAct_Tip_12", true); break;
            case 0: GangTask_Click(); break;
        }
    }

    public void GangTask_State()
    {
        if (Logic.IsHaveGuildTask()) ShowAction("GangAct_Tip_9");
        else ShowMessage(Global.GetTip("GangAct_Tip_13"));
    }

    /// <summary>Its page is another window.</summary>
    public void GangTask_Click()
    {
        SystemOpenUtil.OpenPanel(openPanelId);
        ClosePanel();
    }

    public void GangShiLian_State()
    {
        const int NotOpened = 0, Open = 1;
        // Rights that are null count as no permission.
        var mayOpen = GuildUtil.Rights is { _GuildSecretPlace: > 0 };
        if (IsEarly) ShowMessage(Global.GetTip("GangAct_Tip_16", selfDb!._openTime));
        else if (HasOpenTime && !HasCloseTime) return;
        else if (HasOpenTime && Now >= Seconds(selfDb!._closeTime)) ShowMessage(Global.GetTip("GangAct_Tip_14"));
        else if (Logic.GetMiJingState > Open) ShowMessage(Global.GetTip("GangAct_Tip_14"));
        else if (Logic.GetMiJingState <= NotOpened && !mayOpen) ShowMessage(Global.GetTip("GangAct_Tip_19"));
        else
        {
            ShowAction();
            // The red point needs a trial that is already open and a table row without an opening
            // time. A member who may open it but has not yet gets the action without the point.
            redPoint_go.SetActive(Logic.GetMiJingState == Open && !HasOpenTime);
        }
    }

    public void GangShiLian_Click()
    {
        const int Open = 1;
        // State 2 is answered as over, 1 enters, and 0 sends a member with the right to the npc
        // and tells others that they lack it.
        if (Logic.GetMiJingState > Open) Global.Alert("GangAct_Tip_20", true);
        else if (Logic.GetMiJingState == Open) ToServer.GuildActivity.EnterGuildSecretPlace();
        else if (GuildUtil.Rights is { _GuildSecretPlace: > 0 }) WalkToNpc();
        else Global.Alert("GangAct_Tip_18", true);
    }

    public void GangDaDao_State() => ShowWindow("GangAct_Tip_16", open: true);

    public void GangDaDao_Click()
    {
        // Someone already on the guild's land gets a notice instead of a journey to where he
        // stands.
        if (Global.GetMapID() == Maps.GuildLand)
        {
            Global.Alert("P_U_H_P_9", true);
            return;
        }
        Confirm.Ask(Global.GetTip("GOTOGUILDDOMAIN"), () =>
        {
            CloseGuild();
            ToServer.enterguildmap.GoToGuildMap();
        });
    }

    public void GangBiaoCar_Click() => Global.Alert("Function_OpenTip", true);

    public void GangRaisePig_State()
    {
        const int NotBegun = 0, Over = 3;
        // State 0 shows the opening time and 3 the end; 1 and 2 offer the action with a red point.
        var raising = Logic.GetRaiseState;
        if (raising == Over) ShowMessage(Global.GetTip("GangAct_Tip_14"));
        else if (raising == NotBegun) ShowMessage(Global.GetTip("GangAct_Tip_15", selfDb!._openTime));
        else
        {
            ShowAction();
            redPoint_go.SetActive(raising > NotBegun);
        }
    }

    public void GangRaisePig_Click()
    {
        const int NotBegun = 0, Over = 3;
        var raising = Logic.GetRaiseState;
        // The tests build on each other. State 0 without the right is turned away first, then
        // states outside 0 to 2. What is left walks to the npc if raising has not begun or has no
        // result yet; only 1 or 2 with a result gets the notice with its two ways.
        if (raising == NotBegun && GuildUtil.Rights is not { _GuildRaisePig: > 0 }) Global.Alert("GangAct_Tip_18", true);
        else if (raising is < NotBegun or >= Over) Global.Alert("GangAct_Tip_20", true);
        else if (raising == NotBegun || !Logic.GetPigRaiseResult) WalkToNpc();
        else
        {
            var notice = BangPaiActivityPanelLogic.Notice("RaiseTip_Tip_7", Global.GetTip("RaiseTip_Tip_5"));
            notice.MCallBack = () =>
            {
                // The result is read again because it may have changed while the notice stood
                // open.
                if (!Logic.GetPigRaiseResult) return;
                Logic.RaisePigQianWang();
                CloseGuild();
            };
            notice.RCallBack = () =>
            {
                ToServer.GuildRaisePigs.FlyToOwnPig();
                CloseGuild();
            };
            BangPaiActivityPanelLogic.ShowNotice(notice);
        }
    }

    public void GangGongChengLueDi_State() => ShowWindow("GangAct_Tip_15", Logic.IsHaveGuildGongChengLueDiTask() > 0);

    public void GangGongChengLueDi_Click()
    {
        // Without a task the player is told so; with one but no npc in the table, nothing happens
        // and the panel stays open.
        if (Logic.IsHaveGuildGongChengLueDiTask() < 1) Global.Alert("GangAct_Tip_20", true);
        else if (selfDb!._npc.Length > 0)
        {
            CloseGuild();
            MsgDispatch.SendMsg("MiTaskTaskItemClick", DailyTaskType.Gcld);
        }
    }

    public void GangGouHuo_State()
    {
        ShowWindow("GangAct_Tip_15", open: true);
        // This follows ShowWindow and repeats its time test, adding that an opening time must
        // exist: an activity without one can offer its action but gets no red point.
        redPoint_go.SetActive(HasOpenTime && !IsEarly && !IsLate);
    }

    public void GangGouHuo_Click() => WalkToNpc();

    /// <summary>Open between two times of day.</summary>
    private void ShowWindow(string early, bool open)
    {
        // Being early is tested first, so before the opening time the player reads when it starts,
        // even if open is false.
        if (IsEarly) ShowMessage(Global.GetTip(early, selfDb!._openTime));
        else if (IsLate || !open) ShowMessage(Global.GetTip("GangAct_Tip_14"));
        else ShowAction();
    }

    private void WalkToNpc()
    {
        // The npc is checked before the guild windows close, so a row without one does not shut
        // them for nothing.
        if (selfDb!._npc.Length == 0) return;
        CloseGuild();
        SystemOpenUtil.GoToGuildActivity(selfDb);
    }

    /// <summary>
    /// A missing domain, or one the table does not know, gives an empty text. The null test comes
    /// first so that the lookup gets a real id.
    /// </summary>
    private static string Domain(string text, string? domain) =>
        !string.IsNullOrEmpty(domain) && Logic.GetGuildDomainWarCfgDB(domain) is { } row ? Global.GetTip(text, row._name) : "";
}
