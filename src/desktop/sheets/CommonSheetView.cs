/*
 * Shows one small panel picked by Kind, with made-up content, and takes it away when the sheet is
 * destroyed. Init waits a tenth of a second, then Show opens the panel and answers an action that
 * undoes exactly that opening; the action is kept in end and run by OnDestroy. The ways of opening
 * differ, by panel name, by message or by direct call, so each helper pairs its own opening with
 * its own closing. A new kind needs both halves.
 */
using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>The common small panels over the world, each with something to show.</summary>
public sealed class CommonSheetView : CustomBehavior
{
    public string Kind = "";

    /// <summary>
    /// Null until the delayed Show has returned, so a sheet destroyed sooner closes nothing.
    /// </summary>
    private Action? end;

    /// <summary>
    /// The first row in the table's own order; an empty table throws here. "skill-max" counts the
    /// rows that share this row's skill id and passes the count as the level, so five such rows ask
    /// for level 5.
    /// </summary>
    private static skilldefDB FirstSkill => JsonDB.skilldefDBDict.Values.First();

    // After this sheet has its place on the stack.
    public override void Init(object? param) => After(0.1f, () => end = Show());

    protected override void OnDestroy() => end?.Invoke();

    /// <summary>Answers what takes it away again.</summary>
    private Action Show() => Kind switch
    {
        "levelup" => Open("commonleveluppanel", Map(
            ("curLevel", 11),
            ("nextLevel", 12),
            ("attrDic", new Dictionary<int, long> { [1] = 12400, [2] = 820, [3] = 1240, [8] = 320 }),
            ("nextDic", new Dictionary<int, long> { [1] = 13100, [2] = 860, [3] = 1310, [8] = 345 }))),
        "skill" => Skill(1),
        "skill-max" => Skill(JsonDB.skilldefDBDict.Values.Count(row => row._skill_id == FirstSkill._skill_id)),
        "text" => Open("unioneditnotice", new LogicLibrary.InputNoticeLogic.InitParam
        {
            type = 2,
            maxNum = 140,
            defaultText = "We meet at the old bridge at dusk. Bring a lantern, and leave your quarrels at home.",
        }),
        "number" => Open("numkeyboard", Map(("default", 12), ("max", 200))),
        "bonfire" => Open("toastpanel", Map(("windowid", 3), ("srcid", 7), ("msg", "120_300_4500?400_0"))),
        "gain" => Gain(hunt: false),
        "hunt" => Gain(hunt: true),
        "notice" => Notices(),
        "alert" => Alert(),
        "confirm" => Question(),
        "countdown" => Top(("key", 1), ("second", 125)),
        "start" => Top(("key", 3), ("second", 4)),
        "floor" => Top(("key", 0), ("floor", 7)),
        _ => Boss(),
    };

    /// <summary>
    /// A key given twice throws, as ToDictionary takes no duplicates.
    /// </summary>
    private static Dictionary<string, object> Map(params (string Key, object Value)[] entries) => entries.ToDictionary();

    private static Action Open(string panel, object param)
    {
        UIManager.OpenPanel(panel, param);
        return () => UIManager.GetInstance().Close(panel);
    }

    private static Action Skill(int level) => Open("pubskilltippanel", new SkillTipParam
    {
        skillType = InterSkill.ESkillType.Active,
        skillID = FirstSkill._skill_id,
        skillLevel = level,
        titleText = "Skill",
        condition1Text = "Needs level 20",
        condition2Text = "Needs 3 points",
    });

    private static Action Gain(bool hunt)
    {
        var gain = new DisItem.DisplayPanel();
        foreach (var (item, count) in new[] { (20051, 1), (1502, 1), (1304, 3), (1217, 12), (1402, 2), (1132, 5), (19011, 25000) })
        {
            gain.listRealGet.Add(new DisItem.ItemInfo { nItemId = item, nCount = count });
        }
        // Both lists get the same entries, so all that is listed also counts as really received.
        gain.listAllItem.AddRange(gain.listRealGet);
        var display = UIMsgReceive.instance!.longstandingWindow!.GetBelow<GetItemEffect>()!;
        // The hunt sets the flag and the content on the display itself; the plain gain goes
        // through ShowAward instead.
        if (hunt) (display.isXunBao, display.info) = (true, gain);
        else display.ShowAward(gain);
        return () => display.OrNull()?.Close(null);
    }

    private static Action Notices()
    {
        Notice(0, "The gates of <font color='#FFD95E'>Willow Ford</font> open at dusk. [url=event:local_panel_1]");
        Notice(1, "<font color='#8FDC9A'>Lin Qingshan</font> has forged a blade that sings.");
        // No panel is held here: both notices went out as messages, and one closing message ends
        // them.
        return () => MsgDispatch.SendMsg(LocalMsgType.CLOSEACTIVITYTIPS, null, true);

        static void Notice(int flag, string text) =>
            MsgDispatch.SendMsg(LocalMsgType.ADDACTIVITYTIPS, Map(("msg", text), ("flag", flag)), true);
    }

    private static Action Alert()
    {
        Global.Alert("Your bag is full.");
        return () => UIManager.GetInstance().Close(TaskTips.PanelName);
    }

    private static Action Question()
    {
        const string Text = "The ferry#Old Ma leaves for <font color='#FFD95E'>Reed Marsh</font>[-].<br>Do you come along?#Board#Stay##";
        ConfirmWindow.Instance!.Process_NOTIFY_HIGH_FOCUS(Map(("window", 10000), ("txt", Text)));
        // Hides the content of the shared window rather than closing a panel by name, and looks
        // the window up again at that moment.
        return () => ConfirmWindow.Instance.OrNull()?.mContent.QXHide();
    }

    private static Action Top(params (string, object)[] tip)
    {
        // The top of the little map is brought out before the tip is sent; without a map this step
        // is skipped.
        LittleMapData.Instance.OrNull()?.GetLogic<LogicLibrary.LittleMapLogic>()?.ShowTop();
        MsgDispatch.SendMsg(LocalMsgType.TOPTIPS_SHOW, Map(tip), true);
        return () => Ui.Root.GetBelow<TopTips>().OrNull()?.CloseUI(null);
    }

    private static Action Boss()
    {
        // Also the answer to an unknown or empty Kind. The returned action is bound to the manager
        // fetched on the next line, not looked up again at closing.
        CountDownManager.Instance().PlayCountDownAni(null, 5);
        return CountDownManager.Instance().CloseCountDownAni;
    }
}
