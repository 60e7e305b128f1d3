using System.Diagnostics.CodeAnalysis;
using BossMeet;
using Lantern;
using RaisePigs;

namespace LogicLibrary;

// The guild's pig: what is asked and told about it, and the way there.
public partial class BangPaiActivityPanelLogic
{
    public const string systemName_GuildRaisePig = "GuildRaisePigs";
    public const string pigAvatarChange = "PigAvatarChange";

    private const int AboveAll = 1000;

    /// <summary>Pigs that were met, by their number on the map: whose they are, and whether they may be slain.</summary>
    public readonly Dictionary<uint, S_C_MeetGuildPig> pigMeetDatas = [];

    public bool pigIsRaise;
    public S_C_UpdatePigPos? guildPigPosData;
    public S_C_TalkWithPigPanle? talkPigTalkData;

    // The pig of the player's own guild, when he spoke with it last

    public int pigLevel;
    public int pigQuality;

    /// <summary>Of the pig's dungeon that he is in; it decides the rewards.</summary>
    public int pigCopyQuality;

    /// <summary>It is known where the pig of his guild stands.</summary>
    public bool GetPigRaiseResult => pigIsRaise = guildPigPosData is { sMapId.Length: > 0 };

    public S_C_UpdatePigPos? GetGuildPigPosData => guildPigPosData;

    public S_C_TalkWithPigPanle? GetTalkPigData => talkPigTalkData;

    /// <param name="request">Its number, and what it needs: the pig's number on the map, a quest, or fodder and how much.</param>
    public void SendMsgGuildRaisePig(List<object> request)
    {
        var numbers = request.Select(value => long.TryParse(value?.ToString(), out var number) ? number : -1).ToArray();
        if (numbers is not [var id, .. var rest]) return;
        var pig = rest is [>= 0 and <= uint.MaxValue, ..] ? pigMeetDatas.GetValueOrDefault((uint)rest[0]) : null;
        if (NameOf(id, pig) is { } name) MyDebugLog("发送协议==" + name);
        switch (id)
        {
            case 100 when pig is not null: ToServer.GuildRaisePigs.TalkToPig(new() { sGuildName = pig.sGuildName }); break;
            case 101: ToServer.GuildRaisePigs.TakePigSummoningItem(); break;
            case 102: ToServer.GuildRaisePigs.FlyToOwnPig(); break;
            case 103 when pig is not null: ToServer.GuildRaisePigs.GrowthOfPig(new() { sGuildName = pig.sGuildName }); break;
            case 104 when rest is [>= 0 and <= int.MaxValue, >= 0 and <= int.MaxValue, ..]:
                ToServer.GuildRaisePigs.FeedPig(new() { nItemId = (int)rest[0], nCount = (int)rest[1] });
                break;
            case 105: ToServer.GuildRaisePigs.ClaimPigReward(); break;
            case 106 when pig is not null: ToServer.GuildRaisePigs.AttackersOfPig(new() { nUIID = pig.id }); break;
            case 107: ToServer.GuildRaisePigs.FeedingPanel(); break;
            case 108 when rest is [>= 0 and <= int.MaxValue, ..]:
                ToServer.GuildRaisePigs.TakeOrHandInPigTask(new() { nTaskID = (int)rest[0] });
                break;
            case 109: ToServer.GuildRaisePigs.OpenPigDungeon(); break;
            case 110: ToServer.GuildRaisePigs.EnterPigDungeon(); break;
        }
    }

    public void UpdatePigPos(S_C_UpdatePigPos? place)
    {
        if (IsEmpty(place, "更新本帮派猪所在的位置")) return;
        MyDebugLog($"猪的位置地图Id=={place.sMapId}==PosX=={place.x}==PosY=={place.y}");
        guildPigPosData = place;
    }

    /// <summary>The talk itself opens by the same answer.</summary>
    public void TalkWithPigPanle(S_C_TalkWithPigPanle? pig)
    {
        if (IsEmpty(pig, "返回与猪对话界面")) return;
        MyDebugLog($"养猪任务ID=={pig.nTaskId}=={pig.nCopyState}");
        talkPigTalkData = pig;
        var guild = pigMeetDatas.GetValueOrDefault((uint)pig.nUIID)?.sGuildName;
        if (guild == My.Character.mGuildName) (pigLevel, pigQuality) = (pig.nPigLevel, pig.nPigQua);
    }

    public void PigGrowthProgress(S_C_PigGrowthProgress? growth)
    {
        if (!IsEmpty(growth, "返回成长进度")) Show("piggrowthprogresspanel", "PigGrowthProgressPanel_RefreshShow", growth);
    }

    public void AttackInfo(S_C_AttackInfo? attackers)
    {
        if (IsEmpty(attackers, "返回袭击者信息==111")) return;
        MyDebugLog($"返回袭击者信息==111=={attackers.list.Count}");
        Show("pigattackinfopanel", "PigAttackInfoPanel_Refresh", attackers);
    }

    public void FeedPanel(S_C_FeedPanel? feeding)
    {
        if (IsEmpty(feeding, "返回喂养界面")) return;
        MyDebugLog($"喂养时间=={feeding.nFeedCD}");
        MsgDispatch.SendMsg("RefreshRaisePanelInfo", feeding);
    }

    public void KillPigAwards(S_C_KillPigAwards? awards)
    {
        if (awards is not null) UIManager.OpenPanel("pigkillwintippanel", awards);
    }

