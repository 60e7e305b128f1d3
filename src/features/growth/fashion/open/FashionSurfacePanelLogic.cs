using Lantern;

namespace LogicLibrary;

/// <summary>Clothes and looks: it knows the red points of their tabs itself.</summary>
public partial class FashionSurfacePanelLogic : ModelBase
{
    public virtual bool IsMenuRedPoint(int id) => false;

    public virtual bool GetFashionMenuRedPointState(int id) => false;
}
