namespace Lantern;

/// <summary>The plates and bubbles over everybody's head.</summary>
public static partial class SceneUIManager
{
    private const string Plates = "SceneHeadNameItemPool";
    private const string Bubbles = "SceneHeadTalkItemPool";

    /// <summary>By the number of the node that they follow.</summary>
    public static readonly Dictionary<int, SceneHeadNameItemData> sceneObjHeadNames = [];
    public static readonly Dictionary<int, SceneHeadTalkItemData> sceneNpcHeadsTalk = [];

    public static SceneHeadNameItemData? PlateOf(uint id)
    {
        if (DisplayMap.mLayerMid?.find_object(id) is not { Destroyed: false } thing) return null;
        return sceneObjHeadNames.GetValueOrDefault(thing.Node.InstanceId).OrNull();
    }

    public static void UpdateScenePlayerHeadInfo(HeadInfo info)
    {
        if (!info.modelTf || DisplayMap.mLayerMid?.find_object(info.userTempID) is not { Destroyed: false } thing)
        {
            LoggerHelper.Debug("SceneUIManager.UpdateScenePlayerHeadInfo,dpObj==null");
            return;
        }
        if (Need(sceneObjHeadNames, Plates, info.modelTf, Global.uiMsgReceive.OrNull()?.headNames) is { } plate)
        {
            plate.SetObjectData(info.userTempID, info.modelTf, info.objectType);
            plate.Node.Name = thing.mName;
            plate.SetInfoShow(info.show);
        }
        LetTalk(info);
    }

    public static void DestroySceneObjectHeadInfo(int instanceID)
    {
        if (sceneObjHeadNames.Remove(instanceID, out var plate) && plate)
        {
            plate.OnClose();
            PoolManager.Instance().Recycle(Plates, plate.Node);
        }
        DisposeSceneNpcTalk(instanceID);
    }

    public static void ShowScenePlayerHeadInfo(object? param)
    {
        if (BusParam.Get(param, "instanceID") is not { } id || BusParam.Get(param, "show") is not { } show) return;
        sceneObjHeadNames.GetValueOrDefault(Convert.ToInt32(id)).OrNull()?.SetInfoShow(show is true);
    }

    /// <summary>The one that follows the node already, else one from the pool.</summary>
    private static T? Need<T>(Dictionary<int, T> all, string pool, Node target, Panel? parent) where T : Component
    {
        if (all.TryGetValue(target.InstanceId, out var known) && known) return known;
        if (!parent || PoolManager.Instance().Spawn(pool, parent.Node).OrNull()?.Get<T>() is not { } made) return null;
        return all[target.InstanceId] = made;
    }
}
