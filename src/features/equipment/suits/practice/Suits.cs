namespace Lantern.Practice;

/// <summary>Enough worn pieces of a strength or a quality give more; of each suit only the highest step counts.</summary>
public sealed class Suits : Service
{
    private const int OfCharacter = 1, OfMount = 2;

    protected internal override void AddTraits(Player player, Traits traits)
    {
        var worn = from place in Fittings.Places(Fittings.Public._canHardenPos)
                   let piece = Fittings.Worn(player, place)
                   where piece is not null
                   let kind = Fittings.IsMountGear(piece._item_id) ? OfMount : OfCharacter
                   select (Kind: kind, piece._quality, Fittings.Hardening(player, place).nLevel);
        foreach (var pieces in worn.GroupBy(piece => piece.Kind))
        {
            var strong = HardenSuitRules.Steps(pieces.Key)
                .FindAll(step => pieces.Count(piece => piece.nLevel >= step._hardenLevel) >= step._num);
            traits.Add(HardenSuitRules.Scaled(strong, player.Level));
            traits.Add(strong.FindLast(HardenSuitRules.HasFixed)?._attr ?? []);
            var fine = JsonDB.EquipQualitySuitDBDict.Values
                .Where(step => step._type == pieces.Key && pieces.Count(piece => piece._quality >= step._quality) >= step._num)
                .MaxBy(step => (step._quality, step._num));
            traits.Add(fine?._attr ?? []);
        }
    }
}
