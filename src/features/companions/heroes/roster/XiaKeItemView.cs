using hero;
using LogicLibrary;

namespace Lantern;

/// <summary>A hero on the roster. A tap asks for his page.</summary>
public sealed partial class XiaKeItemView : PaneScrollItemBase
{
    public const string RefreshDetailStr = "RefreshDetail";

    public CompanionCardView card = null!;
    public int Index;
    public XiaKeData? selfData;

    public HeroCfgDB? SelfHeroCfgDB => selfData is null ? null : JsonDB.Get_HeroCfgDB(selfData.heroId);

    public HeroDataNode? slefHeroDataNode => selfData?.heroDataNode;

    private static XiaKePanelLogic Logic => ModelManager.Instance.Get<XiaKePanelLogic>();

    public override void DataConfig(int index)
    {
        Index = index;
        if (XiaKePanelView.allXiaKeDatas.ElementAtOrDefault(index) is not { } data) return;
        RefreshShowInfo(data, Logic.HasTask(data.heroId, data.heroDataNode));
    }

    public void UpdateItemInfo() => DataConfig(Index);

    public void RefreshShowInfo(XiaKeData data, bool redPointState)
    {
        selfData = data;
        if (SelfHeroCfgDB is { } row) HeroCardView.ShowFigure(card, row);
        if (data.heroDataNode is { } hero)
        {
            card.ShowStars(hero.nStar);
            card.ShowCorner(Global.GetTip("Level_Num", hero.nLevel));
        }
        else
        {
            card.ShowNote(Missing());
            card.ShowCorner("");
        }
        card.Veil(data.heroDataNode is null);
        card.Mark(redPointState);
    }

    public void ClickSelf()
    {
        if (selfData is not null) MsgDispatch.SendMsg(XiaKePanelView.OpenDetail, selfData.heroId);
    }

    protected override void OnCreate()
    {
        card.OnPick(ClickSelf);
        this.Listen<object?>(InterProtocol.cNotifyItemChange, _ => UpdateItemInfo());
        this.Listen<object?>(RefreshDetailStr, wanted =>
        {
            if (slefHeroDataNode is { } hero && wanted?.ToString() == hero.nHeroId.ToString()) ClickSelf();
        });
    }

    /// <summary>How far his soul stones go while there is no card of him.</summary>
    private string Missing()
    {
        if (SelfHeroCfgDB is not { } row || Logic.IsCanActive(row._heroId)) return Global.GetTip("HEROES_READY");
        return Global.GetTip("HEROES_SOULS", InterItemDef.GetItemNum(row._actConsumeSoulStone._key), row._actConsumeSoulStone._value);
    }
}
