using LogicLibrary;

namespace Lantern;

/// <summary>A group of charts in the ranking with figures.</summary>
public sealed partial class RankItem : ChartGroup
{
    public const string Moved = "RankItemGridIsReposition";

    public string rankSelectSprName = "btn_bkdi4", rankUnSelectSprName = "btn_bkdi5";

    public void SetData(int rankID)
    {
        foreach (var piece in Bind(rankID))
        {
            if (piece is { } id) subRankIdList.Add(id);
            else LoggerHelper.Error($"排行榜配置（ranking_base）表key：{rankId}的ranke_pages字段请填写整数的榜单id！");
        }
        rankItemName_label.Text = config?._name ?? "";
    }

    public void SetClick(int subRankID)
    {
        Global.OpenCloseSound();
        isSelect = !isSelect;
        HandleBtnStateChange(subRankID);
    }

    public void OnBtnClick()
    {
        SetClick(0);
        LoggerHelper.Debug($"isSelect{isSelect}      spr   {rankItemBG_spr.SpriteName}");
    }

    public void HandleBtnStateChange(int subID)
    {
        if (subRankIdList.Count == 0) return;
        rankItemArrow_spr.Flip = isSelect ? Flip.Vertical : Flip.None;
        if (isSelect)
        {
            Unfold(subID, RankingType.PersonRank);
            return;
        }
        subRankItem_grid.Node.SetActive(false);
        MsgDispatch.SendMsg(Moved, null, true);
    }

    public void OnChangeBtnSelectState(bool select)
    {
        isSelect = select;
        rankItemBG_spr.SpriteName = select ? rankSelectSprName : rankUnSelectSprName;
        rankItemName_label.Colour = select ? rankSelectLabelColor : rankUnSelectLabelColor;
        rankItemArrow_spr.Flip = select ? Flip.Vertical : Flip.None;
        subRankItem_grid.Node.SetActive(select);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        OnChangeBtnSelectState(false);
        subRankItem_grid.Repositioned = () => MsgDispatch.SendMsg(Moved, null, true);
    }
}
