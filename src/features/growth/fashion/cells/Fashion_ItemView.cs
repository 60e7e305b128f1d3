/*
 * Adapts the shared look cell to clothes, with their own selection message, a smaller frame and
 * different rules for the red point.
 */
using fashion;

namespace Lantern;

/// <summary>Clothes in their list.</summary>
public sealed class Fashion_ItemView : FashionCell
{
    protected override string Selection => FashionSurfacePanelView.refreshItemClickState_RoleFashion;

    protected override int FrameSide => 68;

    public static string GetQualityName(int quality) => UtilGameHelper.GetFashionQualitySmallIcon(quality);

    protected override bool TakesMaterial(fashionsystemDB row) => row._fashionType != LogicLibrary.FashionSystemPanelLogic.fashionType_1;

    /// <summary>
    /// A look not yet owned is marked when its material is held, which the base cell never does
    /// here; an owned one needs a server count or enough material to rise.
    /// </summary>
    protected override bool IsMarked(fashionsystemDB row, RedPointData point) =>
        selfFashionData.nState < 1 ? HoldsMaterial(row) : point.nRPNum >= 1 || CanRise();
}
