using System.Collections;

namespace Lantern.Practice;

/// <summary>
/// A cart is driven from the royal city to the storehouse in the nation's fields. It goes where roads go: whoever flies away, or falls,
/// leaves it standing, and it waits for him.
/// </summary>
public sealed partial class Escorts : QuestFamily
{
    private const int Id = 8901;
    private const int PanelWindow = 74, OpenPanel = 1;
    private const int EscortWindow = 1023, Finish = 5;
    private const int RobbedEvent = 1, WaitingEvent = 2;
    private const float GetOnReach = 4;
    private const int SpeedBlessing = 1004, WhipStrength = 50, WhipTime = 4000;

    public override int Function => 9;

    protected internal override int Kind => 15;

    protected internal override int PerDay => 3;

    protected override IDictionary Rows => JsonDB.task_EscortCarDBDict;

    private static EscortItemPublicDB Terms => JsonDB.Get_EscortItemPublicDB(1)!;

    private static int[] Loads => Parse.Numbers(Starter.Setting("YabiaoItemId"), '|');

    private static EscortCart CartOf(Player player) => player.Keep<EscortCart>();

    protected internal override void Greet(Player player)
    {
        player.Tell(EscortWindow, 1, new EscortItem.S_C_EscortItemData
        {
            taskData = Counts(player), escortCarPos = PlaceOf(player), escortCarData = StateOf(player),
        });
        base.Greet(player);
    }

    protected internal override void NewDay(Player player, int days)
    {
        base.NewDay(player, days);
        player.Tell(new EscortItem.S_C_UpdateTaskInfo { taskData = Counts(player) });
    }

    protected internal override IEnumerable<BinaryMessage> Present(Player player) =>
        CartOf(player).Exists ? [Shown(player, anew: false)] : [];

    /// <summary>An ox is no horse.</summary>
    protected internal override void AddTraits(Player player, Traits traits)
    {
        if (CartOf(player).IsDriven) traits.Add((int)Trait.WalkingSpeed, -1500);
    }

    protected internal override IEnumerable<Npc.Button> Offer(Player player, Person person)
    {
        var state = StateOfQuest(player);
        if (IsFor(player, person, Row(Offered)!._t_npc))
        {
            var wish = Starter.Say("ESCORT_OPTION_TAKE");
            // Whoever has one already, or had all of today, is told so.
            yield return state == Offered
                ? Choices.Task(Id, wish, Choices.Accept)
                : Choices.Link(Function, wish, "event:local_yabiao_task");
        }
        if (state != Running || !CartOf(player).IsDriven || Row(Running) is not { } step) yield break;
        if (IsFor(player, person, step._t_npc)) yield return Choices.Task(Id, Starter.Say("ESCORT_OPTION_HAND_IN"), Choices.Done);
        if (!IsFor(player, person, step._t_change_npc)) yield break;
        yield return Choices.Link(Id, Starter.Say("ESCORT_OPTION_CHANGE"), "event:local_yabiao_change");
    }

    protected internal override void Chose(Player player, Person person, int choice)
    {
        if (choice != Id || StateOfQuest(player) is not { } state) return;
        if (Row(state) is not { } step || !IsFor(player, person, step._t_npc)) return;
        if (state == Offered) player.Tell(PanelWindow, OpenPanel, new Npc.OpenPanel { strPanel = "event:local_yabiao_task" });
        else if (Deliver(player)) Talks.Say(player, person, step._t_word);
    }

    public override void GiveUp(Player player, int id)
    {
        LoseCart(player);
        base.GiveUp(player, id);
    }

    /// <summary>The better the cart and the load, the better the pay. Robbers have taken half of theirs.</summary>
    protected override bool Pay(Player player, int id, Quest quest)
    {
        var cart = CartOf(player);
        var quarters = 4 + (JsonDB.Get_itemdefDB(cart.Load)?._quality ?? 0);
        var whole = cart.IsRobbed ? 8 : 4;
        var pay = Previews.For(player, Row(Running)!._t_award + cart.Quality);
        return World.Get<Bags>().Give(player, [.. pay.Select(pile => pile with { Count = pile.Count * quarters / whole })]);
    }

    [Answer("EscortItem", 100)]
    private void SetOut(Player player, EscortItem.C_S_GetTask ask)
    {
        var load = ask.nUseItemID;
        if (StateOfQuest(player) is not { } state) player.Refuse("ESCORT_DAY_IS_OVER");
        else if (state != Offered) player.Refuse("ESCORT_RUNS");
        else if (!IsNear(player, Row(Offered)!._t_npc)) player.Refuse("WORLD_QUEST_FAR");
        else if (load == 0 ? player.Pay(Hire(player)) : Loads.Contains(load) && player.Pay([new Pile(load, 1)]))
        {
            CartOf(player).Begin(load);
            Drive(player, true);
            TellCart(player);
            Take(player, Id);
        }
    }

