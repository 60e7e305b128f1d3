using DataLibrary;
using FuBenDisplayInfo;
using Lantern;

namespace LogicLibrary;

// Which answer of the server goes where.
public sealed partial class FBTipCtrlLogic
{
    private const int Display = 36, Ignored = 45, GodPower = 1010, SecretPlace = 1020, Pigs = 1022;
    private const int ResultFunction = 992;
    private const int GuildBossRanks = 2, DuelRanks = 3, PanguRanks = 4, HegemonyRanks = 5;
    private const int SiegeTips = 1, ImmortalTips = 2;

    /// <summary>Of the pig's dungeon; it decides the rewards.</summary>
    public int nQuality;

    public void CommonLuaMsg(object? param)
    {
        if (!FBTipCtrl || BusParam.Get(param, "msg") is not Stream msg) return;
        T Read<T>() where T : ProtoRecord, new() => Global.ProtoDeserialize<T>(msg)!;
        var (window, talk) = (BusParam.Get<int>(param, "windowid"), BusParam.Get<int>(param, "talkid"));
        if (window == Display)
        {
            // Many ways lead there, and none forgets the dungeon that he was in or called to last.
            if (MapId is Maps.EmperorsTreasure or Maps.NationWar or Maps.Contending)
            {
                (InstanceDungeonViewData.InstanceDungeonName, InstanceDungeonViewData.InstanceDungeonAward) = ("", []);
            }
            // Whoever hunts his guild's boss may have chosen his next dungeon already.
            FBTipCtrl.Name_lbl.Text = MapId == Maps.GuildLand ? "" : InstanceDungeonViewData.InstanceDungeonName;
        }
        switch (window, talk)
        {
            case (Display, 2): Describe(Read<LeftDisInfo>()); break;
            case (Display, 4) when Read<PassFlag>().mPass == 1: Close(null); break;
            case (Display, 12): Rank(Read<RankInfos>()); break;
            case (Display, 13) when rankInfo is not null:
                rankInfo.mRankInfo = Read<InfoList>();
                ShowTotalInfo();
                ShowReward();
                SetBG();
                break;
            case (Display, 15): Tips(Read<VecLeftTipsInfo>()); break;
            case (Display, 16): ShowPlace(Read<DisPlayRank>()); break;
            case (Display, 17): immortalWarTopPanelData.View?.AddTip(Read<DisPlayPicTips>()); break;
            case (Display, 18): ImmortalWarTopInitTopScore(Read<TopScoreInfo>()); break;
            case (Display, 19): ImmortalWarTopInitItem(Read<TopScoreAwardInfo>()); break;
            case (Display, 21): ImmortalWarScoreTextInfo(Read<GuildScoreDisPanel>()); break;
            case (Display, 25):
                Drive();
                LeftText = Global.GetTip("HuoDong_LeftDesc_Fuben");
                SetCommonLeftItem(Read<S_C_CopyLeftDisplayCommon>().infoList);
                break;
            case (GodPower, 101):
                godpowerBossLeftData = Read<GodPowerEquip.S_C_LeadPanelData>();
                InitGodPowerBossLeftPanelData();
                break;
            case (SecretPlace, 3): DescribeSecretPlace(Read<GuildActivity.S_C_GuildSecretPlaceLeftData>()); break;
            case (Pigs, 8):
                nQuality = Read<RaisePigs.S_C_CopyQuality>().nQuality;
                LoggerHelper.Debug($"养猪副本品质=={nQuality}");
                break;
            case (Pigs, 9): DescribePigPen(Read<RaisePigs.S_C_SendCopyLeftData>()); break;
            case (Pigs, 10): UIManager.OpenPanel("bangpaimijingoverpanel", Read<RaisePigs.S_C_CopyDisplay>()); break;
            case (not (Display or Ignored or GodPower or SecretPlace or Pigs), _): FBTipsCtrlLua(window, talk, msg); break;
        }
    }

