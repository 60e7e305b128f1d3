using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>The common small panels, each with something to show.</summary>
public sealed class CommonSheetView : CustomBehavior
{
    /// <summary>Panels that are opened by name.</summary>
    private static readonly Dictionary<string, (string Panel, object? Param)> Panels = new()
    {
        ["levelup"] = ("commonleveluppanel", new Dictionary<string, object>
        {
            ["curLevel"] = 11,
            ["nextLevel"] = 12,
            ["attrDic"] = new Dictionary<int, long> { [1] = 12400, [2] = 820, [3] = 1240, [5] = 320 },
            ["nextDic"] = new Dictionary<int, long> { [1] = 13100, [2] = 860, [3] = 1310, [5] = 345 },
        }),
        ["skill"] = ("pubskilltippanel", new SkillTipParam
        {
            skillType = InterSkill.ESkillType.Active,
            skillID = JsonDB.skilldefDBDict.Values.First()._skill_id,
            skillLevel = 1,
            titleText = "Skill",
            condition1Text = "Needs level 20",
            condition2Text = "Needs 3 points",
        }),
        ["text"] = ("unioneditnotice", new LogicLibrary.InputNoticeLogic.InitParam { type = 2, defaultText = "We meet at the old bridge at dusk." }),
        ["number"] = ("numkeyboard", null),
        ["bonfire"] = ("toastpanel", new Dictionary<string, object> { ["windowid"] = 3, ["srcid"] = 7, ["msg"] = "120_300_4500?400_0" }),
    };

    [Copied] public string Kind = "";

    public override void Init(object? param)
    {
        if (Panels.TryGetValue(Kind, out var panel)) After(0.1f, () => UIManager.OpenPanel(panel.Panel, panel.Param));
        else if (Kind == "gain") After(0.1f, () => MsgDispatch.SendMsg(GetItemEffect.Show, Gain(7), true));
        else if (Kind == "notice") Notices();
        else if (Kind == "boss") CountDownManager.Instance().PlayCountDownAni(null, 5);
    }

    protected override void OnDestroy()
    {
        if (Panels.TryGetValue(Kind, out var panel)) UIManager.GetInstance().Close(panel.Panel);
        MsgDispatch.SendMsg(LocalMsgType.CLOSEACTIVITYTIPS, null, true);
        if (Kind == "boss") CountDownManager.Instance().CloseCountDownAni();
        if (Kind == "gain") UIMsgReceive.instance.OrNull()?.longstandingWindow.OrNull()?.GetBelow<GetItemEffect>().OrNull()?.Close(null);
    }

    private static DisItem.DisplayPanel Gain(int count)
    {
        var gain = new DisItem.DisplayPanel();
        foreach (var row in JsonDB.itemdefDBDict.Values.Where((_, i) => i % 9 == 0).Take(count))
        {
            gain.listRealGet.Add(new DisItem.ItemInfo { nItemId = row._item_id, nCount = row._quality * 3 + 1 });
        }
        return gain;
    }

    private static void Notices()
    {
        foreach (var (flag, text) in new[]
        {
            (0, "The gates of <font color='#FFD95E'>Willow Ford</font> open at dusk. [url=event:local_panel_1]"),
            (1, "<font color='#8FDC9A'>Lin Qingshan</font> has forged a blade that sings."),
        })
        {
            MsgDispatch.SendMsg(LocalMsgType.ADDACTIVITYTIPS, new Dictionary<string, object> { ["msg"] = text, ["flag"] = flag }, true);
        }
    }
}
