using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class VeteranTests : MainScreen
{
    [Fact]
    public void A_newcomer_who_asks_for_it_sees_himself_grown()
    {
        var place = (Player.X, Player.Y);
        Assert.Null(PlayAlone.Play(World.Step, Stages.To("veteran").TakeLast(1)));
        Hands.Wait(3);

        Assert.Equal(place, (Player.X, Player.Y));
        var hero = Session.mMainCharacter;
        Assert.Equal((Veterans.Level, Player.MostLife), (hero.mLevel, hero.mMaxHp));
        Assert.Equal(Player.Role.Items.Keys, hero.mItems.Keys.Order());
        Assert.Equal(Player.Keep<Friends>().Titles.Keys, hero.mFriends.Keys.Order());
        Assert.All(DownControllerView.Instance!.buttonDic.Values, button => Assert.Equal(WidgetEffect.None, button.bg_spr.Effect));
    }

    [Fact]
    public void What_waits_on_a_tab_is_seen_there_and_on_the_button_that_leads_to_it()
    {
        Assert.Null(PlayAlone.Play(World.Step, Stages.To("veteran").TakeLast(1)));
        Dictionary<int, int> told = [];
        Player.World.Each(Player, service => service.AddRedPoints(Player, told));
        RedPointTipsData.InitDic();
        var buttons = JsonDB.main_btn_configDBDict.Values.Select(row => row._system_id).ToLookup(SystemOpenUtil.GetQxWindowPanelName);
        List<string> dark = [];
        foreach (var window in DisplayGround.qxwindowPanelJsonDic.Keys)
        {
            foreach (var tab in QxWindow.ReadJson(window)!.menus!.Select(tab => tab!.UID))
            {
                var points = RedPointTipsData.Behind(MenuTab.PointOf(tab)).Where(told.ContainsKey).ToArray();
                if (points.Length == 0 && told.ContainsKey(int.Parse(tab))) dark.Add(tab);
                var unaware = buttons[window].Where(button => points.Except(RedPointTipsData.Behind(button)).Any());
                dark.AddRange(unaware.Select(button => $"{button}: {tab}"));
            }
        }
        // Two icons stand for all that lie behind them.
        foreach (var icon in JsonDB.main_btn_configDBDict.Values.Where(row => row._row is 6 or 7))
        {
            var front = icon._row == 6 ? Session.MergeUid1 : Session.MergeUid2;
            var points = RedPointTipsData.Behind(icon._system_id).Where(point => told.GetValueOrDefault(point) > 0);
            if (points.Except(RedPointTipsData.Behind(front)).Any()) dark.Add($"{front}: {icon._system_id}");
        }
        // Requests of friends light both. The other number means the hunt, which has a tab of its own.
        Assert.Equal(["1055: 1296", "123601"], dark.Order(StringComparer.Ordinal));
    }

    [Fact]
    public void Pages_that_stay_open_over_five_in_the_morning_show_the_new_day()
    {
        Assert.Null(PlayAlone.Play(World.Step, Stages.To("veteran").TakeLast(1)));
        (int Page, Action UseUp)[] pages =
        [
            // He sees the sixth of seven days.
            (10011, () => { }),
            (1111, () => Player.Today<BorderQuests.FreeBorderExchanges>()[0] = 3),
            (1162, () => Player.Today<FarKing.Bows>()[1] = 1),
            (107206, () => Player.Today<RoyalStatue.RoyalVisits>()[1] = 2),
            (1330, () => Player.Today<LevelWheel.LevelDraws>()[1330] = 6),
            (107803, () => Player.Today<GuildCellar.CellarVisits>()[5001] = 20),
            (2215, () => Player.Today<GodPowerShops.GodPowerPurchases>()[102] = 3),
            (1103, () => Player.Today<Weariness.BossesFought>()[Weariness.StrongTea] = 20),
            (123800, () => Player.Today<Weariness.BossesFought>()[Weariness.StirrupCup] = 20),
        ];
        List<int> stale = [];
        foreach (var (page, useUp) in pages)
        {
            useUp();
            Open(page);
            Player.World.Get<Days>().Skip(TimeSpan.FromDays(1));
            Hands.Wait(0.5f);
            var stayed = Sight.Of(UIMsgReceive.instance!.Windows!);
            Open(page);
            if (Sight.Of(UIMsgReceive.instance.Windows!) != stayed) stale.Add(page);
        }
        Assert.True(stale.Count == 0, string.Join(' ', stale));

        void Open(int page)
        {
            UIManager.GetInstance().CloseAll();
            SystemOpenUtil.OpenPanel(page);
            Hands.Wait(1);
        }
    }
}
