using Counterattack;
using InterMsg;
using Lantern.Engine;
using LogicLibrary;

namespace Lantern;

/// <summary>All that comes over the main screen for a moment, as wide and as much of it as there can be.</summary>
public static class PassingNotices
{
    public const string WornBlade = "Your blade is nearly worn out. The smith in Lanternford can mend it.";

    private const string News = "The gates of <font color='#FFD95E'>Willow Ford</font> open at dusk, and whoever is at the ferry by then "
        + "crosses the river for nothing. [url=event:local_panel_1]";

    private const int LongName = 4703;

    public sealed record Notice(string Name, Action Raise, Func<Node?> Place);

    public static IReadOnlyList<Notice> All { get; } =
    [
        new("place", () => Shell.ShowMapCrossTips(), Below<MapCrossNameShowView>),
        new("news", () => Strip(0, News), () => Shell.activityTipsPanelForSystem),
        new("people", () => Strip(1, "<font color='#8FDC9A'>Lin Qingshan</font> has forged a blade that sings."),
            () => Shell.activityTipsPanelForPlayer),
        new("alert", () => Global.Alert("Your bag is full. Sell what you no longer need, or put it into the depot."), Below<TaskTips>),
        new("gains", Gain, () => Shell._ChatMessage!.TipPanel),
        new("power", () => Post(LocalMsgType.PLAY_POWER_UP_ANIMATION, ("oldAllce", 1234567L), ("newAllce", 2345678L)),
            () => Below<PowerAnimation>()!.Get<PowerAnimation>()!.mMyPanel.Node),
        new("attributes", Grow, Below<AttributeChangePanelData>),
        new("countdown", () => Post(LocalMsgType.TOPTIPS_SHOW, ("key", 2), ("second", 125)), Below<TopTips>),
        new("loudspeaker", Shout, () => Shell.GetChatHornItemData()!.Node),
        new("call", Call, Below("barragetipspanel")),
        new("blessings", Bless, Below<BuffWordManagerData>),
        new("streak", () => AtOnce(LocalMsgType.ADD_CONTINUOUS_KILL, null), Below<ContinuousKillPanel>),
        new("attackers", Attack, Below<CounterAttackPanelData>),
        new("road", Walk, Below<AutoActTipView>),
        new("journey", () => AtOnce(LocalMsgType.FLY_PROGRESS_BEGIN, new FlyParam { flyTime = 4 }), Below<FlyProgress>),
        new("skill", Learn, Below("activatetipspanel")),
        new("quest", () => NpcTalkPanelView.Instance!.ShowTaskEffect(false), () => NpcTalkPanelView.Instance!.objFinishTaskEffect),
        new("wear", () => AtOnce(LocalMsgType.ADDEQUIPTIPS, WornBlade), Below("equiptipspanel")),
        new("experience", () => UIManager.OpenPanel("bigexpaddtippanel", 123456789L), Below("bigexpaddtippanel")),
        new("purchase", () => Below<IconsManagerData>()!.Get<IconsManagerData>()!.GetLogic<IconsManagerLogic>()!.NeedShow = true,
            Below<ShouChongTipData>),
        new("offer", () => Global.mInterClient!.NormalChat("/give 220201 1", 0), Below<DressEquipTipData>),
        new("boss", Appear, Below<BossAttertionNoticeTipData>),
        new("monster", () => Tell(36, 9, new FuBenDisplayInfo.TopTipsType { nType = 4, nTime = 4 }), Below<BossComeEffect>),
        new("hint", () => AtOnce(InterProtocol.cNotifyEveryDayWindowid, 10001), Below<InterServerTipData>),
        new("chapter", BeginChapter, Below("chapterbegin")),
        new("expiry", () => Below<LCExpireTipData>()!.Get<LCExpireTipData>()!.idList.Enqueue(LongName), Below<LCExpireTipData>),
        new("rolls", Roll, Below("teampickpanel")),
        new("score", () => Tell(100, 3, new NpcContentSpace.S_C_ScoreBar { nAppear = 1, nScore = 12, nScoreMax = 30 }),
            () => LittleChatPanelData.Instance!.score_go),
    ];

