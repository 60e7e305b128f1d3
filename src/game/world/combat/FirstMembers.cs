using Lantern.Engine;
using static InterSource.StaticData;

namespace Lantern;

/// <summary>Where a boss is about to strike.</summary>
public partial class bossbigskilleffectData : Component
{
    public void InitSize(object? size) { }
}

public static partial class SkillEffect3DLoader
{
    public static void LoadEffect(string url, LoadCallback callBack, object? param, bool DontDestroy) =>
        Global.netload.LoadGameAsset(url, callBack, param, DontDestroy: DontDestroy, sourceLoderType: SourceLoderType.EFECT);
}
