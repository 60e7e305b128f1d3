namespace Lantern;

/// <summary>Older names of the same setters, which scripts call.</summary>
public static class TransformUtil
{
    public static void SetX(Node node, float x) => node.QXSetX(x);

    public static void SetY(Node node, float y) => node.QXSetY(y);

    public static void SetZ(Node node, float z) => node.QXSetZ(z);

    public static void SetXY(Node node, float x, float y) => node.QXSetXY(x, y);

    public static void SetScaleX(Node node, float x) => node.QXSetScaleX(x);

    public static void SetScale(Node node, float scale) => node.QXSetScaleAll(scale);

    public static void SetEulerAnglesY(Node node, float y) => node.QXSetEulerAnglesY(y);

    public static void SetEulerAnglesZ(Node node, float z) => node.QXSetEulerAnglesZ(z);
}