    [Answer("EscortItem", 101)]
    private void Whip(Player player)
    {
        if (CartOf(player).IsDriven) World.Get<Blessings>().Give(player, SpeedBlessing, WhipStrength, WhipTime);
    }

    [Answer("EscortItem", 102)]
    private void FlyToCart(Player player)
    {
        var cart = CartOf(player);
        if (!cart.Exists || cart.IsDriven || !player.MayBeCarriedOff() || !player.Pay(Parse.Piles(Terms._fastGoToEscortCarConsume))) return;
        var (x, y) = World.Find(cart.Map)!.Footing.Stop(cart.X, cart.Y, cart.X + BesideIt, cart.Y);
        World.Get<Travel>().Go(player, cart.Map, x, y, anew: true);
    }

    [Answer("EscortItem", 103)]
    private void Change(Player player, EscortItem.C_S_ChangeEscortCar ask)
    {
        var cart = CartOf(player);
        if (!cart.IsDriven) return;
        if (ask.nFlag == 0)
        {
            cart.HasChanged = true;
            TellCart(player);
            return;
        }
        var best = JsonDB.EscortCarCfgDBDict.Keys.Max();
        if (!IsNear(player, Row(Running)!._t_change_npc)) player.Refuse("WORLD_QUEST_FAR");
        else if (cart.IsRobbed) player.Refuse("P&Y_C_P&9");
        else if (cart.Quality >= best) player.Refuse("P&Y_C_P&7");
        else if (cart.Changes >= Terms._changeEscortCarTimes) player.Refuse("ESCORT_NO_CHANGE_LEFT");
        else if (player.Pay([new Pile(Terms._changeEscortCarItemID, 1)], ask.nAutoBuy == 1))
        {
            cart.Changes++;
            // Never a worse one, and seldom the best at once.
            while (cart.Quality < best && World.Happens(55)) cart.Quality++;
            player.Place!.Tell(Shown(player, anew: true));
            TellCart(player);
        }
    }

    [Answer("EscortItem", 104)]
    private void GetOnOrOff(Player player, EscortItem.C_S_GetOnTheEscortCar ask)
    {
        const int On = 1;
        var cart = CartOf(player);
        if (!cart.Exists || player.Dead || cart.IsDriven == (ask.nFlag == On)) return;
        if (ask.nFlag != On) Leave(player, player.Place!.Id, player.X, player.Y);
        else if (player.Place!.Id != cart.Map || player.Distance(cart.X, cart.Y) > GetOnReach) player.Refuse("ESCORT_NOT_HERE");
        else
        {
            Drive(player, true);
            // He goes on from where he was.
            Tell(player, Id, player.Role.Quests[Id]);
        }
    }

    /// <summary>The client asks as soon as somebody is near who takes the load.</summary>
    [Answer("EscortItem", 105)]
    private void HandOver(Player player)
    {
        if (StateOfQuest(player) != Running) return;
        if (!CartOf(player).IsDriven) player.Refuse("ESCORT_NOT_HERE");
        else if (!IsNear(player, Row(Running)!._t_npc)) player.Refuse("WORLD_QUEST_FAR");
        else Deliver(player);
    }

    private bool Deliver(Player player)
    {
        if (StateOfQuest(player) != Running || !CartOf(player).IsDriven || !Pay(player, Id, player.Role.Quests[Id])) return false;
        LoseCart(player);
        Close(player, Id);
        player.Tell(new EscortItem.S_C_UpdateTaskInfo { taskData = Counts(player) });
        player.Tell(EscortWindow, Finish);
        return true;
    }

    private static task_EscortCarDB? Row(int state) => JsonDB.Get_task_EscortCarDB(Id * 100 + state);

    private static int? StateOfQuest(Player player) => player.Role.Quests.TryGetValue(Id, out var quest) ? quest.State : null;

    private static IEnumerable<Pile> Hire(Player player) => Terms._getTaskConsume
        .Where(band => band._min_level <= player.Level && player.Level <= band._max_level)
        .SelectMany(band => band._value).Take(1)
        .Select(price => new Pile(price._value_x, price._value_y));

    /// <summary>Rows name the person of one nation; every nation has its own.</summary>
    private static bool IsFor(Player player, Person person, int named)
    {
        var kind = person.Spawn.Kind;
        if (JsonDB.Get_npcgenDB(kind)?._t_countryId != Math.Max(1, player.Role.Nation)) return false;
        var namesakes = JsonDB.CountryNPCDBDict.Values.Select(row => Parse.Numbers(row._sameNameDiffCountry));
        return namesakes.Any(people => people.Contains(named) && people.Contains(kind));
    }

    private bool IsNear(Player player, int named) =>
        player.Place?.Around<Person>(player.X, player.Y, Rules.TalkReach).Any(person => IsFor(player, person, named)) == true;
}
