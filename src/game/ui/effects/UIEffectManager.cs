using InterSource;

namespace Lantern;

/// <summary>An effect that shall be shown inside a panel.</summary>
public partial class UIEffectParam
{
    public string effectName = "";

    /// <summary>The effect is drawn right over this picture; none: over the one that it hangs on.</summary>
    public Sprite? uiCenterSprite;
    public bool isUseShardedMat = true;
    public Node? parentTf;
    public Action<Node>? loadDoneAction;
}

/// <summary>Puts effects into panels. Each is loaded once, and given back when nobody shows it any more.</summary>
public sealed partial class UIEffectManager
{
    private readonly Dictionary<string, Node> effDic = [];
    private readonly Dictionary<string, int> effCount = [];
    private readonly Dictionary<string, List<UIEffectParam>> effParamDic = [];

    private UIEffectManager() => Scene.Ended += () =>
    {
        effDic.Clear();
        effCount.Clear();
        effParamDic.Clear();
    };

    public static UIEffectManager Instance { get; } = new();

    /// <summary>Brings an effect to <see cref="LoadCompleted"/>: from its package, or from a test that takes its time.</summary>
    public static Action<string, StaticData.SourceLoderType> Fetch { get; set; } =
        (name, kind) => Global.netload.LoadGameAsset(name, Instance.LoadCompleted, name, sourceLoderType: kind, always: true);

    public void LoadUIEffect(UIEffectParam effectParam, StaticData.SourceLoderType loaderType)
    {
        var name = effectParam.effectName;
        if (effDic.ContainsKey(name))
        {
            if (effectParam.parentTf) DoComplete(effectParam);
            else LoggerHelper.Warning("已有资源加载UI特效参数父对象为空！！！ " + name, null, true);
        }
        else if (effParamDic.TryGetValue(name, out var waiting)) waiting.Add(effectParam);
        else
        {
            effParamDic[name] = [effectParam];
            Fetch(name, loaderType);
        }
    }

    public void LoadCompleted(object? retVal, object? param)
    {
        var name = param as string ?? "";
        // Taken first: who asks again after a failure gets another attempt.
        if (!effParamDic.Remove(name, out var waiting)) return;
        if (retVal is not Node template)
        {
            LoggerHelper.Error("加载UI特效出错！！！");
            LoggerHelper.Error("找不到特效资源：" + name);
            return;
        }
        foreach (var request in waiting)
        {
            // The panel may have closed since.
            if (!request.parentTf)
            {
                LoggerHelper.Warning("加载UI特效参数父对象为空！！！ " + name);
                continue;
            }
            effDic[name] = template;
            DoComplete(request);
        }
    }

    public void DoComplete(UIEffectParam effectParam)
    {
        var name = effectParam.effectName;
        var effect = Model3DLoader.Clone(effDic[name], ModelLayer.Pane, effectParam.parentTf)!;
        effect.QXReset();
        SetUICenterSprite(effect, effectParam.uiCenterSprite ? effectParam.uiCenterSprite : effectParam.parentTf!.GetAbove<Sprite>());
        effect.Add<UIEffectController>().Init(name);
        effCount[name] = effCount.GetValueOrDefault(name) + 1;
        effectParam.loadDoneAction?.Invoke(effect);
    }

    public void SetUICenterSprite(Node? effect, Sprite? centre)
    {
        if (effect && centre) effect.Need<RenderQueueBySprite>().SetRenderAction(centre);
    }

    /// <summary>One that was shown is gone.</summary>
    public void ClearUIEffect(string name)
    {
        if (!effCount.TryGetValue(name, out var count)) return;
        if (count > 1)
        {
            effCount[name] = count - 1;
            return;
        }
        effCount.Remove(name);
        effDic.Remove(name);
    }

    /// <summary>With every change of maps.</summary>
    public void UnloadEff() { }
}

/// <summary>Tells the manager of the end of an effect.</summary>
public sealed class UIEffectController : Component
{
    public string effectName = "";

    public void Init(string name) => effectName = name;

    protected override void OnDestroy() => UIEffectManager.Instance.ClearUIEffect(effectName);
}
