using System.Numerics;
using FuBenDisplayInfo;
using Lantern;

namespace LogicLibrary;

// The common rows of goals and rewards, the help text, and the card behind all of it.
public sealed partial class FBTipCtrlLogic
{
    /// <summary>The card ends above the joystick.</summary>
    public int leftHelpBgHeight = 212;

    public readonly List<ExperienceInLeftDisplayItemData> leftItemList = [];

    private int bgHeight;

    public void SetCommonLeftItem(List<ShowInfo> infoList)
    {
        if (infoList.Count == 0) return;
        FBTipCtrl.TopObj.SetActive(true);
        ShowOnly(FBTipCtrl.leftCommon_go);
        SetBG();
        (rankInfo, TipInfo) = (null, null);
        InitLeftItem(infoList);
    }

    public void InitLeftItem(List<ShowInfo> infoList)
    {
        var isNew = leftItemList.Count == 0;
        foreach (var (i, info) in infoList.OrderBy(info => info.nType).Index())
        {
            if (i == leftItemList.Count) leftItemList.Add(NewRow(FBTipCtrl.leftCommonTable.Node));
            leftItemList[i].Node.SetActive(true);
            leftItemList[i].InitItem(info);
        }
        foreach (var surplus in leftItemList.Skip(infoList.Count)) surplus.Node.SetActive(false);
        FBTipCtrl.leftCommonTable.Reposition();
        if (isNew) FBTipCtrl.leftCommon_go.Get<ScrollView>()!.ResetPosition();
    }

    public void ClearLeftItem()
    {
        foreach (var row in leftItemList) row.Node.DestroyNow();
        leftItemList.Clear();
    }

    public void SetHelpMsg(int helpId, bool needResetBg)
    {
        var help = JsonDB.Get_HelpDB(helpId);
        FBTipCtrl.HelpLabel.Text = help?._content.Replace('#', '\n') ?? "";
        if (help is null || !needResetBg) return;
        ReSetRightDrag();
        ResetHelpDefaultBg();
    }

    public void ReSetRightDrag() => FBTipCtrl.RightDrag.ResetPosition();

    public void SetBG() => SetBG_1(leftHelpBgHeight);

    public void SetBG_1(int height)
    {
        bgHeight = height;
        FBTipCtrl.BG.Node.SetActive(true);
        FitCard();
    }

    // For scripts.

    public void ResetHelpDefaultBg() { }

    public void SetRightDrag(Vector4 vec) { }

    /// <summary>One long tab in place of two.</summary>
    public void SetLongBg()
    {
        FBTipCtrl.buttonSpr2.Node.SetActive(false);
        FBTipCtrl.Button2Font.Text = "";
        FBTipCtrl.buttonSpr1.Width = 2 * FBTipCtrl.buttonSpr2.Width;
        FBTipCtrl.buttonSpr1.Node.QXSetX(0);
    }

    /// <summary>How high the contents are; for the card behind them, no more than fits on it.</summary>
    public int GetHeight(bool isBG)
    {
        const int Block = 122, Group = 56, Rim = 10, ManyGroups = 3, MostBosses = 9, MostHeight = 165;
        if (rankInfo?.mRewardInfo.Count is >= ManyGroups and int groups) return groups * Group + Rim;
        if (rankInfo is not null || TipInfo is not null) return Block;
        var sum = 0;
        foreach (var (i, label) in AllLabels.Values.Where(label => label.Node.ActiveSelf && label.Text.Length > 0).Index())
        {
            sum += label.Height;
            if (isBG && (LeftText == bossStr ? i + 1 == MostBosses : sum >= MostHeight)) break;
        }
        return sum;
    }

    private ExperienceInLeftDisplayItemData NewRow(Node list) =>
        Global.AddWidget<ExperienceInLeftDisplayItemData>(list, FBTipCtrl.experienceInLeftDisplayItem_pref)!;
}
