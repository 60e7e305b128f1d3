using DataLibrary;
using Lantern;

namespace LogicLibrary;

// Lines of text: "@" parts them, "#" begins a second column, and a number between two "|" counts down.
public sealed partial class FBTipCtrlLogic
{
    /// <summary>Where a countdown begins again: monsters come in this beat.</summary>
    private const int Beat = 15;

    public readonly Dictionary<int, Label> AllLabels = [];
    public readonly Dictionary<int, string> LabelText = [];
    public ExperienceInLeftDisplayItemData? fubenDownAward;

    /// <summary>Gold picked up in this run through the treasury.</summary>
    public int CoinNum;

    /// <summary>For scripts: stands over that tally.</summary>
    public string BossName = "";

    public string StringDesp
    {
        get;
        set
        {
            field = value;
            ClearLabels();
            if (value.Length == 0) return;
            FBTipCtrl.TopObj.SetActive(true);
            ShowOnly(FBTipCtrl.LabelTran);
            (rankInfo, TipInfo) = (null, null);
            FreshLabels();
            SetBG();
        }
    } = "";

    public void ClearLabels()
    {
        foreach (var label in AllLabels.Values) label.Node.SetActive(false);
        LabelText.Clear();
    }

    public void FreshLabels()
    {
        ClearLabels();
        if (!StringDesp.Contains('@')) return;
        foreach (var (key, text) in StringDesp.Split('@').Index().Where(line => line.Item.Length > 0))
        {
            if (!AllLabels.TryGetValue(key, out var label))
            {
                AllLabels[key] = label = FBTipCtrl.LabelPrefab.Copy(FBTipCtrl.lines_tb.Node).Get<Label>()!;
            }
            label.Node.SetActive(true);
            label.Node.SiblingIndex = FBTipCtrl.lines_tb.Node.ChildCount - 1;
            TextPaiBan(label, LabelText[key] = text);
        }
        SetDownAward();
        LayOutLines();
    }

    /// <summary>Puts a line into its two columns.</summary>
    public void TextPaiBan(Label label, string input)
    {
        var columns = input.Replace("|", "").Split('#');
        label.Text = columns[0];
        label.Node.Find("ChildLabel")!.Get<Label>()!.Text = columns.ElementAtOrDefault(1) ?? "";
    }

    public void SecondTick(object? param)
    {
        if (DisplayMap.mTarget is { Destroyed: false } player
            && !player.IsState(Player3DAnimator.STATE_IDLE_TAG) && !player.IsState(Player3DAnimator.STATE_MOUNT_IDLE_TAG))
        {
            XmlDataParse.mInstance.OrNull()?.SetmSec(0);
        }
        foreach (var (key, label) in AllLabels)
        {
            if (LabelText.GetValueOrDefault(key)?.Split('|') is not [var before, { Length: > 0 } number, var after, ..]) continue;
            var next = number.QXToInt() - 1;
            TextPaiBan(label, LabelText[key] = $"{before}|{(next > 0 ? next : Beat)}|{after}");
        }
    }

    /// <summary>What the dungeon gives stands under the last line.</summary>
    public void SetDownAward()
    {
        var any = InstanceDungeonViewData.InstanceDungeonAward.Count > 0;
        if (any && !fubenDownAward) fubenDownAward = NewRow(FBTipCtrl.lines_tb.Node);
        if (!fubenDownAward) return;
        fubenDownAward.Node.SetActive(any);
        fubenDownAward.Node.SiblingIndex = FBTipCtrl.lines_tb.Node.ChildCount - 1;
        if (any) fubenDownAward.SetFubenDownAward();
    }

    public void Label_Click(object? param)
    {
        if (param is Node line && Global.GetURLEvent(line.Get<Label>()!.Text) is { Length: > 0 } link) Follow(link);
    }

    public void cNotifyGameMoneyChange(object? param)
    {
        if (!FBTipCtrl || MapId != Maps.CountingHouse || BusParam.Get<int?>(param, "gold_change") is not { } gold) return;
        CoinNum += gold;
        StringDesp = Global.GetTip("FBT_C_L_10680", BossName, CoinNum);
    }

    private static void Follow(string link) => XmlDataParse.mInstance.OrNull()?.ParseLinkText(link, "", false, 0, false);

    private void LayOutLines()
    {
        FBTipCtrl.lines_tb.Reposition();
        FBTipCtrl.LabelTran.Get<ScrollView>()!.ResetPosition();
    }
}
