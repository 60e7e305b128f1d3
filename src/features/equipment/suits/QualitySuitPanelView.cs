namespace Lantern;

/// <summary>The suit of pieces that are all of some quality or finer.</summary>
public sealed partial class QualitySuitPanelView : SuitPanelView
{
    protected override void Fill()
    {
        var qualities = Pieces().Select(worn => JsonDB.Get_itemdefDB(worn.Piece.mTypeID)?._quality).ToList();
        var steps = JsonDB.EquipQualitySuitDBDict.Values.Where(row => row._type == Kind).OrderBy(row => (row._quality, row._num)).ToList();
        var reached = steps.FindLast(row => Have(row) >= row._num);
        if ((reached ?? steps.FirstOrDefault()) is not { } step) return;
        ShowStep(step == reached, Title(step._suitName, Have(step), step._num), step._activeDesp, Lines(step._attr, step == reached));
        if (JsonDB.Get_EquipQualitySuitDB(reached?._nextId ?? 0) is { } next)
        {
            ShowNext(Title(next._suitName, Have(next), next._num), next._activeDesp, Lines(next._attr, false));
        }

        int Have(EquipQualitySuitDB row) => qualities.Count(quality => quality >= row._quality);
    }
}
