using Lantern.Engine;

namespace Lantern.Tests;

public sealed class DialogueWindowTests : MainScreen
{
    /// <summary>A label without a size is as large as the paper.</summary>
    [Fact]
    public void WordsDoNotLieOverTheButtonBelowThem()
    {
        XmlDataParse.mInstance!.ShowDialog("Auntie Luo", """
            {"window": {"widgets": {
                "label": {"text": "Eat first.", "align": 11},
                "button": {"text": "Order", "x": 120, "y": -250, "w": 160, "h": 48, "event": "event:talk_menu_showbuy_Tea_30"}}}}
            """);
        Hands.Wait(1);
        Hands.Tap("Order");
        Hands.Wait(0.5f);
        Hands.Tap("plus");
        Assert.Equal("60", Ui.Root.GetBelow<NewDialogControllerSpecial>()!.Buyitemamount.Text);
    }
}