    // For scripts.

    public void FBTipsCtrlLua(int windowid, int talkid, Stream stream) { }

    public void SetVecLeftTipsInfo(VecLeftTipsInfo info) { }

    public void GuildBossMainInfo(RankInfos info) { }

    private static void ShowPlace(DisPlayRank end) => SystemOpenUtil.OpenPanel(ResultFunction, new Dictionary<string, object?>
    {
        ["time"] = end.mCountDown, ["rewards"] = end.mAwards, ["title"] = end.strTitle, ["otherTip"] = end.strSubTitle,
    });

    private void Rank(RankInfos info)
    {
        if (info.iIndex is PanguRanks or HegemonyRanks) FBTipCtrl.Name_lbl.Text = "";
        switch (info.iIndex)
        {
            case HegemonyRanks: FairyMagicHegemonyMainInfo(info); break;
            case DuelRanks: ThreeBoundaryDuelMainInfo(info); break;
            case PanguRanks: PanguMainInfo(info); break;
            case GuildBossRanks: GuildBossMainInfo(info); break;
            default: rankInfo = info; break;
        }
    }

    private void Tips(VecLeftTipsInfo info)
    {
        if (info.nActivity == SiegeTips) TipInfo = info;
        else if (info.nActivity == ImmortalTips) ImmortalWarMainInfo(info);
        else SetVecLeftTipsInfo(info);
    }

    private void Describe(LeftDisInfo info)
    {
        Drive();
        LeftText = MapId switch
        {
            Maps.EmperorsTreasure => Global.GetTip("HuoDong_LeftDesc_SHHJ"),
            "vipboss" => Global.GetTip("N_B_L_10947"),
            _ => activityStr,
        };
        StringDesp = string.Join('@', info.mSchedule).Replace("    ", "");
        ChangeLeftBtn2Msg();
    }

    private void DescribeSecretPlace(GuildActivity.S_C_GuildSecretPlaceLeftData data) => DescribeGuildRun(
        JsonDB.Get_GuildSecretPlaceCfgDB(1)?._passAwards, Global.GetTip("BpAct_MiJing_5"),
        Global.GetTip("BpAct_MiJing_6", data.nRefreshTimes), Global.GetTip("BpAct_MiJing_7", data.nKillNum, data.nTotalNum));

    /// <summary>Its rewards stand as <c>quality*awards#quality*awards</c>.</summary>
    private void DescribePigPen(RaisePigs.S_C_SendCopyLeftData data)
    {
        LoggerHelper.Debug("养猪副本左侧边框数据==111");
        var row = JsonDB.Get_GuildRaisePigCopyDB(1);
        if (row is not null) ModelManager.Instance.Get<BangPaiActivityPanelLogic>().pigCopyQuality = nQuality;
        var group = row?._passAwards.Split('#').Select(group => group.Split('*'))
            .FirstOrDefault(parts => parts.Length > 1 && int.TryParse(parts[0], out var quality) && quality == nQuality);
        DescribeGuildRun(
            group?[1], Global.GetTip("RaiseTip_Tip_24"),
            Global.GetTip("RaiseTip_Tip_25", data.nRefreshTimes), Global.GetTip("RaiseTip_Tip_26", data.nKillNum, data.nTotalNum));
        LoggerHelper.Debug($"养猪副本左侧边框数据==222=={data.nRefreshTimes}=={data.nKillNum}=={data.nTotalNum}");
    }

    private void DescribeGuildRun(string? awards, string name, string wave, string kills)
    {
        InstanceDungeonViewData.InstanceDungeonAward = [.. AwardText.Read(awards ?? "")];
        Drive();
        LeftText = Global.GetTip("HuoDong_LeftDesc_Fuben");
        FBTipCtrl.Name_lbl.Text = InstanceDungeonViewData.InstanceDungeonName = name;
        StringDesp = $"{wave}@{kills}";
        ChangeLeftBtn2Msg();
    }
}
