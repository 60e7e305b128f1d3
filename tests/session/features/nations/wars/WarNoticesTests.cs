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
        var cheers = Ui.Root.GetBelow<warLikePanelView>(inactive: false)!;
        Assert.Equal("2", cheers.mType);
        cheers.OnClickLike();
        Assert.Equal(("500", "20"), (cheers.price_lbl.Text, cheers.price2_lbl.Text));
        UIManager.GetInstance().Close(warLikePanelView.panelName);
        Hands.Wait(0.5f);
        Hands.Tap("closeSpr");
        Hands.Wait(1);
        Assert.False(Ui.Root.GetBelow<advanceWarNoticePupupView>());
    }
}
