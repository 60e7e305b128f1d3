using Country;
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class WarNoticesTests : MainScreen
{
    [Fact]
    public void NewsOfManyWarsCanStillBeClosed()
    {
        var wars = new s_c_country_declareWar_list();
        wars.guildList.AddRange(Enumerable.Range(0, 5).Select(_ => new GuildDomainWarAdvance { nType = 1 }));
        UIManager.OpenPanel(advanceWarNoticePupupView.panelName, wars);
        Hands.Wait(1);
        Assert.Equal(5, Ui.Root.GetBelow<advanceWarNoticePupupView>()!.noticeItemCount);
        Ui.Root.GetBelow<warAdvanceNoticeItemView>(inactive: false)!.ItemClick();
        Hands.Wait(0.5f);
        Assert.Equal("2", Ui.Root.GetBelow<warLikePanelView>(inactive: false)!.mType);
        UIManager.GetInstance().Close(warLikePanelView.panelName);
        Hands.Wait(0.5f);
        Hands.Tap("closeSpr");
        Hands.Wait(1);
        Assert.False(Ui.Root.GetBelow<advanceWarNoticePupupView>());
    }
}
