using CommonSpace;
using FuBenDisplayInfo;
using InterMsg;
using LogicLibrary;

namespace Lantern;

/// <summary>Fills the left panel and opens the result screens as battles and stages do.</summary>
public sealed partial class DungeonSheetView : CustomBehavior
{
    private const int Stage = 1001;

    private static readonly List<int> Prizes = [3051, 2, 1217, 5, 3005, 5, 19011, 8000, 4001, 1];

    private static FBTipCtrlLogic Tips => MainPanel.instance!.Node.GetBelow<FBTipCtrlData>()!.GetLogic<FBTipCtrlLogic>()!;

    public string Kind = "";

    public override void Init(object? param)
    {
        switch (Kind)
        {
            case "ranking": Ranking(); break;
            case "siege": Siege(); break;
            case "camp": Camp(); break;
            case "stars": Stars(); break;
            case "place": Place(); break;
            case "over": Over(); break;
            case "lost": Result("activitywinorfailpanel", won: false); break;
            default: Result(Kind); break;
        }
    }

    protected override void OnDestroy()
    {
        if (MainPanel.instance) Tips.Close(null);
    }

    private static IEnumerable<AwardItemNode> Awards(int count) =>
        Prizes.Chunk(2).Take(count).Select(pair => new AwardItemNode { nItemID = pair[0], nItemMinNum = pair[1] });

    private static void Tell(int talk, ProtoRecord record) => Tips.CommonLuaMsg(new Dictionary<string, object?>
    {
        ["windowid"] = 36, ["talkid"] = talk, ["msg"] = new MemoryStream(ModelSerializer.ToBytes(record)),
    });

    private static void Begin(string name)
    {
        Tips.Close(null);
        DataLibrary.InstanceDungeonViewData.InstanceDungeonName = name;
    }

    private static void Ranking()
    {
        Begin("Rift Cave II");
        Tell(12, new RankInfos
        {
            mType = "Floor 2",
            mRankInfo = new() { stringDesp = "Your place: 3\nKills: 12 of 20", buttonType = 1, buttonFont = "Ranks" },
            mRewardInfo = [new otherReward { mIndex = 1, strAwardDes = "For this floor", itemList = [.. Awards(3)] }],
        });
    }

    private static void Siege()
    {
        Begin("");
        JsonDB.fbleftdisplyDBDict.TryAdd(901, new() { _shortdesp = "Hold the gate: ##param_0## foes left", _button = "1041" });
        JsonDB.fbleftdisplyDBDict.TryAdd(902, new() { _shortdesp = "The warlord comes in $95$", _button = "", _tips = 99 });
        Tell(15, new VecLeftTipsInfo
        {
            nActivity = 1,
            VecInfo =
            {
                new() { nKey = 902, nFlag = 1 }, new() { nKey = 901, nFlag = 1, strParam0 = "14", bFinger = true },
                new() { nKey = 2, nFlag = 1, strParam0 = "3", strParam1 = "5" },
            },
        });
    }

    private static void Camp()
    {
        Ranking();
        Tips.GetCampNum(new Dictionary<int, List<InterCampMunber>>
        {
            [1] = [.. Enumerable.Range(0, 6)
                .Select(i => new InterCampMunber { iGameID = i, mName = "Lin Qingshan", mjob = 100 + i % 4, level = 50 })],
        });
        Tips.Button2_Click(null);
    }

    private static void Stars()
    {
        Begin("Wolf Road");
        JsonDB.system_openDBDict.TryAdd(Functions.Chapters, JsonDB.Get_system_openDB(1131)!);
        JsonDB.checkpoints_copyDBDict[Stage] = new()
        {
            _map_id = Global.GetMapID(), _time = 180, _star_param = "3;0;0|2;0;120", _limit = "0;0;1",
            _section_position = "0_0", _section_show = "1;stage-8",
        };
        StorylineManager.Instance!.Init();
        var rewards = new ShowInfo { nType = 2, sTitle = "Rewards", award = [.. Awards(5)] };
        var goal = new ShowInfo { nType = 1, sTitle = "To defeat", sDesc = "Wolf  2 / 5", param1 = Stage };
        Tell(25, new S_C_CopyLeftDisplayCommon { infoList = { rewards, goal } });
        MsgDispatch.SendMsg("OnStorylineStartFight", true, true);
    }

    private static void Place() =>
        Tell(16, new DisPlayRank { strTitle = "img_diyiming2", strSubTitle = "You scored 1,240 points.", mAwards = { 1217, 5 } });

    private static void Over() => SystemOpenUtil.OpenPanel(992, new Dictionary<string, object?> { ["Type_TZ"] = 0 });

    private static void Result(string panel, bool won = true) => UIManager.OpenPanel(panel, new Dictionary<string, object?>
    {
        ["nCopyTypeID"] = 104, ["nCopyID"] = 1040001, ["nWin"] = won, ["time"] = 60,
        ["star"] = won ? 2 : null, ["rewards"] = won ? Prizes : null,
    });
}
