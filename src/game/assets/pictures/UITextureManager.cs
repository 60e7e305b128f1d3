namespace Lantern;

/// <summary>
/// Single pictures by path: loaded once, and shared by all that show them. The last that nobody shows any more stay for a while:
/// unpacking them takes longer than all else in opening a page.
/// </summary>
public sealed class UITextureManager
{
    /// <summary>In points: eight paintings, or some seventy cards.</summary>
    private const int MostKept = 8 * 1280 * 720;

    /// <summary>Those that nobody shows, the longest unseen first.</summary>
    private readonly List<string> kept = [];
    private readonly Dictionary<string, Texture> texDic = [];
    private readonly Dictionary<string, int> texCount = [];
    private readonly Dictionary<string, int> texCallCount = [];

    private UITextureManager() => Scene.Ended += () => Drop(0);

    public static UITextureManager Instance { get; } = new();

    /// <summary>
    /// <paramref name="isBytes"/>: the path stands in the asset lists; else it is a final address. A picture that is shown
    /// already arrives inside this call.
    /// </summary>
    public void LoadTexture(UITextureParam? textureParam, bool isBytes)
    {
        if (textureParam is null) return;
        var (path, widget) = (textureParam.texturePath, textureParam.texture);
        if (textureParam.clearNow) ClearTexture(widget);
        if (path.Length == 0 || Global.netload.FilterNullTex(path)) return;
        SetCallCount(path);
        if (widget)
        {
            var controller = SetIndexController(widget.Node);
            controller.SetIndex();
            textureParam.callIndex = controller.GetIndex();
        }
        if (texDic.ContainsKey(path)) DoCompleted(textureParam);
        else if (isBytes) Global.netload.LoadTexture(path, LoadCompleted, textureParam, always: true);
        else Global.netload.LoadTextureNoBytes(path, LoadCompleted, textureParam, always: true);
    }

    /// <summary>Gives back one use of the picture.</summary>
    public void ClearTexture(string texturePath)
    {
        if (!texCount.TryGetValue(texturePath, out var count)) return;
        if (--count > 0)
        {
            texCount[texturePath] = count;
            return;
        }
        texCount.Remove(texturePath);
        kept.Add(texturePath);
        Drop(MostKept);
    }

    /// <summary>Empties the widget and gives back what it held. A picture that is still on its way no longer fills it.</summary>
    public void ClearTexture(TexturePicture? texture)
    {
        if (!texture) return;
        texture.MainTexture = null;
        if (texture.Node.Get<UITextureController>() is not { } controller) return;
        controller.SetIndex();
        var path = controller.texturePath;
        controller.Init("");
        ClearTexture(path);
    }

    public void LoadCompleted(object? retVal, object? param)
    {
        var request = param as UITextureParam;
        if (retVal is not Texture texture)
        {
            LoggerHelper.Error("加载图片出错！！！");
            if (request is null) return;
            LoggerHelper.Error("找不到图片资源：" + request.texturePath);
            CheckHasCallCount(request.texturePath);
            return;
        }
        if (request is null)
        {
            LoggerHelper.Error("加载图片参数为空！！！");
            if (!texDic.ContainsValue(texture)) texture.Dispose();
            return;
        }
        var path = request.texturePath;
        if (request.target && CheckIndexVaild(request))
        {
            Store(path, texture);
            DoCompleted(request);
            return;
        }
        if (!request.target) LoggerHelper.Debug("LoadCompleted 加载图片的对象已经不存在！！！" + path);
        // Others who wait for the path get the same texture.
        if (!CheckHasCallCount(path) && texDic.GetValueOrDefault(path) != texture) texture.Dispose();
    }

    public void DoCompleted(UITextureParam textureParam)
    {
        var path = textureParam.texturePath;
        CheckHasCallCount(path);
        if (!textureParam.target)
        {
            LoggerHelper.Debug("DoCompleted 加载图片的对象已经不存在！！！" + path);
            return;
        }
        if (!CheckIndexVaild(textureParam)) return;
        var picture = texDic[path];
        // Counted first: the old picture of the widget may be this very one.
        texCount[path] = texCount.GetValueOrDefault(path) + 1;
        kept.Remove(path);
        if (textureParam.texture is { Destroyed: false } widget)
        {
            if (!textureParam.clearNow) ClearTexture(widget);
            widget.MainTexture = picture;
            if (textureParam.isMakePixelPerfect) widget.MakePixelPerfect();
            SetController(widget.Node, path);
        }
        textureParam.loadDoneAction?.Invoke(picture, textureParam);
    }

    public void SetCallCount(string path) => texCallCount[path] = texCallCount.GetValueOrDefault(path) + 1;

    /// <summary>One request less waits for the path; whether there are more.</summary>
    public bool CheckHasCallCount(string path)
    {
        if (!texCallCount.TryGetValue(path, out var count)) return false;
        if (count > 1)
        {
            texCallCount[path] = count - 1;
            return true;
        }
        texCallCount.Remove(path);
        return false;
    }

    public UITextureController SetIndexController(Node node) => node.Get<UITextureController>().OrNull() ?? node.Add<UITextureController>();

    public UITextureController SetController(Node node, string path)
    {
        var controller = SetIndexController(node);
        controller.Init(path);
        return controller;
    }

    /// <summary>No later request of the same widget is on its way.</summary>
    public bool CheckIndexVaild(UITextureParam? textureParam)
    {
        if (textureParam is null) return false;
        if (!textureParam.texture || textureParam.texture.Node.Get<UITextureController>() is not { } controller) return true;
        if (textureParam.callIndex >= controller.GetIndex()) return true;
        var calls = $"textureParam.callIndex = {textureParam.callIndex} ctrl.GetIndex() = {controller.GetIndex()}";
        LoggerHelper.Debug($"加载图片的回调已经被更新！！！{textureParam.texturePath}   {calls}", textureParam.texture);
        return false;
    }

    /// <summary>Gives back the longest unseen, until the rest has no more points than that.</summary>
    private void Drop(int most)
    {
        var points = kept.Sum(path => texDic.TryGetValue(path, out var texture) ? texture.Width * texture.Height : 0);
        while (kept.Count > 0 && points > most)
        {
            if (texDic.Remove(kept[0], out var oldest))
            {
                points -= oldest.Width * oldest.Height;
                oldest.Dispose();
            }
            kept.RemoveAt(0);
        }
    }

    private void Store(string path, Texture texture)
    {
        if (!texDic.TryAdd(path, texture) && texDic[path] != texture) texture.Dispose();
    }
}
