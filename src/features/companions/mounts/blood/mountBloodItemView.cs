using DataLibrary;
using Mount;

namespace Lantern;

/// <summary>A bloodline in its list: how pure it is, and how far to the next step.</summary>
public sealed partial class mountBloodItemView : Component
{
    private const int Plenty = 10;

    private static readonly string[] Bars = ["hui", "lv", "lan", "zi", "huang", "hong"];

    /// <summary>What raises it.</summary>
    public readonly List<UtilItemParam> upItemList = [];
    public UtilItemParam? breakItem;

    /// <summary>The best of them that the player has.</summary>
    public int upIdex;
    public bool isUpRp, isBreakRp, isShowRp;
    public string barStr = "";
    public MountBloodlineCfgDB? DB;

    private BloodlineNode node = new();

    public BloodlineNode Line
    {
        get => node;
        set
        {
            node = value;
            SetDB();
        }
    }

    public void SetInfo(BloodlineNode line) => Line = line;

    public void SetDB()
    {
        barStr = "img_zqxtjdt_" + Bars[node.nQuality is >= 0 and < 5 ? node.nQuality : 5];
        DB = MountValues.RowOf(node);
        if (DB is null) LoggerHelper.Info($"Get_MountBloodlineCfgDB 不存在Key: {node.nAttrType}{node.nQuality}");
        bar_spr.SpriteName = barStr;
        name_lbl.Text = DB?._name ?? "";
        quality_lbl.Text = MountValues.QualityOf(node.nQuality);
        var complete = DB is { _next_id: 0 };
        level_lbl.Text = DB is null ? "" : complete ? Global.GetTip("TIP_GODSKILL_MAXLEVEL") : $"{node.nExp}/{DB._exp}";
        bar_spr.FillAmount = complete ? 1 : DB is { _exp: > 0 } ? Math.Clamp((float)node.nExp / DB._exp, 0, 1) : 0;
        rp_go.SetActive(CheckRedPoint());
    }

    /// <summary>Counts its materials anew; true when there is something to do.</summary>
    public bool CheckRedPoint()
    {
        if (DB is not { _next_id: > 0 } row) return isShowRp = isUpRp = isBreakRp = false;
        upItemList.Clear();
        (isUpRp, upIdex) = (false, 0);
        var best = (Quality: 0, Held: 0);
        foreach (var (i, (item, _)) in CellPair.AllOf(row._upConsume).Index())
        {
            upItemList.Add(new() { mTypeID = item, mZipNum = 1, mAlwaysShowNum = true, ShowNumInBag = true, freshNum = true });
            var held = InterItemDef.GetItemNumInBag(item);
            isUpRp |= held >= Plenty;
            if (held == 0 || JsonDB.Get_itemdefDB(item) is not { } thing) continue;
            if ((thing._quality, held).CompareTo(best) > 0) (best, upIdex) = ((thing._quality, held), i);
        }
        if (CellPair.WholeOf(row._breakCosume) is [var needed, ..])
        {
            breakItem = new() { mTypeID = needed.Id, mZipNum = needed.Amount, ShowNumInBag = true, freshNum = true };
            isBreakRp = InterItemDef.GetItemNum(breakItem.mTypeID) >= breakItem.mZipNum && node.nExp >= row._exp;
        }
        return isShowRp = node.nExp >= row._exp ? isBreakRp : isUpRp;
    }

    public void BgClick() => MsgDispatch.SendMsg(MountBasePanelViewData.MountBlood_SelectItem, this);

    public void SetChosen(bool chosen) => chosen_go.SetActive(chosen);
}
