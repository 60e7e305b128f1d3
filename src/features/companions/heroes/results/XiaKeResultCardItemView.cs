namespace Lantern;

/// <summary>Somebody who has come. The rarest glow.</summary>
public sealed class XiaKeResultCardItemView : HeroCardView
{
    public void InitInfo(HeroCfgDB? row, int stars)
    {
        Show(row, stars);
        if (row is not null) card.Glow(JsonDB.Get_itemdefDB(row._actConsumeCard._key)?._quality ?? 0);
    }
}
