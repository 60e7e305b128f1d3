namespace Lantern;

/// <summary>Asks for a picture, mostly for a widget that is to show it.</summary>
public sealed class UITextureParam(Node target)
{
    /// <summary>Who asks; nobody cares for the answer once it is gone.</summary>
    public Node target = target;
    public string texturePath = "";
    public TexturePicture? texture;

    /// <summary>The widget takes the size of the picture.</summary>
    public bool isMakePixelPerfect;
    public Action<Texture, UITextureParam>? loadDoneAction;
    public object? otherParam;

    /// <summary>Empties the widget at once; else the old picture stays until the new one is there.</summary>
    public bool clearNow = true;

    /// <summary>Counts the requests of the widget: only the latest fills it.</summary>
    public int callIndex;
}

/// <summary>Remembers on the node of a widget which picture it holds, and gives it back in the end.</summary>
public sealed class UITextureController : Component
{
    private int callIndex;

    public string texturePath { get; private set; } = "";

    public void Init(string path) => texturePath = path;

    public void SetIndex() => callIndex++;

    public int GetIndex() => callIndex;

    protected override void OnDestroy() => UITextureManager.Instance.ClearTexture(texturePath);
}
