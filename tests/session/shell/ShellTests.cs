using System.Text;
using ConsignmentAuction;
using FuBenDisplayInfo;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>A client that has started, and the events that belong to no single feature.</summary>
public sealed class ShellTests : IDisposable
{
    private readonly Delivery delivery = new();
    private readonly List<string> reports = [];
    private readonly List<TipParam> notices = [];
    private readonly Action<string, Action<Node?>> panels = PanelTemplates.Load;
    private readonly AloneWorld world;

    public ShellTests()
    {
        Log.Output = null;
        Opened.All.Clear();
        delivery.Renew("patch/patch_p1.lua.txt", "-- newer"u8.ToArray());
        world = delivery.Start();
        var service = world.Web[world.Settings.WebAddress];
        world.Web.Add(world.Settings.WebAddress, call =>
        {
            if (call.Path == "/report") reports.Add(Decoded(call.Content));
            return service(call);
        });
        Assert.Null(PlayAlone.Play(world, Stages.To("start")));
        PanelTemplates.Has = _ => true;
        PanelTemplates.Load = (name, done) =>
        {
            var template = Node.Template(name);
            template.Add<Opened>();
            done(template);
        };
        MsgDispatch.AddListener(LocalMsgType.PUBCONFIRMWINDOWS, notice => notices.Add((TipParam)notice!));
    }

    private static UIMsgReceive Shell => UIMsgReceive.instance!;

    public void Dispose()
    {
        world.Dispose();
        PanelTemplates.Load = panels;
        delivery.Dispose();
    }

    [Fact]
    public void OperatorsHearOfEachMilestoneOnce()
    {
        GameHttpReportedManager.instance.ReportedFirstPHPLogEnd();
        Play(0.2f);
        var codes = reports.ConvertAll(report => report.Split('\t')[0]);
        Assert.Equal(["30400", "10000", "10010", "10020", "10030", "10040"], codes.Where(code => code.StartsWith("100") && int.Parse(code) < 10050 || code == "30400"));
        Assert.Equal(codes.Count, codes.Distinct().Count());
        // An update says from where to where it led.
        var update = reports[codes.IndexOf("10040")].Split('\t');
        Assert.Equal((8, config.baseAssetsVersion, config.assetsVersion), (update.Length, update[4], update[7]));
    }

    [Fact]
    public void EveryReportOnTheWayIntoTheWorldHasItsFields()
    {
        PanelTemplates.Load = panels;
        UIMsgReceive.instance!.BackToLogin(true);
        Assert.Null(PlayAlone.Play(world, Stages.To("world").SkipWhile(stage => stage.Name != "login")));
        GameHttpReportedManager.instance.ChatLog("6", "of the system", "", "");
        GameHttpReportedManager.instance.ChatLog("5", "a\tsecret", "77", "Su");
        GameHttpReportedManager.instance.ReportedRolePayLog("order", "product6", "Jade", "Six pieces");
        Play(0.2f);
        Assert.Equal(
            "10000:11 10010:7 10020:7 10030:8 10040:8 10050:7 10060:8 10070:11 10080:11 10090:9 10110:18 10120:10 20100:17 30100:9 30200:13 30300:15 30400:8 30500:8",
            string.Join(' ', reports.Select(report => report.Split('\t')).Select(fields => $"{fields[0]}:{fields.Length}").Distinct().Order()));
        Assert.Equal("77", reports.Single(report => report.StartsWith("20100")).Split('\t')[15]);
    }

    [Fact]
    public void OnlyTheLinkThatNamesAPlayerIsSentAsALink()
    {
        PanelTemplates.Load = panels;
        Shell.BackToLogin(true);
        Assert.Null(PlayAlone.Play(world, Stages.To("world").SkipWhile(stage => stage.Name != "login")));
        List<string> echoes = [];
        MsgDispatch.AddListener(InterMsg.InterProtocol.cResNormalChat, line => echoes.Add(BusParam.Get<string>(line, "msg")!));
        Shell.SendChatMsg(NewChatType.FUJIN, "[url=event:local_concern_7][url=event:local_go]", 0);
        Play(0.3f);
        Assert.Equal(["[vrl=event:local_concern_7][***=event:local_go]"], echoes);
    }

