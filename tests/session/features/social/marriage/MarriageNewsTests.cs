using Lantern.Engine;

namespace Lantern.Tests;

public sealed class MarriageNewsTests : MainScreen
{
    private const int Notice = 1228;

    [Fact]
    public void WeddingsAreAnnouncedUntilOneCanMarry()
    {
        Command("/level 28");
        Press("marryNotice_go");
        Sight.Is("""
            Two Lanterns on One Hook
            From level 32 on, two friends of one nation can marry: …
            Not yet
            """, Seen<MarryNoticePanelData>());
        Press("Not yet");
        Assert.Null(Seen<MarryNoticePanelData>());

        Command("/level 32");
        Assert.DoesNotContain(Hands.Buttons(), button => button.Node.Name == "marryNotice_go");
        SystemOpenUtil.OpenPanel(Notice);
        Press("Go on");
        Assert.Null(Seen<MarryNoticePanelData>());
        Assert.NotNull(Seen<MarryCouplePanelDataView>());
    }
}
