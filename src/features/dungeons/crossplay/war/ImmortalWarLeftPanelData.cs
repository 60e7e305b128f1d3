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
    public static int CheckFreshType(int key) => key switch
    {
        >= FirstItem and <= LastItem => 1,
        >= FirstScore and <= LastScore => 2,
        _ => 0,
    };

    public void InitLeftItem()
    {
        for (var key = FirstItem; key <= LastItem; key++)
        {
            if (immortalWarLeftItemDic.ContainsKey(key)) continue;
            if (Global.AddWidget<ImmortalWarLeftItemData>(itemGrid_grid.Node, immortalWarLeftItem_pref) is not { } item) continue;
            item.id = key;
            item.Node.SetActive(true);
            immortalWarLeftItemDic[key] = item;
        }
        itemGrid_grid.Reposition();
        for (var place = 1; place <= LastScore - FirstScore + 1; place++)
        {
            if (place > immortalWarScoreList.Count)
            {
                if (Global.AddWidget<ImmortalScoreItemData>(itemtrans_grid.Node, immortalScoreItem_pref) is not { } made) return;
                immortalWarScoreList.Add(made);
            }
            immortalWarScoreList[place - 1].InitBase(place);
        }
    }

    public void Init(VecLeftTipsInfo info)
    {
        mInfo = info;
        foreach (var entry in info.VecInfo)
        {
            switch (CheckFreshType(entry.nKey))
            {
                case 1: immortalWarLeftItemDic.GetValueOrDefault(entry.nKey).OrNull()?.Init(entry); break;
                case 2: immortalWarScoreList.ElementAtOrDefault(entry.nKey - FirstScore).OrNull()?.Init(entry); break;
            }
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

    /// <summary>Without a text the request that sets an announcement asks for the ranking.</summary>
    public void RankClick()
    {
        My.Session.LuaMsg("crossfightwar", 200, "");
        score_go.SetActive(true);
    }

    public void AwardpreviewClick() => UIManager.OpenPanel("immortalwarawardpreviewpanel");

    public void CloseClick() => score_go.SetActive(false);

    public void PlaySound() => Global.OpenCloseSound();
}
