using static InterSource.StaticData;

namespace Lantern;

public sealed partial class Model3DLoader
{
    private const string Tag = "model3d";

    public void BeginLoadModel(
        string idStr, LoadModelCallBack? callBack, ModelLayer layer, object? param, bool DontDestroy, int aniControlKey,
        SourceLoderType sourceLoderType) =>
        Global.netload.LoadGameAsset(
            idStr, OnLoadModelDone,
            new LoadModelParam(callBack, param, layer, idStr, DontDestroy, aniControlKey, sourceLoderType),
            Tag, DontDestroy, true, sourceLoderType, overtakes: IsAwaited(layer, DontDestroy));

    /// <summary>Such a figure would else come last of all who stand in a full town.</summary>
    /// <param name="isOwn">Only the player's own models stay in memory.</param>
    private static bool IsAwaited(ModelLayer layer, bool isOwn) => isOwn || layer == ModelLayer.STORY || IsOnPanel(layer);

    private static bool IsOnPanel(ModelLayer layer) => layer is ModelLayer.Pane or ModelLayer.UIMODE or ModelLayer.Temporary;

    public void OnLoadModelDone(object? retVal, object? param)
    {
        var request = (LoadModelParam)param!;
        if (retVal is not Node model)
        {
            LoggerHelper.Error($"加载模型:{request.idStr}失败");
            return;
        }
        if (request.aniControlKey == 0)
        {
            SafeCallBack(request.callBack, model, request.callBackParam);
            return;
        }
        var row = JsonDB.Get_ani_dicDB(request.aniControlKey);
        var controller = row?._controller_name ?? DisplayGround.createCharacterAniContr.GetValueOrDefault(request.aniControlKey);
        if (string.IsNullOrEmpty(controller))
        {
            // Better a model that stands still than none.
            LoggerHelper.Error("找不到动画控制器: " + request.aniControlKey);
            SafeCallBack(request.callBack, model, request.callBackParam);
            return;
        }
        var culling = row is null ? AnimatorCulling.Pose : (AnimatorCulling)row._aniCull;
        Global.netload.LoadGameAsset(
            controller, OnLoadAnimatorControllerDone,
            new LoadAnimatorControllerParam(request.callBack, request.callBackParam, model, controller, culling),
            Tag, request.DontDestroy, true, request.sourceLoderType, always: true,
            overtakes: IsAwaited(request.layer, request.DontDestroy));
    }

    /// <summary>The shared model keeps the controller, so that every copy has it.</summary>
    public void OnLoadAnimatorControllerDone(object? retVal, object? param)
    {
        var request = (LoadAnimatorControllerParam)param!;
        if (retVal is not AnimatorController controller) LoggerHelper.Error($"加载动画控制器:{request.controllerName}失败");
        else if (request.modelGameObject.GetBelow<Animator>() is { } animator)
        {
            animator.Controller = controller;
            animator.Culling = request.cullingMode;
        }
        SafeCallBack(request.callBack, request.modelGameObject, request.callBackParam);
    }

    public void SafeCallBack(LoadModelCallBack? callback, Node? model, object? param)
    {
        if (callback is not null && model && ShouldCallbackBeCalled(callback) && ShouldParamNotBeDestroyed(param)) callback(model, param);
    }

    public bool ShouldCallbackBeCalled(Delegate callback) => callback.Target is not EngineObject { Destroyed: true };

    public bool ShouldParamNotBeDestroyed(object? param) => param is not EngineObject { Destroyed: true };

    private sealed record LoadModelParam(
        LoadModelCallBack? callBack, object? callBackParam, ModelLayer layer, string idStr, bool DontDestroy, int aniControlKey,
        SourceLoderType sourceLoderType);

    private sealed record LoadAnimatorControllerParam(
        LoadModelCallBack? callBack, object? callBackParam, Node modelGameObject, string controllerName, AnimatorCulling cullingMode);
}
