/*
 * Announces that dependency packages are ready as soon as LoadPreAssets is called, without waiting
 * for a load, and takes pictures off widgets. A UITextureParam carries one picture request, from
 * its target and path to the action for its end.
 */
using Lantern.Engine;

namespace Lantern;

/// <summary>Holds what all panels share: atlases, shaders, and packages that others refer to.</summary>
public partial class AssetsCacheManager : Component
{
    private static AssetsCacheManager? single;

    /// <summary>
    /// The first use creates the node and keeps its component in the same expression, so later
    /// calls get that one.
    /// </summary>
    public static AssetsCacheManager instance => single ? single : single = new Node(nameof(AssetsCacheManager)).Add<AssetsCacheManager>();

    public void LoadAtlas() { }

    public void LoadPreAssets() => MsgDispatch.SendMsg(LocalMsgType.UPDATE_LOAD_DEP_COMPLETE, null, true);

    public void LoadShader() { }
}

public partial class NetLoaderMaster
{
    public static void SetDBGlobalDic() { }
}

/// <summary>Single pictures, shared by all that show them.</summary>
public partial class UITextureManager
{
    public static UITextureManager Instance { get; } = new();

    public void LoadTexture(UITextureParam textureParam, bool isBytes) { }

    public void ClearTexture(TexturePicture texture) => texture.MainTexture = null;
}

public sealed class UITextureParam(Node target)
{
    public Node target = target;
    public string texturePath = "";
    public TexturePicture? texture;
    public bool isMakePixelPerfect;
    /// <summary>
    /// Gets the request along with the texture, so one handler can serve many requests.
    /// </summary>
    public Action<Texture, UITextureParam>? loadDoneAction;
    public object? otherParam;
    public bool clearNow = true;
    public int callIndex;
}
