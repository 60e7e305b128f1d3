using System.Globalization;
using FuBenDisplayInfo;

namespace Lantern;

/// <summary>The end of the fight against the demon. After a while, or by the button, the player is sent out.</summary>
public sealed partial class TumoRankPanelView : CustomBehavior
{
    private const int OutOfMap = 10, Seconds = 30, Width = 720, Height = 524;

    public S_C_KillDevilEndPanel? info;
    public KillDevilCfgDB? DB;

    /// <summary>0 until his row is found.</summary>
    public int myRank;

    public override void Init(object? param)
    {
        ShowFrame();
        info = param as S_C_KillDevilEndPanel;
        CreateItem();
        var brackets = info?.bKillFlag != 0 ? DB?._rankAwards : DB?._noKillBossRankAwards;
        if (info?.nCanGetRankAwards == 1) CreateAward(brackets ?? "");
        prize_go.SetActive(item_tf.Children.Count > 0);
        Countdown.Start(countdown_lbl, Seconds, OnClickLeave, left => left.ToString());
    }

    public void CreateItem()
    {
        List<KillDevilEndPanelNode> ranking = info?.list ?? [];
        Rows.Fill(rank_tf, tumoRankItem_pref, ranking, (tumoRankItemView row, KillDevilEndPanelNode node) => row.SetInfo(node));
        var own = ranking.Find(node => node.sName == My.Character.mName);
        // Who did no harm to the demon has no row, nor a place for one.
        mine_go.SetActive(own is not null || ranking.Count == 0);
        if (!mine_go.ActiveSelf) return;
        var row = Global.AddWidget<tumoRankItemView>(myRank_tf, tumoRankItem_pref)!;
        row.Node.SetActive(true);
        if (own is null) row.SetInfo();
        else
        {
            myRank = own.nRank;
            row.SetInfo(own);
        }
    }

    public void CreateAward(string awardStr)
    {
        var prizes = BossDrops.Awards(AwardText.OfRank(awardStr, myRank));
        if (prizes.FirstOrDefault() is { } prize) ItemCell.Show(item_tf, prize.typeId, prize.num);
    }

    public void LeaveClick(Node go)
    {
        OnClickLeave();
        Global.OpenCloseSound();
    }

    public void OnClickLeave()
    {
        My.Session.Fly("any", 0, 0, 1, "", OutOfMap);
        UIManager.GetInstance().Close("tumorankpanel");
    }

    protected override void OnCreate()
    {
        DB = JsonDB.Get_KillDevilCfgDB(1);
        leave_go.OnClick(LeaveClick);
        // Whoever came from a map of the same scene would be sent out of that one as well.
        this.Listen(InterProtocol.cNotifyMapLeave, () => UIManager.GetInstance().Close("tumorankpanel"));
    }

    /// <summary>A stray tap beside it sends nobody out of the map.</summary>
    private void ShowFrame()
    {
        var title = Global.GetTip("DEMON_END");
        var frame = PubBgPrefabView.BuildPubBgPrefabParam(title, Node, OnClickLeave, PubBgPrefabType.BgType1, Width, Height);
        frame.isBgShieldClosed = false;
        MsgDispatch.SendMsg(LocalMsgType.SHOW_PUBBGPREFAB, frame, true);
    }
}

/// <summary>Somebody who fought, with his share of all the harm.</summary>
public sealed partial class tumoRankItemView : Component
{
    private const float Percent = 100;

    public void SetInfo(KillDevilEndPanelNode node) => Show(node.nRank, "", node.sName ?? "", node.nDmg.ToString(), node.nDmgPer);

    /// <summary>For the player, when nobody is listed.</summary>
    public void SetInfo() => Show(0, Global.GetTip("F_A_P_L_10957"), My.Character.mName, Global.GetTip("Rank3DPanel_selfRankTips"), 0);

    private void Show(int place, string unplaced, string name, string harm, int share)
    {
        RankPlace.Show(medal_spr, rank_lbl, place, unplaced);
        (name_lbl.Text, atk_lbl.Text) = (StringHelper.GetShortName(name) ?? "", harm);
        atkRatio_lbl.Text = (share / Percent).ToString("0.0#", CultureInfo.InvariantCulture) + "%";
    }
}
