using Lantern.Engine;

namespace Lantern;

/// <summary>What scripts may place: nothing in the game opens these by itself.</summary>
public sealed partial class EscortCellsSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        foreach (var (i, cart) in carts.Index()) cart.Init(i + 1);
        carts[2].IsShowSelect(true);
        foreach (var (i, thing) in cargo.Index()) thing.Init(i + 1);
        Say(theirs_tf, own: false, "Wheelwright An", "That thing has four corners more than a wheel should have.");
        Say(own_tf, own: true, "Lin", "It was round when I set out.");
    }

    private static void Say(Node place, bool own, string name, string words)
    {
        var line = Resources.Load<Node>("Quests/NpcTalkItem")!.Copy(place);
        line.SetActive(true);
        line.Get<NpcTalkItem>()!.InitInfo(own, name, words, 1, null, isJump: true, isMain: true);
    }
}
