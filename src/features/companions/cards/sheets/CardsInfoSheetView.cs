namespace Lantern;

public sealed class CardsInfoSheetView : CustomBehavior
{
    private const int ElderWen = 5010101;

    public override void Init(object? param) => UIManager.OpenPanel("cardinfo", ElderWen);
}