    /// <summary>Something happens to the pig.</summary>
    public void NotifyPigAttacked(S_C_PigEvent? news)
    {
        const int Attacked = 1, PenOpen = 2, Hungry = 3;
        if (IsEmpty(news, "帮派养猪通知事件")) return;
        MyDebugLog($"帮派养猪通知事件=={news.nType}=={news.sDesc}");
        var notice = Notice("RaiseTip_Tip_1", news.sDesc ?? "");
        notice.MCallBack = () =>
        {
            if (news.nType is >= Attacked and <= Hungry && GetPigRaiseResult) RaisePigQianWang();
        };
        notice.RCallBack = () =>
        {
            if (news.nType is Attacked or Hungry) ToServer.GuildRaisePigs.FlyToOwnPig();
            else if (news.nType == PenOpen) ToServer.GuildRaisePigs.EnterPigDungeon();
        };
        ShowNotice(notice);
    }

    /// <summary>With its three captions, and the price of the quick way.</summary>
    public static RaisePigTipData Notice(string title, string text)
    {
        var notice = new RaisePigTipData
        {
            Title = Global.GetTip(title), Text = text,
            LButtonFont = Global.GetTip("RaiseTip_Tip_2"),
            MButtonFont = Global.GetTip("RaiseTip_Tip_3"),
            RButtonFont = Global.GetTip("RaiseTip_Tip_4"),
        };
        if (JsonDB.Get_GuildRaisePigsPublicDB(1)?._fastFlyConsume.Split(';') is not [var icon, var amount, ..]) return notice;
        notice.RCostIconName = icon;
        if (int.TryParse(amount, out var price)) notice.RCostNum = price;
        return notice;
    }

    public static void ShowNotice(RaisePigTipData notice)
    {
        UIManager.GetInstance().Open("pigtippanel", notice, AboveAll);
        MsgDispatch.SendMsg("PigTipPanelRefresh", notice);
    }

    /// <summary>Walks to the pig. Nobody walks out of the guild's own grounds.</summary>
    public void RaisePigQianWang()
    {
        if (guildPigPosData is not { sMapId: { Length: > 0 } map } place) return;
        var here = Global.GetMapID();
        string[] closed = [GetGuildSecretPlaceCfgDB(1)?._mapID ?? "", GetRaisePigCopyDB(1)?._mapID ?? "", Maps.GuildLand];
        if (closed.Any(here.Contains))
        {
            Global.Alert("Scene_NoTip_1", true);
            return;
        }
        var pig = Global.GetMonsterPigOnlyId;
        DisplayMap.CrossAutoFindRoad(map, place.x, place.y, pig, 1, FindCountryType.TargetCountry, false, false);
    }

    /// <summary>The call is given to him; pigs are called on the fields and marches of his nation.</summary>
    public void GetCallPigItemResult(S_C_UseCallPigItemResult? result)
    {
        if (result is null or { nResult: 1 }) return;
        var here = Global.GetMapID();
        if (here != GrazingMap(Maps.DawnFields) && here != GrazingMap(Maps.DawnMarches)) UIManager.OpenPanel("grazingpigtippanel");
    }

    /// <summary>The fields or the marches of the player's own nation. Those of the first have no number.</summary>
    public static string GrazingMap(string land) => My.Character.mNation is > 1 and var nation ? $"{land}{nation - 1}" : land;

    public void MeetGuildPig(S_C_MeetGuildPig? pig)
    {
        if (IsEmpty(pig, "与帮派样的猪会面")) return;
        MyDebugLog($"与帮派样的猪会面==ID=={pig.id}");
        pigMeetDatas[(uint)pig.id] = pig;
    }

    public void AvatarChange(S_C_AvatarChange? look)
    {
        if (look is not null) MsgDispatch.SendMsg(pigAvatarChange, look);
    }

    /// <param name="sortRule">0: who did the most comes first; else last.</param>
    public List<AttackInfoNode> AttackInfoSort(List<AttackInfoNode> list, int sortRule)
    {
        list.Sort((one, other) => sortRule == 0 ? other.nDmg.CompareTo(one.nDmg) : one.nDmg.CompareTo(other.nDmg));
        return list;
    }

    public GuildRaisePigCopyDB? GetRaisePigCopyDB(int key) => JsonDB.Get_GuildRaisePigCopyDB(key);

    public GuildRaisePigsPublicDB? GetGuildRaisePigsPublicDB(int key) => JsonDB.Get_GuildRaisePigsPublicDB(key);

    /// <summary>What a pig of that size is called, and what it says.</summary>
    public GuildRaisePigsLevelAwardDB? GetGuildRaisePigsLevelAwardDB(int level, int quality) =>
        GetGuildRaisePigsLevelAwardDB(level + 100 * quality);

    public GuildRaisePigsLevelAwardDB? GetGuildRaisePigsLevelAwardDB(int key) => JsonDB.Get_GuildRaisePigsLevelAwardDB(key);

    private static string? NameOf(long request, S_C_MeetGuildPig? pig) => request switch
    {
        // Nobody can be asked about a pig that has not been met.
        100 or 103 or 106 when pig is null => null,
        100 => "请求与猪对话",
        101 => "领取召唤猪的道具",
        102 => "快捷传送到帮派猪所在的位置",
        103 => "获取成长进度",
        104 => "喂养",
        105 => "领取奖励",
        106 => $"查看袭击者信息=={pig!.sGuildName}=={pig.id}",
        107 => "请求喂养界面",
        108 => "领取或提交任务",
        109 => "开启养猪副本",
        110 => "进入养猪副本",
        _ => null,
    };

    private bool IsEmpty<T>([NotNullWhen(false)] T? news, string name) where T : class
    {
        if (news is null) MyDebugLog(name + "==返回数据为空");
        return news is null;
    }

    private static void Show<T>(string panel, string refresh, T news) where T : class
    {
        UIManager.OpenPanel(panel, news);
        MsgDispatch.SendMsg(refresh, news);
    }
}
