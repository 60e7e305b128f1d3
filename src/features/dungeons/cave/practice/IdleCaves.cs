using DiGongGuaJi;

namespace Lantern.Practice;

/// <summary>Ways to the hunting grounds of the caves, and incense that brings more experience there.</summary>
public sealed class IdleCaves : Service
{
    private const int Incense = 13, Smoke = 207001, Whole = 10000;

    /// <summary>Clients let the time of such a state stand.</summary>
    private const int Still = 1;

    public override int Function => 107209;

    protected internal override void Greet(Player player) => Tell(player);

    protected internal override void Arrived(Player player)
    {
        if (player.Keep<Censer>().Seconds == 0) return;
        player.Renew();
        Show(player);
    }

    protected internal override void AddTraits(Player player, Traits traits)
    {
        if (!IsCave(player.Place)) return;
        if (player.Keep<Censer>() is { Seconds: > 0, Paused: false } censer) traits[Trait.Learning] += censer.Mult - Whole;
    }

    protected internal override bool Use(Player player, Usage thing)
    {
        if (thing.Row._sub_type != Incense || Parse.Numbers(thing.Row._use) is not [_, var seconds, var mult]) return false;
        var censer = player.Keep<Censer>();
        if (censer.Mult != mult) censer.Seconds = 0;
        (censer.Mult, censer.Paused) = (mult, false);
        censer.Seconds += seconds * thing.Count;
        thing.Spend(thing.Count);
        Changed(player);
        return true;
    }

    protected internal override void EverySecond()
    {
        foreach (var player in World.Players.Where(player => !player.IsCompany).ToArray())
        {
            if (player.Keep<Censer>() is { Seconds: > 0, Paused: false } censer && --censer.Seconds == 0) Changed(player);
        }
    }

    private static bool IsCave(Place? place) => place?.Id.StartsWith("idlecave") == true;

    private static void Tell(Player player) => player.Tell(new S_C_UpdateMultExpInfo { multExpInfo = Node(player) });

    private static MultExpNode Node(Player player)
    {
        var censer = player.Keep<Censer>();
        return new() { nMult = censer.Mult, nRemainTime = censer.Seconds, nFreeze = censer.Paused ? 1 : 0 };
    }

    /// <summary>Among his blessings, where he can pause it too.</summary>
    private static void Show(Player player)
    {
        var censer = player.Keep<Censer>();
        player.Tell(new cNotifyStatusChange
        {
            srcID = player.Id,
            status = new Status
            {
                id = Smoke, dura = censer.Seconds, passive = censer.Paused ? Still : 0, from_name = "",
                param = [censer.Mult - Whole, censer.Paused ? 1 : 0],
            },
        });
    }

    private static void Changed(Player player)
    {
        player.Renew();
        Tell(player);
        Show(player);
    }

    [Answer("DiGongGuaJi", 100)]
    private void ShowPanel(Player player) => player.Tell(new S_C_PanelData { multExpInfo = Node(player) });

    [Answer("DiGongGuaJi", 101)]
    private void Go(Player player, C_S_ReqTransfer ask)
    {
        if (JsonDB.Get_DiGongGuaJiCfgDB(ask.nLayer) is not { } layer || World.Find($"idlecave{ask.nLayer}") is not { } cave) return;
        var spots = layer._monPos.Select(text => Parse.Numbers(text));
        if (spots.FirstOrDefault(spot => spot[0] == ask.nMonIndex) is not [_, var x, var y, _]) return;
        if (player.Dead || !player.NeedsLevel(cave.Row._need_level)) return;
        if (World.Get<Instances>().Of(player) is { IsOver: false })
        {
            player.Refuse("INSTANCE_INSIDE");
            return;
        }
        // Entered anew, so that he fights on from there.
        World.Get<Travel>().Go(player, cave, x, y, anew: true);
    }

    [Answer("DiGongGuaJi", 102)]
    private void Pause(Player player)
    {
        var censer = player.Keep<Censer>();
        if (censer.Seconds == 0)
        {
            player.Refuse("PHU_AddExpTipNo");
            return;
        }
        censer.Paused = !censer.Paused;
        Changed(player);
    }

    /// <summary>What burns, how long it still does, and whether he has put the lid on.</summary>
    public sealed class Censer
    {
        public int Mult { get; set; } = Whole;

        public int Seconds { get; set; }

        public bool Paused { get; set; }
    }
}
