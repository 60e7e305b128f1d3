using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

public static partial class Kit
{
    public static readonly Model Tent = new("tent", from => Camp.Tent(0xC9B48C, from))
    { Corners = Corners, Parts = [Part.Block(0, 0, 1.5f, 1.5f)] };
    public static readonly Model RedTent = new("redtent", from => Camp.Tent(0x9A4A3C, from))
    { Corners = Corners, Parts = [Part.Block(0, 0, 1.5f, 1.5f)] };

    public static readonly Model Fire = new("fire", Camp.Fire)
    { Parts = [Part.Round(0, 0, 0.6f)], Lights = [new(0, 0.55f, 0)], Sound = "fire" };

    public static readonly Model Pelts = new("pelts", from => Camp.Rack(0x8A7A6C, 4, nets: false, from))
    { Parts = [Part.Block(0, 0, 1.35f, 0.1f)], Material = PlaceMaterials.Leaves };
    public static readonly Model Nets = new("nets", from => Camp.Rack(0xA8B09A, 2, nets: true, from))
    { Parts = [Part.Block(0, 0, 1.35f, 0.1f)], Material = PlaceMaterials.Leaves };

    public static readonly Model Palisade = new("palisade", from => Camp.Palisade(4, from))
    { Corners = Corners, Parts = [Part.Block(0, 0, 1.5f, 0.2f)] };
    public static readonly Model Hut = new("hut", Camp.Hut) { Corners = Walls, Pad = 3, Parts = [Part.Block(0, 0, 2, 1.7f)] };
    public static readonly Model Watchtower = new("watchtower", Camp.Watchtower)
    { Corners = Walls, Pad = 2, Parts = [Part.Block(0, 0, 1.1f, 1.1f)] };

    /// <summary>Put it on the shore, above the water.</summary>
    public static readonly Model Jetty = new("jetty", from => Waterside.Jetty(2, from))
    { Corners = Corners, Parts = [new(new(0, 2.5f), new(0.85f, 2.6f), _ => 0.33f)] };

    public static readonly Model Boat = new("boat", Waterside.Boat) { Corners = Corners, Parts = [Part.Block(0, 0, 0.6f, 2)] };

    public static readonly Model Lotus = new("lotus", from => Waterside.Lotus(3, from))
    { Material = PlaceMaterials.Leaves, Distances = [14, 60] };
    public static readonly Model DeadTree = Tree("deadtree", from => Waterside.DeadTree(2, from)),
        OldDeadTree = Tree("olddeadtree", from => Waterside.DeadTree(5, from));
}
