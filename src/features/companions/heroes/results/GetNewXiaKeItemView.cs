namespace Lantern;

/// <summary>A new hero, alone on the stage.</summary>
public sealed class GetNewXiaKeItemView : HeroCardView
{
    public void InitShowInfo(HeroCfgDB? row)
    {
        if (row is not null) Show(row, row._initStar);
    }
}
