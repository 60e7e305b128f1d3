using System.Numerics;
using Lantern.Engine;

namespace Lantern;

/// <summary>Where a boss is about to strike.</summary>
public partial class bossbigskilleffectData : Component
{
    public Node? mEffect;

    /// <param name="size">In hundredths of what the effect measures; without it the effect stays as it is.</param>
    public void InitSize(object? size)
    {
        if (size is not int hundredths || !mEffect) return;
        LoggerHelper.Debug("size==" + hundredths);
        Scale(mEffect, new Vector3(hundredths / 100f, hundredths / 100f, 0));
    }

    private static void Scale(Node node, Vector3 scale)
    {
        if (!node.Active) return;
        node.LocalScale = scale;
        foreach (var part in node.Children) Scale(part, scale);
    }
}
