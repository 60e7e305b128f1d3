using Country;

namespace Lantern;

/// <summary>Two nations wish to be allies.</summary>
public sealed partial class SuitorsSheetView : CustomBehavior
{
    public override void Init(object? param) => suitors.SetInfo(
    [
        new ApplyNode { applyCountryId = 3, applyTime = 2, state = CountryState.enStateStrong },
        new ApplyNode { applyCountryId = 1, applyTime = 1, state = CountryState.enStateNormal },
    ]);
}
