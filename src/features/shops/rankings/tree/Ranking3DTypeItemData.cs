using LogicLibrary;

namespace Lantern;

/// <summary>One chart in the menu of either ranking panel.</summary>
public sealed partial class Ranking3DTypeItemData : Component
{
    public const string Clicked = "Ranking3DTypeItemData_ClickTypeItem";

    public string subRankSelectSprName = "btn_xyq_xz", subRankUnSelectSprName = "btn_xyq_wxz";
    public Colour subRankSelectLabelColor, subRankUnSelectLabelColor;
    public RankingType selfTypeingType = RankingType.PersonRank;
    public int mID;

    /// <summary>The first group that lists the chart.</summary>
    public int FatherID;

    public chart_infoDB? mDB { get; private set; }

    public static Ranking3DPanelLogic GetPanelLogic() => ModelManager.Instance.Get<Ranking3DPanelLogic>();

    public void InitDefault(int id, string name, RankingType rankType)
    {
        (mID, selfTypeingType, mDB, label_name_lbl.Text) = (id, rankType, JsonDB.Get_chart_infoDB(id), name);
        GetFatherID(id);
        SetViewState(false);
    }

    public void GetFatherID(int _id)
    {
        if (ChartGroup.Holding(_id) is > 0 and var group) FatherID = group;
    }

    public void ClickTypeItem()
    {
        MsgDispatch.SendMsg(Clicked, this, true);
        GetPanelLogic().GetCurClickRankType = selfTypeingType;
        LoggerHelper.Debug("id------------>" + mID);
    }

    public void SetViewState(bool selectState)
    {
        sprite_icon_spr.SpriteName = selectState ? subRankSelectSprName : subRankUnSelectSprName;
        label_name_lbl.EffectColour = selectState ? subRankSelectLabelColor : subRankUnSelectLabelColor;
    }
}
