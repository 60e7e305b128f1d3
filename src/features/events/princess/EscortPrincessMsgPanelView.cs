using DataLibrary;
using EscortPrincess;
using LogicLibrary;

namespace Lantern;

/// <summary>How the escort goes: the princess on one page, those who fight for and against her on the other.</summary>
public sealed partial class EscortPrincessMsgPanelView : Component
{
    public const string panelName = "escortprincessmsgpanel";

    private const float BetweenQuestions = 3;

    public Colour tagLblSelectColor, tagLblUnselectColor;
    public string tagSelectBgName = "btn_anniu_08", tagUnselectBgName = "btn_anniu_17";
    public DelayedCall? updateMsgCor, updateRankCor, updateTimeCor;
    public readonly List<EscortPrincessMsgRankItemView> rankLeftItemList = [], rankRightItemList = [];
    public S_C_PrincessDataPanel? princessMsg;
    public bool isLoadRankAward;

    public void PrincessMsgClick()
    {
        ShowPage(princess: true);
        updateRankCor?.Cancel();
        updateMsgCor?.Cancel();
        updateMsgCor = Every(0, BetweenQuestions, ToServer.EscortPrincess.PlaceAndStateOfPrincess);
    }

    public void KillRankClick()
    {
        ShowPage(princess: false);
        leftRank_sv.ResetPosition();
        rightRank_sv.ResetPosition();
        updateMsgCor?.Cancel();
        updateTimeCor?.Cancel();
        (updateMsgCor, updateTimeCor) = (null, null);
        updateRankCor?.Cancel();
        updateRankCor = Every(0, BetweenQuestions, ToServer.EscortPrincess.EscortKillRanking);
        if (isLoadRankAward) return;
        isLoadRankAward = true;
        LoadRankAward();
    }

    public void UpdatePrincessMsg(object? param)
    {
        if (param is not S_C_PrincessDataPanel princess) return;
        princessMsg = princess;
        NameNations(princess.offensiveCountryId, princess.defenderCountryId);
        leftCountry_spr.SpriteName = Global.GetNationSprName((UtilCountryType)princess.offensiveCountryId);
        rightCountry_spr.SpriteName = Global.GetNationSprName((UtilCountryType)princess.defenderCountryId);
        princessBlood_lbl.Text = Global.GetTip("P&E_P_M_P&7", Percent(princess.princessRemainHpPer));
        blood_spr.FillAmount = princess.princessRemainHpPer / 10000f;
        if (princess.mapId is { } map && JsonDB.Get_mapinfoDB(map) is { } place)
        {
            princessPos_lbl.Text = Global.GetTip("P&E_P_M_P&5", "", UtilGameHelper.NameWithNation(place));
        }
        var isOurs = princess.offensiveCountryId == My.Character.mNation;
        addBloodTimes_lbl.Text = isOurs ? Global.GetTip("P&E_P_M_P&9", princess.nRemainAddHpTimes) : "";
        addBlood_go.SetActive(isOurs);
        if (updateTimeCor is null && princess.countdown > 0) CountTime(princess.countdown);
    }

    public void UpdateRankData(object? param)
    {
        if (param is not S_C_KillEnemyRank { offensiveInfo: { } left, defenderInfo: { } right } ranking) return;
        NameNations(left.nCountryId, right.nCountryId);
        myKillNum_lbl.Text = Global.GetTip("P&E_P_M_P&15", ranking.nMyKillNum);
        ShowSide(left, leftRank_grid, rankLeftItemList, ranking.nMyRank);
        ShowSide(right, rightRank_grid, rankRightItemList, ranking.nMyRank);
    }

    public void ShowResult(object? param) => CloseClick();

