using FuBenDisplayInfo;

namespace Lantern;

/// <summary>The four flags, who holds them and who is taking them; the points of the camps, and the best fighters.</summary>
public sealed partial class ImmortalWarLeftPanelData : Component, IImmortalWarLeftPanel
{
    private const int FirstItem = 5, LastItem = 8, FirstScore = 9, LastScore = 11;

    public readonly Dictionary<int, ImmortalWarLeftItemData> immortalWarLeftItemDic = [];
    public readonly List<ImmortalScoreItemData> immortalWarScoreList = [];
    public VecLeftTipsInfo? mInfo;

    /// <summary>1 for a flag, 2 for the points of a camp, 0 for anything else.</summary>
    public static int CheckFreshType(int key) => key switch { >= FirstItem and <= LastItem => 1, >= FirstScore and <= LastScore => 2, _ => 0 };

    public void InitLeftItem()
    {
        for (var key = FirstItem; key <= LastItem; key++)
        {
            if (immortalWarLeftItemDic.ContainsKey(key) || Global.AddWidget<ImmortalWarLeftItemData>(itemGrid_grid.Node, immortalWarLeftItem_pref) is not { } item) continue;
            item.id = key;
            item.Node.SetActive(true);
            immortalWarLeftItemDic[key] = item;
        }
        itemGrid_grid.Reposition();
        for (var place = 1; place <= LastScore - FirstScore + 1; place++)
        {
            if (place > immortalWarScoreList.Count && Global.AddWidget<ImmortalScoreItemData>(itemtrans_grid.Node, immortalScoreItem_pref) is { } made) immortalWarScoreList.Add(made);
            immortalWarScoreList[place - 1].InitBase(place);
        }
    }

    public void Init(VecLeftTipsInfo info)
    {
        mInfo = info;
        foreach (var entry in info.VecInfo)
        {
            var kind = CheckFreshType(entry.nKey);
            if (kind == 1 && immortalWarLeftItemDic.TryGetValue(entry.nKey, out var item)) item.Init(entry);
            else if (kind == 2 && entry.nKey - FirstScore < immortalWarScoreList.Count) immortalWarScoreList[entry.nKey - FirstScore].Init(entry);
        }
        itemGrid_grid.Reposition();
        itemtrans_grid.Reposition();
    }

    public void SetScoreText(GuildScoreDisPanel scoreText)
    {
        var (lines, text) = (scoreText.listText, "");
        foreach (var (i, line) in lines.Index())
        {
            if (!string.IsNullOrEmpty(line.strDes)) text += line.strDes + (i < lines.Count - 1 ? "\n" : "");
        }
        downtip_lbl.Text = text;
    }

    public void RankClick()
    {
        My.Session.LuaMsg("crossfightwar", 200, "");
        score_go.SetActive(true);
    }

    public void AwardpreviewClick() => UIManager.OpenPanel("immortalwarawardpreviewpanel");

    public void CloseClick() => score_go.SetActive(false);

    public void PlaySound() => Global.OpenCloseSound();
}
