using Lantern.Engine;
using Lantern.Practice;

namespace Lantern;

/// <summary>The longest frame while a full bag is scrolled and arranged; the server's share of a frame counts too.</summary>
internal sealed class FullBagBenchmark : IBenchmark
{
    private const int Bag = 1041;
    private const int Frames = 60;
    private const int FirstFrames = 5;

    /// <summary>Of each frame the least counts: the processor time of the process also holds what its compiler does.</summary>
    private const int Rounds = 5;

    private readonly NullDevice device = new();

    public Measurement Run()
    {
        Graphics.Device = device;
        using var world = new AloneWorld();
        if (PlayAlone.Quietly(world, "veteran") is { } failure) throw new InvalidOperationException(failure);
        var (hands, player) = (new Hands(world), world.Server.World.Players.Single(player => player.Client is not null));
        Shuffle(player);
        SystemOpenUtil.OpenPanel(Bag);
        hands.Wait(10);
        var bag = Ui.Root.GetBelow<EquipBagView>(inactive: false)!;

        // A row in every frame, down and up again.
        var row = bag.scroll!.ItemHight;
        var scrolling = Least(world, frame => bag.bagItem_sv.MoveRelative(new(0, frame < Frames / 2 ? row : -row))).Max();
        var sorting = Least(world, _ => bag.ZhengliClick(), frames: 1, before: () =>
        {
            Shuffle(player);
            hands.Wait(1);
        }).Max();
        var calls = UiDrawing.DrawCalls;
        var opening = Least(world, _ => SystemOpenUtil.OpenPanel(Bag), frames: 1, before: () =>
        {
            UIManager.GetInstance().CloseAllQxwindow();
            hands.Wait(1);
        }).Take(FirstFrames).Sum();
        return new($"a bag of {My.Session.BagItemDic.Count} things, longest frame",
            $"scrolling {scrolling:0.0} ms, arranging {sorting:0.0} ms; opening {opening:0} ms, {calls} calls",
            "16 ms; 50 ms, 130 calls");
    }

    /// <summary>Fills every cell, in no order.</summary>
    private static void Shuffle(Player player)
    {
        var bags = player.World.Get<Bags>();
        var kinds = JsonDB.itemdefDBDict.Keys.Where(type => !Purse.IsMoney(type) && bags.HomeOf(player, type).First == 0).ToArray();
        new Random(1).Shuffle(kinds);
        var places = bags.Bag(player).Places.ToArray();
        foreach (var place in places) player.Role.Items[place] = bags.Pieces(new Pile(kinds[place % kinds.Length], 1)).Single();
        bags.Tell(player, places);
    }

    /// <param name="frames">In how many of the frames there is something to do.</param>
    private double[] Least(AloneWorld world, Action<int> act, int frames = Frames, Action? before = null)
    {
        var least = Enumerable.Repeat(double.MaxValue, Frames).ToArray();
        for (var round = 0; round < Rounds; round++)
        {
            before?.Invoke();
            for (var frame = 0; frame < Frames; frame++)
            {
                var start = Environment.CpuUsage.TotalTime;
                if (frame < frames) act(frame);
                world.Step();
                Screen.Draw(device);
                least[frame] = Math.Min(least[frame], (Environment.CpuUsage.TotalTime - start).TotalMilliseconds);
            }
        }
        return least;
    }
}
