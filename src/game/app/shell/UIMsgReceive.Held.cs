using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>Packages whose object stays in the scene, and panels that wait for their moment.</summary>
public sealed partial class UIMsgReceive
{
    /// <summary>Keeps what scripts share.</summary>
    internal const string ScriptData = "luaglobaldata";

    private const string Reminder = "friendlytipspanel";

    public LuaBehaviour? luaglobaldataBehaviour;

    /// <summary>A copy of something that came with the program; none when it is missing.</summary>
    private static T? Make<T>(string resource, Node? parent, Vector3 place = default) where T : Component
    {
        var template = Resources.Load<Node>(resource);
        if (!template) return null;
        var copy = template.Copy(parent);
        copy.PlaceLocally(place, Vector3.Zero, Vector3.One);
        return copy.Get<T>();
    }

    /// <summary>Once in a scene.</summary>
    public void LoadAssetBundle(string name)
    {
        if (Scene.Find(name + "(Clone)") == null) Global.netload.LoadGameAsset(name, loadCompleted, name, needDecode: false);
    }

    public void loadCompleted(object? obj, object? param)
    {
        var name = param as string ?? "";
        if (obj is not Node template || (name.Length > 0 && Scene.Find(name + "(Clone)"))) return;
        var copy = template.Copy(name == Reminder ? Windows : null);
        copy.Name = template.Name + "(Clone)";
        if (name == Reminder) copy.PlaceLocally(Vector3.Zero, Vector3.Zero, Vector3.One);
        if (name == ScriptData) luaglobaldataBehaviour = copy.Get<LuaBehaviour>();
    }

    /// <summary>A function that led to another map opens again when the player comes back from there.</summary>
    public void OpenFailedUI(object? param)
    {
        if (SystemOpenUtil.enterOpenUIID == 0) return;
        if (QxWindowMgrView.Instance.OrNull()?.curWindow.OrNull()?.curMenuItem is { } item) UIManager.GetInstance().Close(item.title);
        var function = SystemOpenUtil.enterOpenUIID;
        SystemOpenUtil.enterOpenUIID = 0;
        SystemOpenUtil.OpenPanel(function);
    }

    public void Hide_HideUIBtn(object? param) => hideUIBtn.QXHide();

    public IEnumerator WaitSendHDTS(string text)
    {
        if (loadController) yield return DelayWaitCache.Delay_2;
        HDTSData.HDTSSeed = -1;
        ModelManager.Instance.Get<LogicLibrary.BigNewIconLogic>().OpenHDTSPanel(text);
    }

    public void ShowLoadingBar(int Type, int Depth)
    {
        if (!loadController) return;
        SetDepth(loadController.Node, Depth, 1, false);
        loadController.StartLoadProcess(Type, false);
    }
}