    public void AddBloodClick()
    {
        if (princessMsg is not { } princess) return;
        if (princess.nRemainAddHpTimes < 1) Global.Alert("P&E_P_M_P&14", true);
        else if (JsonDB.Get_country_officeDB(My.Character.officeId) is not { _escortPrincessAddHp: 1 }) Global.Alert("P&E_P_M_P&16", true);
        else if (JsonDB.Get_EscortPrincessPublicDB(1) is { } terms)
        {
            var (money, things) = (terms._addHpConsumeCountryMoney, Things(terms._addHpConsumeItem));
            var (life, left, most) = (Percent(terms._addPrincessHpPer), princess.nRemainAddHpTimes, terms._addPrincessHpTimes);
            MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
            {
                Title = Global.GetTip("P&E_P_M_P&18"),
                Text = Global.GetTip("P&E_P_M_P&17", money, life, things, left, most),
                RCallBack = ToServer.EscortPrincess.HealPrincess,
            });
        }
    }

    public void GotoClick()
    {
        ToServer.EscortPrincess.GoToPrincess();
        CloseClick();
    }

    public void HelpClick() => Global.ShowHelp(EscortPrincessPanelView.Help);

    public void CloseClick() => UIManager.GetInstance().Close(panelName);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        this.Listen<object>(EscortPrincessPanelViewData.EscortPrincess_UpdatePrincessMsg, UpdatePrincessMsg);
        this.Listen<object>(EscortPrincessPanelViewData.EscortPrincess_UpdateKillRankData, UpdateRankData);
        this.Listen<object>(EscortPrincessPanelViewData.EscortPrincess_ShowResult, ShowResult);
    }

    protected override void OnFirstFrame()
    {
        PrincessFigure.Show(princess_spr);
        PrincessMsgClick();
    }

    /// <summary>From hundredths of a percent, with a decimal only where there is one.</summary>
    private static string Percent(int share) =>
        (share / 100f).ToString(share % 100 == 0 ? "0" : "f1", System.Globalization.CultureInfo.InvariantCulture);

    private static string Things(string cost)
    {
        var known = CellPair.WholeOf(cost).Where(thing => JsonDB.Get_itemdefDB(thing.Id) is not null);
        return string.Join('、', known.Select(thing => $"{thing.Amount} {JsonDB.Get_itemdefDB(thing.Id)!._name}"));
    }

    private void ShowPage(bool princess)
    {
        princessMsg_spr.SpriteName = princess ? tagSelectBgName : tagUnselectBgName;
        killRank_spr.SpriteName = princess ? tagUnselectBgName : tagSelectBgName;
        princessMsgBtn_lbl.Colour = princess ? tagLblSelectColor : tagLblUnselectColor;
        killRankBtn_lbl.Colour = princess ? tagLblUnselectColor : tagLblSelectColor;
        msgPanel_go.SetActive(princess);
        rankPanel_go.SetActive(!princess);
    }

    private void NameNations(int left, int right)
    {
        leftCountry_lbl.Text = Nations.NameOf(left);
        rightCountry_lbl.Text = Nations.NameOf(right);
    }

    /// <summary>Stays at 0 until the server ends the escort.</summary>
    private void CountTime(int time) => updateTimeCor = Every(0, 1, () =>
    {
        activityTime_lbl.Text = Global.GetTip("P&E_P_M_P&6", TimeFormatHelper.ConvertTime(time, true, false));
        time = Math.Max(0, time - 1);
    });

    private void ShowSide(KillEnemyRankStu side, Grid grid, List<EscortPrincessMsgRankItemView> made, int myRank)
    {
        foreach (var (i, row) in side.list.Index())
        {
            if (i == made.Count)
            {
                if (Global.AddWidget<EscortPrincessMsgRankItemView>(grid.Node, EscortPrincessMsgRankItem_pref) is not { } line) return;
                made.Add(line);
            }
            made[i].Node.SetActive(true);
            made[i].InitData(row, side.nCountryId == My.Character.mNation && row.nRank == myRank);
        }
        foreach (var surplus in made.Skip(side.list.Count)) surplus.Node.SetActive(false);
        grid.Reposition();
    }

    private void LoadRankAward()
    {
        ItemCell.Fill(reward_grid, JsonDB.EscortPrincessRankAwardsDBDict.OrderBy(row => row.Key).SelectMany(row => row.Value._awards)
            .Select(award => new UtilItemParam { mTypeID = award._value_x, mZipNum = award._value_y }));
        reward_sv.ResetPosition();
    }
}