    /// <summary>Why the server ended the session, the buttons of the notice, and whether the client goes to the login by itself.</summary>
    [Theory]
    [InlineData("2#Somebody else is here", "Cancel OK", false)]
    [InlineData("1#The server rests", "OK", false)]
    [InlineData("Thrown out", "", true)]
    [InlineData("", "", true)]
    public void TheEndOfASessionIsExplained(string reason, string buttons, bool leaves)
    {
        List<string> tips = [];
        var left = 0;
        MsgDispatch.AddListener(LocalMsgType.UNUSUALTIPS, tip => tips.Add(((UnusualTipParam)tip!).Tips));
        MsgDispatch.AddListener(LocalMsgType.ResetGameData, _ => { left++; });
        MsgDispatch.SendMsg(17, reason, true);
        Play(1.5f);
        Assert.Equal(leaves ? 1 : 0, left);
        Assert.Equal(leaves && reason.Length > 0 ? [reason] : [], tips);
        Assert.Equal(buttons.Length > 0 ? 1 : 0, notices.Count);
        if (notices is not [var notice]) return;
        Assert.Equal((reason[2..], 10), (notice.Text, notice.nCountDown));
        // Whoever shuts it gives up as well.
        Assert.Equal(notice.LCallBack, notice.XXCallBack);
        (notice.isOneButton ? notice.MCallBack : notice.LCallBack)!();
        Play(0.1f);
        Assert.Equal(1, left);
        Assert.False(Shell.mIsSessionClosed);
    }

    /// <summary>Result, type and floor of a dungeon, and the panel that shows how it went. Only stages have stars.</summary>
    [Theory]
    [InlineData(1, 355, 1, "jingjiwinpanel")]
    [InlineData(0, 355, 1, "jingjifailpanel")]
    [InlineData(1, 351, 1, "awakerewardpanel")]
    [InlineData(0, 999, 1, "fubenfail")]
    [InlineData(1, 999, 1, "activitywinorfailpanel")]
    [InlineData(1, 353, 1001, "activitywinorfailpanel", 2)]
    public void ADungeonEndsWithItsPanel(int pass, int type, int floor, string panel, int? stars = null)
    {
        Tell(36, 1, new DisPlay
        {
            mPass = pass, nCopyTypeID = type, nCopyID = floor, mCountDown = 30, nParam1 = 2, strDesp = "A fine fight", mAwards = { 1001, 5 },
        });
        Play(0.1f);
        var (name, param) = Assert.Single(Opened.All);
        Assert.Equal(panel, name);
        Assert.Equal((pass > 0, 30), (BusParam.Get<bool>(param, "nWin"), BusParam.Get<int>(param, "time")));
        Assert.Equal([1001, 5], BusParam.Get<List<int>>(param, "rewards"));
        Assert.Equal(stars, BusParam.Get<int?>(param, "star"));
    }

    [Fact]
    public void NewsOfTheAuctionHouseChangeOnlyWhatTheyName()
    {
        var session = Global.mInterClient = new Node("Session").Add<InterClient>();
        Tell(86, 1, new SCMsg_Goods_Ntfy { goods = { new SCMsg_Good { dConsignmentItemID = 7, iItemTypeID = 1001, iBuyoutPrice = 90, iCurrentPrice = 10 } } });
        Tell(86, 3, new SCMsg_Good { dConsignmentItemID = 7, iCurrentPrice = 25 });
        var good = session.mAuctionItemDataDic[7];
        Assert.Equal((1001, 90, 25), (good.iItemTypeID, good.iBuyoutPrice, good.iCurrentPrice));
        for (var i = 0; i < 60; i++) Tell(86, 20, new SCMsg_Events_Ntfy { iEventType = 1, Events = { new SCMsg_Event { iParam1 = i } } });
        Assert.Equal(Enumerable.Range(10, 50), session.mAuctionSaleRecordList.Select(sale => sale.iParam1));
    }

    [Fact]
    public void UnreadLettersAreCountedOnce()
    {
        List<object?> counts = [];
        MsgDispatch.AddListener(LocalMsgType.UPDATE_EMAIL_NUM, counts.Add);
        static Dictionary<string, object> Letter(int index, int state) => new() { ["index"] = index, ["istate"] = state };
        Shell.Process_INTER_NOTIFY_MAIL(new[] { Letter(3, 0), Letter(4, 1) });
        Shell.cResMailTitle(Letter(3, 1));
        Shell.Process_INTER_NOTIFY_NEW_EMAIL(Letter(3, 0));
        Shell.Process_INTER_NOTIFY_NEW_EMAIL(Letter(3, 0));
        Shell.OnEmailChangePack(new Dictionary<int, int> { [3] = 1, [5] = 0, [6] = 0 });
        // Letters may be deleted unread.
        Shell.OnEmailsDeleted(new Dictionary<string, object> { ["index"] = new[] { 5 } });
        Assert.Equal([1, 0, 1, 1, 2, 1], counts);
    }

