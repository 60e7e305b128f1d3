namespace Lantern;

/// <summary>Chooses what the list beside the map shows.</summary>
public sealed partial class NpcMapBtnItem : Component
{
    /// <summary>0 monsters, 1 people, 2 ways out.</summary>
    public int _index;
}
