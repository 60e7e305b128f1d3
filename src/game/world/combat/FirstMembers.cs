using Lantern.Engine;
using static InterSource.StaticData;

namespace Lantern;

/// <summary>The player's settings of battle and effects.</summary>
public static partial class Setting3DStatic
{
    public static bool openMusic = true;
    public static float musicValue = 0.5f;
    public static bool openSound = true;
    public static float soundValue = 0.5f;
    public static bool hideEffect;
    public static bool hideEffectYinJi;

    public static void LoadData() { }

    public static void OnUIEnterGame() { }

    /// <summary>For scripts: called while the frame rate is poor.</summary>
    public static void HideEffect() { }
}

public static partial class SkillUtil
{
    /// <summary>-1 for none.</summary>
    public static int bestSkillIndex = -1;

    public static void RefreshAutoSkillSetting() { }

    /// <summary>Builds its lookups when the tables are there.</summary>
    public static void InitDBdata() { }
}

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

    public void ReSetHookButton() { }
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