    [Fact]
    public void WarNewsStayWithTheirCharacter()
    {
        var session = Global.mInterClient = new Node("Session").Add<InterClient>();
        session.mMaxWarEmailNum = 5;
        foreach (var (name, news) in new[] { ("Su", "one"), ("Mei", "two"), ("Su", "three") })
        {
            session.mMainCharacter.mName = name;
            Shell.cNotifyCharacterLoad(null);
            Shell.KeepLocalEmail(news);
        }
        Assert.Equal(["0#one", "0#three"], UIMsgReceive.mLocalEmail);
    }

    [Fact]
    public void AMountThatCameBeforeItsRiderWasKnownIsHis()
    {
        var session = Global.mInterClient = new Node("Session").Add<InterClient>();
        var mounts = ModelManager.Instance.Get<DataLibrary.MountBasePanelViewData>();
        mounts.UpdateMountData(new Mount.S_C_MountData { nTargetUIID = 7 });
        Assert.Null(mounts.mountInfo);
        session.mMainCharacter.mID = 7;
        Shell.cNotifyCharacterLoad(null);
        Assert.NotNull(mounts.mountInfo);
    }

    [Fact]
    public void OfPanelsThatArePushedUnderACoverOnlyTheLastOpensAfterIt()
    {
        Play(1);
        Opened.All.Clear();
        MsgDispatch.SendMsg(LocalMsgType.OPENMAPLOADING, 0, true);
        Shell.OpenLastPanel(992, "first");
        Shell.OpenLastPanel(992, "second");
        Play(29);
        Assert.Empty(Opened.All);
        // The cover goes by itself when its map never comes.
        Play(2);
        Assert.Equal("second", Assert.Single(Opened.All).Param);
    }

    [Fact]
    public void ATipThatIsStillLoadingGivesWayToTheNextOne()
    {
        var (load, loads) = (PanelTemplates.Load, new List<Action>());
        PanelTemplates.Load = (name, done) => loads.Add(() => load(name, done));
        foreach (var text in new[] { "old", "new" }) MsgDispatch.SendMsg(LocalMsgType.ADDEQUIPTIPS, text, true);
        loads.ForEach(arrive => arrive());
        Assert.Equal("new", Assert.Single(Opened.All).Param);
    }

    [Fact]
    public void ABuildUnderReviewShowsItsOwnThingsBeforeAnybodyHasEntered()
    {
        var (usual, other, row) = (new Node("usual"), new Node("other"), JsonDB.Get_client_configDB(1)!);
        var thing = new Node("thing").Add<BuffSongShen>();
        (thing.objNormalList, thing.objSongShenList) = ([usual], [other]);
        row._is_songshen = 1;
        Play(0.1f);
        row._is_songshen = 0;
        Assert.Equal((false, true), (usual.Active, other.Active));
    }

    [Fact]
    public void ServicesOfACharacterAreMadeAnewForTheNext()
    {
        Assert.Null(Shell.allManagers["StorylineManager"]);
        Shell.InitManagersProxy(0);
        var first = Shell.allManagers["StorylineManager"];
        Assert.IsType<StorylineManager>(first);
        Shell.InitManagersProxy(1);
        Assert.Same(first, Shell.allManagers["StorylineManager"]);
        Shell.InitManagersProxy(0);
        Assert.NotSame(first, Shell.allManagers["StorylineManager"]);
        Assert.IsType<StorylineProxy>(Shell.allProxys["StorylineProxy"]);
    }

    private static string Decoded(byte[] form)
    {
        var data = Encoding.UTF8.GetString(form).Split('&').Single(field => field.StartsWith("data="))["data=".Length..];
        return Encoding.UTF8.GetString(Convert.FromBase64String(Uri.UnescapeDataString(Uri.UnescapeDataString(data))));
    }

    private static void Tell<T>(int window, int talk, T record) where T : ProtoRecord, new() =>
        MsgDispatch.SendMsg(219, new TunnelMessage(window, talk, Global.ProtoSerialize(record).ToArray()), true);

    private void Play(float seconds)
    {
        for (var time = 0f; time < seconds; time += AloneWorld.FrameTime) world.Step();
    }

    /// <summary>A panel that only tells how it was opened.</summary>
    private sealed class Opened : CustomBehavior
    {
        public static readonly List<(string Panel, object? Param)> All = [];

        public override void Init(object? param) => All.Add((Node.Name, param));
    }
}
