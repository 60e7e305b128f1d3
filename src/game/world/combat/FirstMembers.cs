using Lantern.Engine;
using static InterSource.StaticData;

namespace Lantern;

/// <summary>Blessings and ailments that are shown of somebody.</summary>
public partial class BuffManagerData
{
    public static BuffManagerData? Instance;
    public static BuffManagerData? InstanceOther;

    public virtual void Clear() { }

    public virtual void Init(uint id) { }

    /// <summary>Whose blessings are shown.</summary>
    public virtual uint LogicGetTargetParam() => 0;
}

/// <summary>Fights by itself.</summary>
public partial class HookController : Component
{
    public static HookController? instance;

    public bool mIsHooking;
    public readonly FubenNavigate fubenNavigate = new();

    /// <summary>On, off, or the other way round without a value; the event "hook" does the same.</summary>
    public void Hook(object? param) { }

    public void ReSetHookButton() { }

    /// <summary>On some maps fights begin only after a count-down.</summary>
    public void SetWait() { }
}

/// <summary>Leads through dungeons that have a way to their monsters.</summary>
public partial class FubenNavigate
{
    public bool isInFuben;

    public void NeedNavigate() => isInFuben = true;

    public void NoNavigate() => isInFuben = false;
}

/// <summary>Names of blessings that fly up.</summary>
public static partial class BuffWordManagerData
{
    public sealed class PlayParam
    {
        public int buffID;
        public int time_;
    }
}

/// <summary>Where a boss is about to strike.</summary>
public partial class bossbigskilleffectData : Component
{
    public void InitSize(object? size) { }
}

/// <summary>Red edges of the screen when little life is left.</summary>
public partial class LessLifeWarn : Component
{
    public static bool couldShow;
    public long lastHp;

    public void TellGetHurt() { }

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
