using Lantern.Engine;
using static InterSource.StaticData;

namespace Lantern;

/// <summary>Blessings and ailments that are shown of somebody.</summary>
public partial class BuffManagerData
{
    public static BuffManagerData? Instance;
    public static BuffManagerData? InstanceOther;

    public virtual void Clear() { }
}

/// <summary>Fights by itself.</summary>
public partial class HookController : Component
{
    public static HookController? instance;

    public bool mIsHooking;

    /// <summary>On, off, or the other way round without a value; the event "hook" does the same.</summary>
    public void Hook(object? param) { }

    public void ReSetHookButton() { }

    /// <summary>On some maps fights begin only after a count-down.</summary>
    public void SetWait() { }
}

/// <summary>Red edges of the screen when little life is left.</summary>
public partial class LessLifeWarn : Component
{
    public void CloseRedShine()
    {
        if (Node.Get<Panel>() is { } panel) panel.Alpha = 0;
    }
}

/// <summary>Calls for help of players who lie dead.</summary>
public static partial class DeadHelpPanel
{
    public static readonly Dictionary<int, DeadHelpSysSpace.DeadHelpData> msgDic = [];

    public static void AddParam(DeadHelpSysSpace.DeadHelpData data)
    {
        var known = msgDic.ContainsKey(data.nIndex);
        msgDic[data.nIndex] = data;
        MsgDispatch.SendMsg(known ? "DeadHelpPanel_RefreshParam" : "DeadHelpPanel_AddParam", data);
    }

    public static void DeleteParam(int index)
    {
        if (!msgDic.Remove(index)) LoggerHelper.Debug("No call for help " + index);
    }
}

public static partial class SkillEffect3DLoader
{
    public static void LoadEffect(string url, LoadCallback callBack, object? param, bool DontDestroy) =>
        Global.netload.LoadGameAsset(url, callBack, param, DontDestroy: DontDestroy, sourceLoderType: SourceLoderType.EFECT);
}
