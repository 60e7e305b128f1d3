using BeautySystem;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class BeautyTests : AtTheForge
{
    private const int Sprig = 6411, Fan = 6412, Hairpin = 6413;
    private const int Ruo = 1, Dancer = 2, Reader = 3;
    private const int Luo = 5010103, Ferryman = 5010106, Clerk = 5010107, Poet = 5010304;
    private const int TeaForThree = 101, Leaves = 102;

    private SortedDictionary<int, Beauties.Beauty> Known => Player.Keep<Beauties.Circle>().Known;

    [Fact]
    public void SheIsWonGivenPresentsAndBound()
    {
        Give(Sprig, 20);
        Open(Beauties.Page);
        Assert.DoesNotContain("She came by herself", Words);
        Sight.Is("""
            Beauties
            •
            What she lends you
            Tea Mistress Ruo | Life | 30
            (row-on) | Ranking
            (lock) | Lv 1 | Base attack | 1
            All together
            The Plum Dancer
            Her fates
            (lock) | Tea for Three | Fates
            (beauty-33011) | Leaves and Letters
            The Star Reader
            (lock)
            Princess Anhe | •
            She pours without looking and has never spilled a drop. | Activate
            (lock) | Power | 0
            """, Seen<MeiRenPanelDataView>());
        var life = Player.Traits[Trait.Life];
        Press("Activate", 1);
        Assert.Equal(life + 36, Player.Traits[Trait.Life]);

        Press("Presents");
        Press("Regard +10");
        Assert.Equal((19, 10), (Player.Count(Sprig), Known[Ruo].Experience));
        Sight.Is("""
            Presents
            1
            13% | 10/80
            [Jasmine Sprig 19] | [Painted Fan 0] | [Jade Hairpin 0]
            Regard +10 | Regard +30 | Regard +100
            •
            Give all
            """, Seen<MeiRenPeiYangView>());
        Press("Give all", 1);
        Assert.Equal((0, 2, 120), (Player.Count(Sprig), Known[Ruo].Level, Known[Ruo].Experience));
        Assert.StartsWith("120/", Seen<MeiRenPanelDataView>().label_intimacyTxtpeiy.Text);
        Assert.Equal("2", Seen<MeiRenPanelDataView>().AllMeiRenItemLists[0].label_intimacyLv.Text);
        Give(Fan, 10);
        Give(Hairpin, 20);
        Assert.Equal([0, 10, 20], Seen<MeiRenPeiYangView>().liwuLists.Select(gift => gift.LiWuNum));
        Press("Give all", 1);
        // No more than she can take in, of all kinds together.
        Assert.Equal((0, 18), (Player.Count(Fan), Player.Count(Hairpin)));
        Assert.Equal((5, 0), (Known[Ruo].Level, Known[Ruo].Experience));
        Press("popup/close");

        Press("Fates");
        Press("Activate");
        Assert.Empty(Known[Ruo].Fates);
        Give(Luo, 1);
        Give(Ferryman, 1);
        life = Player.Traits[Trait.Life];
        Press("Activate", 1);
        Assert.Equal((1, 1, life + 15), (Known[Ruo].Fates.Count, Player.Count(Luo), Player.Traits[Trait.Life]));
        // On her page, what is bound is green.
        Assert.Equal([true, false], Seen<MeiRenPanelDataView>().list_CyItems.Take(2).Select(fate => fate.Colour.G > fate.Colour.R));
        // What can be bound comes first, the others stay in their order.
        Assert.Equal([TeaForThree, Leaves], Fates());
        Give(Clerk, 1);
        Give(Poet, 1);
        Assert.Equal([Leaves, TeaForThree], Fates());
        Sight.Is("""
            Fates
            Leaves and Letters | Life+100% | Base attack+100%
            [Scholar Bai 1/1] | [Lady Heron 1/1] | (row-off) | •
            Activate
            Scholar Bai | Lady Heron
            Tea for Three | Life+50% | Base attack+100%
            [Auntie Luo 1/1] | [Ferryman Gu 1/1] | (stamp-done)
            Auntie Luo | Ferryman Gu
            """, Seen<JiangHuCYView>());
        Seen<JiangHuCYView>().ClickClose();
        Sight.Is("""
            Beauties
            •
            What she lends you
            Tea Mistress Ruo | Life | 70 | fates +15
            (row-on) | Ranking
            5 | Lv 5 | Base attack | 2 | fates +1
            All together
            •
            The Plum Dancer
            Her fates
            (lock) | Tea for Three | •
            (beauty-33011) | Fates
            Leaves and Letters
            •
            The Star Reader
            (lock) | 5
            100%
            Princess Anhe
            She pours without looking and has never spilled a drop. | Highest level
            (lock) | Power | 29
            """, Seen<MeiRenPanelDataView>());
        LogInAgain();
        Assert.Equal((5, 1), (Known[Ruo].Level, Known[Ruo].Fates.Count));

        static IEnumerable<int> Fates() => Seen<JiangHuCYView>().fates.Select(fate => fate._id);
    }

    [Fact]
    public void WhoeverIsLockedShowsTheWay()
    {
        Open(Beauties.Page);
        Press("The Star Reader");
        Assert.Contains("She asks for three hairpins", Words);
        Press("Get it", 1);
        Assert.Contains("Match Maker", Words);
        Assert.Empty(Known);

        // He has earned her price there, and comes back.
        Give(Hairpin, 4);
        UIManager.GetInstance().Close("targetpanel");
        Hands.Wait(0.5f);
        Press("Activate", 1);
        Assert.Equal((1, Reader), (Player.Count(Hairpin), Known.Keys.Single()));
        // Whom he knows comes first also the next time.
        UIManager.GetInstance().CloseAll();
        Open(Beauties.Page);
        Assert.Equal(Reader, Seen<MeiRenPanelDataView>().AllMeiRenItemLists[0].mData.t_id);
    }

    [Fact]
    public void WhatAllLendTogetherMakesWayForTheNextPopup()
    {
        Known[Ruo] = new();
        Open(Beauties.Page);
        Press("All together", 1);
        var page = Seen<MeiRenPanelDataView>();
        var together = page.ZongLangPanel;
        Assert.True(together.Node.ActiveSelf);
        Sight.Is("""
            All together
            Active | 1/4
            Power | 9
            Life: 36
            Base attack: 1
            """, together);
        Assert.Equal((1, $"{page.AllMeiRenObjList[0].t_zhanVlue}"), (together.nowmeirenNum, together.zhanLiValue_lbl.Text));
        Press("Fates");
        Assert.False(together.Node.ActiveSelf);
    }

    [Fact]
    public void WhatWasGivenAwayWinsNobodyElse()
    {
        Known[Ruo] = new() { Level = 1 };
        Give(Hairpin, 1);
        Open(Beauties.Page);
        var dancer = Seen<MeiRenPanelDataView>().AllMeiRenItemLists.Single(cell => cell.mData.t_id == Dancer);
        Assert.True(dancer.redPoint.ActiveSelf && RedPointTipsData.HasRedPoint(Beauties.Page));
        Press("Tea Mistress Ruo");
        var presents = Seen<MeiRenPanelDataView>().peiyangredPoint.Node;
        Assert.True(presents.ActiveSelf);
        Press("Presents");
        Press("Give all", 1);
        Assert.False(presents.ActiveSelf || dancer.redPoint.ActiveSelf || RedPointTipsData.HasRedPoint(Beauties.Page));
        Press("popup/close");
        var page = Seen<MeiRenPanelDataView>();
        var ruo = Portrait();
        Press("The Plum Dancer");
        Assert.Contains("Get it", Words);
        Assert.All(Portrait().Zip(ruo), each => Assert.NotEqual(each.Second, each.First));
        // Cards for one of her fates call for a visit, too.
        Give(Luo, 1);
        Give(Ferryman, 1);
        Hands.Wait(1);
        Assert.True(RedPointTipsData.HasRedPoint(Beauties.Page));
        // A fate keeps its cards in the bag, and is done all the same.
        ToServer.BeautySystem.UnlockFateOfBeauty(new() { nFriendId = TeaForThree });
        Hands.Wait(1);
        Assert.False(RedPointTipsData.HasRedPoint(Beauties.Page));

        // Her picture, what she lends, and her skill.
        string[] Portrait() =>
            [page.meirenTex.Node.Get<CommonTexture>()!.url, page.list_meirenAttNames[1].Text, page.label_skilllv.Text];
    }

    [Fact]
    public void AnAnswerBelongsToWhomItNames()
    {
        Give(Hairpin, 2);
        Open(Beauties.Page);
        Press("Tea Mistress Ruo");
        for (var i = 0; i < 2; i++) ToServer.BeautySystem.ActivateBeauty(new() { nBeautyId = Dancer });
        Hands.Wait(1);
        Assert.Equal(1, Player.Count(Hairpin));
        var cells = Seen<MeiRenPanelDataView>().AllMeiRenItemLists;
        Assert.Equal([(Dancer, true), (Ruo, false)], cells.Take(2).Select(cell => (cell.mData.t_id, cell.mData.IsActive)));
    }

    [Fact]
    public void WhatMayNotBeTriedTakesNothing()
    {
        Give(Sprig, 5);
        Give(Fan, 3);
        Known[Ruo] = new() { Level = 5 };
        ToServer.BeautySystem.ActivateBeauty(new() { nBeautyId = Dancer });
        ToServer.BeautySystem.ActivateBeauty(new() { nBeautyId = 99 });
        ToServer.BeautySystem.GiveGiftsToBeauty(new() { nBeautyId = Ruo, bSelectAllSend = true });
        ToServer.BeautySystem.GiveGiftsToBeauty(new() { nBeautyId = Dancer, nItemId = Sprig });
        ToServer.BeautySystem.UnlockFateOfBeauty(new() { nFriendId = 201 });
        ToServer.BeautySystem.UnlockFateOfBeauty(new() { nFriendId = 7 });
        Hands.Wait(0.5f);
        Assert.Equal((5, 3, 1, 0), (Player.Count(Sprig), Player.Count(Fan), Known.Count, Known[Ruo].Fates.Count));
        Open(Beauties.Page);
        Tell(126, 2, new S_C_reqBeautyMsg { bSuccess = true });
        Tell(126, 2, new S_C_reqBeautyMsg { bSuccess = true, beautyList = new() { nBeautyId = 99, bActivation = 2 } });
        Tell(126, 1, new S_C_OpenBeautyPanel { beautyList = { new beauty_info { nBeautyId = 99, bActivation = 2 } } });
        Tell(126, 3, new S_C_OpenAllData());
    }
}
