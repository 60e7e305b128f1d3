using GrabFlagWar;
using LogicLibrary;

namespace Lantern;

/// <summary>The flag war as a page of the arena.</summary>
public sealed partial class ZhanJiangDuoQiPanelView : Component
{
    public const string panelName = "zhanjiangduoqipanel";
    public const int helpId = 56;

    private const int Event = 11, OverModels = 1000, FlagModel = 40107;
    private const float CellScale = 0.9f;

    private ZhanJiangDuoQiPanelLogic? panelLogic;

    public ZhanJiangDuoQiPanelLogic GetPanelLogic() => panelLogic ??= ModelManager.Instance.Get<ZhanJiangDuoQiPanelLogic>();

    public void ShowPanelInfo()
    {
        if (JsonDB.Get_bigdealDB(Event) is { } row) openTimeTip_lbl.Text = Global.GetTip("ZhanJiangDuoQi_Tip_1", row._time);
        ShowWinItem();
    }

    public void ShowWinItem()
    {
        var awards = JsonDB.Get_grab_flag_war_configDB(1) is { } row ? Global.ParseAwardMsg(row._awards_front) : [];
        ItemCell.Fill(winItem_grid, awards.Select(award =>
            new UtilItemParam { mTypeID = award.typeId, mZipNum = award.num, mLocalScale = new(CellScale) }));
        winItem_sv.ResetPosition();
    }

    public void HelpClick(Node? go)
    {
        PlaySound();
        Global.ShowHelp(helpId);
    }

    public void MatchingClick(Node? go)
    {
        PlaySound();
        ZhanJiangDuoQiPanelLogic.showCutDownTimeIs = false;
        DataLibrary.InstanceDungeonViewData.InstanceDungeonName = "";
        SignUps.Try(() =>
        {
            GetPanelLogic().MyDebugLog("请求报名");
            ToServer.grab_flag_war.LookForMatch(new Msg_C2S_SignUp());
        });
    }

    public void RankWinClick(Node? go)
    {
        PlaySound();
        UIManager.GetInstance().Open(ZhanJiangRankWinPanelView.panelName, null, OverModels);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        help_go.OnClick(HelpClick);
        matching_go.OnClick(MatchingClick);
        rankWin_go.OnClick(RankWinClick);
    }

    protected override void OnFirstFrame()
    {
        ShowPanelInfo();
        UI3DModelMgr.Pool(flag_spr.Node).OrNull()?.LoadOtherModel(new PlayerSculptParam { instanceID = FlagModel });
    }
}
