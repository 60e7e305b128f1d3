using System.Collections;
using System.Numerics;
using static InterSource.StaticData;

namespace Lantern;

/// <summary>A thing that lies on the ground until somebody picks it up.</summary>
public sealed partial class DisplayObjectItem : DisplayPixesObject
{
    private const float ShineAfter = 0.5f;

    public float endX;
    public float endY;
    public uint sceneTempID;
    public InterItemDef? itemDef;

    // Light around what is precious, by quality

    public Node? objEffect3;
    public Node? objEffect4;
    public Node? objEffect5;
    public Node? objEff3;
    public Node? objEff4;
    public Node? objEff5;

    private DelayedCall? shining;
    private Routine? mCheckAutoPickUpCor;

    public void Display_ObjectItem(InterGhost interGhost)
    {
        sceneTempID = interGhost.mID;
        (endX, endY) = (interGhost.mX, interGhost.mY);
        if (!InterClient.mItemDesp2.TryGetValue(interGhost.mCloth, out itemDef) || itemDef._DB is not { } row)
        {
            LoggerHelper.Debug("DisplayObjectItem.Display_ObjectItem，物品表配置找不到，itemID:" + interGhost.mCloth);
            SetPositionLogic(endX, endY);
            return;
        }
        LoadItemModel(row);
        EndStage();
    }

    public void LoadItemModel(itemdefDB itemDB) => LoadModel(ModelOf(itemDB), 1);

    public void LoadModel(string idStr, float mSacle) =>
        Global.netload.LoadGameAsset(idStr, OnLoadModelDone, mSacle, "model3dpre", sourceLoderType: SourceLoderType.QXASSET);

    public void OnLoadModelDone(object? retVal, object? param)
    {
        if (retVal is not Node template || Destroyed) return;
        var model = template.Copy(Node);
        if (param is float size) model.LocalScale = new Vector3(size);
    }

    public void EndStage()
    {
        SetPositionLogic(endX, endY);
        shining?.Cancel();
        shining = After(ShineAfter, ShowEffect);
        mCheckAutoPickUpCor?.Stop();
        mCheckAutoPickUpCor = StartRoutine(CheckIfAutoPickUp(sceneTempID, endX, endY));
    }

    /// <summary>Some maps hand over whatever falls there.</summary>
    public IEnumerator CheckIfAutoPickUp(uint sceneTempID, float x, float y)
    {
        yield return Wait.RealSeconds(1);
        if (Global.MapRow?._special.Contains("autopickup") == true) Global.mInterClient.OrNull()?.PickUp(sceneTempID, x, y);
    }

    public void ShowEffect()
    {
        var quality = itemDef?._DB?._quality ?? 0;
        if (HolderOf(quality) is not { ActiveSelf: false } holder) return;
        holder.SetActive(true);
        Global.netload.LoadGameAsset(
            $"dropquality{quality}_effect", OnLoadCollectItemEffectDone, quality, "model3dpre", sourceLoderType: SourceLoderType.EFECT);
    }

    /// <summary>The parameter is the quality.</summary>
    public void OnLoadCollectItemEffectDone(object? retValue, object? param)
    {
        if (retValue is not Node template || Destroyed || param is null) return;
        var quality = BusParam.Get<int>(param, "quality");
        var light = HolderOf(quality) is { } holder ? template.Copy(holder) : null;
        switch (quality)
        {
            case 3: objEff3 = light; break;
            case 4: objEff4 = light; break;
            case 5: objEff5 = light; break;
        }
        MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, "dropitem", true);
    }

    protected override void OnCreate() => mNeedUpdate = mNeedPostRender = true;

    protected override void OnDestroy()
    {
        shining?.Cancel();
        Motion.Kill(Node);
        mCheckAutoPickUpCor?.Stop();
        MsgDispatch.SendMsg(LocalMsgType.DESTROY_SCENE_PLAYER_HEAD_INFO, Node.InstanceId);
    }

    private Node? HolderOf(int quality) => quality switch
    {
        3 => objEffect3,
        4 => objEffect4,
        5 => objEffect5,
        _ => null,
    };

    private static string ModelOf(itemdefDB item) => (item._drop_icon, item._quality) switch
    {
        (1, _) => "70103",
        (2, _) => "70104",
        (3, _) => "70106",
        (4, _) => "70101",
        (5, _) => "70102",
        (6, _) => "70107",
        (_, 3 or 4) => "70105_2",
        (_, 5 or 6) => "70105_3",
        _ => "70105_1",
    };
}
