namespace Lantern;

public sealed partial class RankTipSheetView : CustomBehavior
{
    public override void Init(object? param) => tip.InitShowInfo(JsonDB.Get_HelpDB(1168)!);
}
