using InterMsg;
using Lantern.Engine;

namespace Lantern;

public static partial class Global
{
    public static string GetMapID() => mInterClient.OrNull()?.mMap.mMap_ID.Split('#')[0] ?? "";

    public static bool IsInCrossServer() => DisplayMap.mServerId == DisplayMap.mServerCrossId;

    public static bool IsIPhoneX() => false;

    public static void SetUICameraSize(float size)
    {
        Ui.Camera.OrthographicSize = size * 150;
        Ui.Camera.Node.LocalScale = new(150);
    }

    /// <summary>Gives back what nobody refers to any more.</summary>
    public static void UnloadUnusedAssets() => GC.Collect();

    public static UIEffectNode? ShowUIEffectPanel(
        string effect_name, float duration, float interval_time, float begin_delayTime, bool isScene, Action? callback) => null;
}

public sealed partial class InterClient
{
    public void BagUseItem(int position, int type_id, int use_count, int system_id, int attributetran) => Send(new cReqBagUseItem
    {
        position = position,
        type_id = type_id,
        use_count = use_count,
        system_id = system_id,
        attributetran = attributetran,
        useTag = ++mUseItemSendTag,
    });
}