    private static UIMsgReceive Shell => Global.uiMsgReceive!;

    /// <summary>The one that is seen: some are copies of a template that lies beside them.</summary>
    private static Node? Below<T>() where T : Component => Ui.Root.GetBelow<T>(inactive: false).OrNull()?.Node;

    private static Func<Node?> Below(string panel) => () => Scene.Find(panel);

    private static void AtOnce(EventId message, object? value) => MsgDispatch.SendMsg(message, value, true);

    private static void Post(int message, params (string Key, object Value)[] entries) => AtOnce(message, entries.ToDictionary());

    private static void Tell(int window, int talk, ProtoRecord record)
    {
        var bytes = new MemoryStream(ModelSerializer.ToBytes(record));
        Post(InterProtocol.cResCommonLuaMsg, ("windowid", window), ("talkid", talk), ("msg", bytes));
    }

    private static void Strip(int flag, string text) => Post(LocalMsgType.ADDACTIVITYTIPS, ("msg", text), ("flag", flag));

    private static void Grow() => AtOnce(LocalMsgType.SHOW_ATTRIBUTE_CHANGE, new Dictionary<string, int>
    {
        ["wufan"] = 1234, ["fanban"] = 1234, ["mingzhong"] = 123, ["shanbi"] = 123, ["baoju"] = 123,
    });

    private static void Shout()
    {
        const string Text = "Two more for the Sunken Library tonight! Bring rope and lamps";
        AtOnce(SessionEvents.Horn, new HornLine("Su Wanting", 0, Text, 1, 1, 5, 0, 0));
    }

    private static void Call()
    {
        const string Text = "Who comes along to the marsh? We lack a healer and somebody who knows the way.";
        Global.BarrageTip(new BarrageTip((int)NewChatType.GUILD, new ChatLine { name = "Su Wanting", msg = Text }));
    }

    private static void Bless()
    {
        foreach (var buff in JsonDB.buff_ui_effectDBDict.Keys.Take(3))
        {
            AtOnce(LocalMsgType.PLAY_BUFF_WORD, new BuffWordManagerData.PlayParam { buffID = buff, time_ = 4 });
        }
    }

    private static void Learn() => AtOnce(LocalMsgType.ADDACTIVATETIPS, Global.mInterClient!.mMainCharacter.mSkills.Values.Last().mTypeID);

    private static void Appear() => BossAttertionNoticeTipData.Instance!.SetInfo(new BossAttention.Msg_S_C_Boss_Refresh_Notice
    {
        nType = 1, nBossID = JsonDB.mondefDBDict.Keys.First(),
    });

    private static void BeginChapter()
    {
        const string Chapter = "2;New Coins;The Amber Terraces;Whoever paid the bandits strikes his own money.";
        var told = new Dictionary<string, object> { ["chapter"] = Chapter, ["action"] = () => { } };
        UIManager.OpenPanel("chapterbegin", told, UILayerType.Chapter);
    }

    private static void Gain()
    {
        for (var i = 0; i < 9; i++) Post(LocalMsgType.CLIENT_GET_ITEM_CHATMESSAGE, ("typeId", LongName), ("num", 120));
    }

    private static void Roll()
    {
        var offers = new TeamPickUp.sPickInfos();
        for (var key = 1; key <= 4; key++) offers.sItemList.Add(new() { sItemKey = key, sItemID = LongName, sPickTime = 30 });
        UIManager.OpenPanel("teampickpanel", offers);
    }

    private static void Attack()
    {
        var attackers = new S_C_AttackerData { iNum = 3 };
        for (var i = 0; i < attackers.iNum; i++)
        {
            attackers.list.Add(new AttackerDataStu { iId = i, iGender = 1, iJob = 100, sAttackerName = "Dai Dongyang" });
        }
        AtOnce(CounterAttackPanelLogic.Attacker_Data, attackers);
    }

    private static void Walk()
    {
        var view = Ui.Root.GetBelow<AutoActTipView>()!;
        view.Enabled = false;
        view.HideAll();
        foreach (var part in new[] { view.Content, view.objAutoGo, view.shoesFly_go }) part.SetActive(true);
        view.ShowFlyShoesTips(8);
    }
}
