using System.Numerics;

namespace Lantern;

/// <summary>
/// What all characters are copied from: the nodes that carry a figure, without one. The character's own node never turns; his
/// figure stands in a node that looks south, and turns in there.
/// </summary>
public static class CharacterTemplate
{
    /// <summary>About the middle of somebody who stands.</summary>
    private const float EyeLevel = 1;

    public static Node Make<T>(string name) where T : Player3D, new()
    {
        var node = Node.Template(name);
        var character = node.Add<T>();
        character.buffParent = Node.Template("Buffs", node);
        var pivot = Node.Template("CameraPivot", node);
        pivot.LocalPosition = new Vector3(0, EyeLevel, 0);
        character.CameraTarget = Node.Template("CameraTarget", pivot);
        var looks = node.Add<Player3DLoadRenderComponent>();
        looks.playerRoot = Node.Template("Figure", node);
        looks.playerRoot.LocalAngles = new Vector3(0, 180, 0);
        looks.playerModelTransform = Node.Template("Model", looks.playerRoot);
        looks.playerMountTf = Node.Template("Rider", looks.playerModelTransform);
        looks.playerMountTf2 = Node.Template("Passenger", looks.playerModelTransform);
        Layers.SetAll(node, Layers.NumberOf("Game"));
        return node;
    }
}
