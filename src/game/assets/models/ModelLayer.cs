namespace Lantern;

/// <summary>Where a model is seen: in the world, on a panel, in a story.</summary>
public enum ModelLayer
{
    Game,
    Pane,
    UIMODE,
    PaneTOP,
    Temporary,
    MODEREF,
    MASKEFFECT,
    STORY,
    NPC,
    BodyShadow,
    MapCollider,
    Effect,
    CreateRole = 31,
}
