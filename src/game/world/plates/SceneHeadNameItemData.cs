using InterMsg;
using Lantern.Engine;

namespace Lantern;

public partial class SceneHeadNameItemData : Component
{
    public void UpdateCoupleName(InterGhost ghost, string name, int colour, bool partnerNameIs) { }
    public void UpdateEscortCarName() { }
}
