using System.Numerics;

namespace MarloEngine;

/// <summary>Single parts of a node's local place. Each answers the node, so calls can be chained.</summary>
public static class TransformExpand
{
    public static Node QXSetX(this Node node, float x) => Move(node, node.LocalPosition with { X = x });

    public static Node QXSetY(this Node node, float y) => Move(node, node.LocalPosition with { Y = y });

    public static Node QXSetZ(this Node node, float z) => Move(node, node.LocalPosition with { Z = z });

    public static Node QXSetXY(this Node node, float x, float y) => Move(node, node.LocalPosition with { X = x, Y = y });

    public static Node QXSetXYZ(this Node node, float x, float y, float z) => Move(node, new Vector3(x, y, z));

    public static Node QXSetScaleX(this Node node, float x) => Scale(node, node.LocalScale with { X = x });

    public static Node QXSetScaleY(this Node node, float y) => Scale(node, node.LocalScale with { Y = y });

    public static Node QXSetScaleZ(this Node node, float z) => Scale(node, node.LocalScale with { Z = z });

    public static Node QXSetScaleXY(this Node node, float x, float y) => Scale(node, node.LocalScale with { X = x, Y = y });

    public static Node QXSetScaleAll(this Node node, float scale) => Scale(node, new Vector3(scale));

    public static Node QXSetEulerAnglesX(this Node node, float x) => Turn(node, node.LocalAngles with { X = x });

    public static Node QXSetEulerAnglesY(this Node node, float y) => Turn(node, node.LocalAngles with { Y = y });

    public static Node QXSetEulerAnglesZ(this Node node, float z) => Turn(node, node.LocalAngles with { Z = z });

    public static Node QXReset(this Node node)
    {
        node.PlaceLocally(Vector3.Zero, Vector3.Zero, Vector3.One);
        return node;
    }

    private static Node Move(Node node, Vector3 place)
    {
        node.LocalPosition = place;
        return node;
    }

    private static Node Scale(Node node, Vector3 scale)
    {
        node.LocalScale = scale;
        return node;
    }

    private static Node Turn(Node node, Vector3 angles)
    {
        node.LocalAngles = angles;
        return node;
    }
}
