/*
 * Takes charge of one boss effect and fits its size on demand. Awake binds the announced effect
 * and gives it two delegates: one sizes it, the other removes the listener when the effect is
 * destroyed.
 */
using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>Fits the warning before a boss's great blow to its reach.</summary>
public sealed class bossbigskilleffectLogic
{
    private const string Made = "bossbigskilleffectLogic_Awake";

    public bossbigskilleffectData? mData;

    public bossbigskilleffectLogic() => MsgDispatch.AddListener(Made, Awake);

    /// <summary>The next effect has a logic of its own.</summary>
    public void Awake(object? param)
    {
        if (mData || param is not bossbigskilleffectData host) return;
        mData = host;
        (host.LogicOnDestroy, host.LogicInitSize) = (_ => MsgDispatch.RemoveListener(Made, Awake), InitSize);
    }

    public void InitSize(object? param)
    {
        // Only an int counts; null or another number type changes nothing.
        if (param is not int size || mData.OrNull()?.mEffect is not { Destroyed: false } effect) return;
        LoggerHelper.Debug("size==" + size);
        // A size of 250 gives a scale of 2.5 across and up.
        Scale(effect, new Vector3(size / 100f, size / 100f, 0));
    }

    private static void Scale(Node node, Vector3 scale)
    {
        // An inactive node is passed over with all that lies below it.
        if (!node.Active) return;
        node.LocalScale = scale;
        foreach (var part in node.Children) Scale(part, scale);
    }
}
