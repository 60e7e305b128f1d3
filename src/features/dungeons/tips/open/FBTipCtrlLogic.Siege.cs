using System.Collections;
using System.Text.RegularExpressions;
using FuBenDisplayInfo;
using Lantern;

namespace LogicLibrary;

// The tips of a siege of monsters (GWGC): rows that the server adds, changes and removes one by one.
public sealed partial class FBTipCtrlLogic
{
    private const int SiegeHelp = 131;
    private const int TipGoes = 0, TipComes = 1, TipChanges = 2;

    private static readonly Regex TipSeconds = new(@"\$(\d+)\$");

    public readonly List<sLeftTipsInfo> GWGCList = [];
    public readonly Dictionary<int, Node> GWGCDic = [];
    public readonly Dictionary<int, Routine> CoroutineDic = [];

    public VecLeftTipsInfo? TipInfo
    {
        get;
        set
        {
            if ((field = value) is null) return;
            (StringDesp, rankInfo) = ("", null);
            GuaiWuGongCheng();
        }
    }

    public void GuaiWuGongCheng()
    {
        if (TipInfo is not { } changes) return;
        Drive();
        LeftText = immortalWorldContending;
        SetHelpMsg(SiegeHelp, true);
        ShowOnly(FBTipCtrl.newPanel_go);
        FBTipCtrl.TopObj.SetActive(false);
        FreshGWGC(changes.VecInfo.FindAll(tip => tip.nFlag is TipGoes or TipComes or TipChanges));
    }

    public string sec2string(int time) =>
        time < 0 ? Global.GetTip("FBT_C_L_10681") : Global.GetTip("FBT_C_L_10682", $"{time / 60:00}", $"{time % 60:00}");

    public void GWGCLabel_Click(object? param)
    {
        if (param is not Node row) return;
        row.Find("ZhiYinObj").QXHide();
        if (TipOf(row) is null || Global.GetURLEvent(row.Find("Content")!.Get<Label>()!.Text) is not { Length: > 0 } link) return;
        DisplayMap.mIsDoTask = true;
        Follow(link);
    }

    public void GWGCButton_Click(object? param)
    {
        if (param is not Node row || TipOf(row) is not { } tip || JsonDB.Get_fbleftdisplyDB(tip.nKey) is not { } text) return;
        if (text._tips > 0) MsgDispatch.SendMsg("PubHelp_ShowHelp", text._tips, true);
        else if (text._button.Length > 0) SystemOpenUtil.OpenPanel(text._button.Split(';')[0].QXToInt());
    }

    private static string Filled(string text, sLeftTipsInfo tip)
    {
        (bool Given, string Text)[] values =
        [
            (tip.strParam0Specified, tip.strParam0), (tip.strParam1Specified, tip.strParam1), (tip.strParam2Specified, tip.strParam2),
            (tip.strParam3Specified, tip.strParam3), (tip.strParam4Specified, tip.strParam4), (tip.strParam5Specified, tip.strParam5),
        ];
        foreach (var (i, value) in values.Index().Where(value => value.Item.Given)) text = text.Replace($"##param_{i}##", value.Text);
        return text;
    }

    private sLeftTipsInfo? TipOf(Node row) => GWGCList.Find(tip => tip.nKey.ToString() == row.Name);

    private void FreshGWGC(List<sLeftTipsInfo> changes)
    {
        foreach (var tip in changes)
        {
            var wasThere = tip.nFlag != TipComes && GWGCList.RemoveAll(shown => shown.nKey == tip.nKey) > 0;
            if (tip.nFlag == TipComes || tip.nFlag == TipChanges && wasThere) GWGCList.Add(tip);
        }
        GWGCList.Sort((left, right) => left.nKey - right.nKey);
        foreach (var row in GWGCDic.Values) row.SetActive(TipOf(row) is not null);
        foreach (var tip in GWGCList) ShowTip(tip, changes.Exists(change => change.nKey == tip.nKey));
        FBTipCtrl.offSet.Reposition();
        FBTipCtrl.ItemPanel.ResetPosition();
    }

    private void ShowTip(sLeftTipsInfo tip, bool changed)
    {
        if (JsonDB.Get_fbleftdisplyDB(tip.nKey) is not { } text) return;
        if (!GWGCDic.TryGetValue(tip.nKey, out var row)) GWGCDic[tip.nKey] = row = FBTipCtrl.DespObj.Copy(FBTipCtrl.offSet.Node);
        row.Name = tip.nKey.ToString();
        row.SetActive(true);
        row.SiblingIndex = FBTipCtrl.offSet.Node.ChildCount - 1;
        row.Find("Button")!.SetActive(text._tips > 0);
        row.Find("GxsdBtn")!.SetActive(text._tips < 1 && text._button.Length > 0);
        row.Find("ZhiYinObj")!.SetActive(tip.bFinger);
        if (!changed) return;
        CoroutineDic.GetValueOrDefault(tip.nKey)?.Stop();
        CoroutineDic[tip.nKey] = FBTipCtrl.StartRoutine(ShowText(row.Find("Content")!.Get<Label>()!, Filled(text._shortdesp, tip)));
    }

    /// <summary>Seconds between two "$" count down.</summary>
    private IEnumerator ShowText(Label label, string text)
    {
        label.Text = text;
        if (TipSeconds.Match(text) is not { Success: true } found) yield break;
        for (var time = found.Groups[1].Value.QXToInt(); time >= -1; time--)
        {
            label.Text = text.Replace(found.Value, sec2string(time));
            yield return DelayWaitCache.Delay_1;
        }
    }
}
