using KingKneel;

namespace Lantern;

/// <summary>A visit to the king's statue: one bows, or throws eggs.</summary>
public sealed partial class GWDXTipPanelView : CustomBehavior
{
    public const string panelName = "gwdxtippanel", systemName = "kingkneel", refreshPanelInfo = "RefreshPanelInfo";
    public const int msgId_1 = 100, msgId_2 = 200, msgId_3 = 500;
    public const int visitType_1 = 1, visitType_2 = 2;

    public int nVisit1Num, nVisit2Num, nCanVisitNum;
    public string sNotice = "";
    public int visitType;

    public void RefreshPanelData(KingKneelInfo? news)
    {
        if (news is null) return;
        (nVisit1Num, nVisit2Num, nCanVisitNum, sNotice) = (news.nVisit1Num, news.nVisit2Num, news.nCanVisitNum, news.sNotice ?? "");
        RefreshPanelInfoShow();
    }

    public void RefreshPanelInfoShow()
    {
        ShowReward(JsonDB.Get_kingkneelDB(1)?._t_reward ?? "");
        content1_lbl.Text = sNotice.Length > 0 ? sNotice : Global.GetTip("GWDX_Tip_1");
        ShowCounts();
    }

    public void SendMsg(int msgId)
    {
        if (msgId == msgId_1) ToServer.kingkneel.KingStatue();
        else if (msgId == msgId_2) ToServer.kingkneel.WorshipStatueOrThrowEgg(new() { nVisitType = visitType });
    }

    public void ClosePanel() => UIManager.GetInstance().Close(panelName);

    protected override void OnCreate()
    {
        this.Listen<KingKneelInfo?>(refreshPanelInfo, RefreshPanelData);
        ShowCounts();
        ShowKing();
        SendMsg(msgId_1);
    }

    private void ShowCounts()
    {
        leftTip_lbl.Text = Global.GetTip("GWDX_L_Tip", nVisit1Num);
        rightTip_lbl.Text = Global.GetTip("GWDX_R_Tip", nVisit2Num);
    }

    /// <summary>What each visit brings: experience after the first star, then money.</summary>
    private void ShowReward(string reward)
    {
        var gains = reward[(reward.IndexOf('*') + 1)..].Split('|').Select(gain => gain.Split(';')).Where(gain => gain.Length > 1).ToArray();
        if (gains.Length < 2) return;
        winExp_lbl.Text = gains[0][1];
        Icon.Set(goldIcon_spr, goldIcon_tex, gains[1][0]);
        goldNum_lbl.Text = goldNumTex_lbl.Text = gains[1][1];
        more_go.SetActive(gains.Length > 2);
        if (gains.Length > 2) more_lbl.Text = gains[2][1];
    }

    /// <summary>As the statue looks: in the king's robe, with the face of his school.</summary>
    private void ShowKing()
    {
        const int Robe = 61103, Statue = 107206;
        var nation = My.Character.mNation;
        king_lbl.Text = Global.GetTip("STATUE_KING", Nations.NameOf(nation));
        if (!My.Session.countryKingDic.TryGetValue(nation, out var king)) return;
        if (UI3DModelMgr.Pool(king_tf.Node) is not { Destroyed: false } stage) return;
        stage.LoadClothModel(new PlayerSculptParam { systemUId = Statue, clothID = Robe, job = king.nCareer, gender = king.nGender });
    }

    private void Visit(int type)
    {
        Global.OpenCloseSound();
        visitType = type;
        SendMsg(msgId_2);
    }

    private void CanBaiClick() => Visit(visitType_1);

    private void LostEggClick() => Visit(visitType_2);

    private void MaskCloseClick() => ClosePanel();

    private void CloseClick()
    {
        ClosePanel();
        Global.OpenCloseSound();
    }
}
