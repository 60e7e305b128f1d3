// Apart, so that its name hides neither the server's items nor the session's.
namespace Lantern.NpcGoods;

/// <summary>A line of somebody's list of goods. A tap hands its name and price to the components of the target.</summary>
public sealed partial class Item : Component
{
    public Node? target;

    public void OnClick()
    {
        foreach (var (handler, text) in new[] { ("itemname_click", NAME.Text), ("itemgold_click", PRICE.Text), ("item_click", null) })
        {
            foreach (var receiver in target.OrNull()?.Components.ToArray() ?? [])
            {
                HotInterface.CallMethod(receiver, receiver.GetType().Name, handler, text);
            }
        }
    }
}
