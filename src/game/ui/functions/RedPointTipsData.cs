using Lantern.Engine;

namespace Lantern;

/// <summary>Whether there is something to do behind a tab, a button or an icon.</summary>
public static partial class RedPointTipsData
{
    public static bool HasRedPoint(int id) => Global.mInterClient.OrNull()?.mRedPointDic.GetValueOrDefault(id) > 0;
}
