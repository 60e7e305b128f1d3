using System.Numerics;

namespace Lantern;

/// <summary>A frame whose title is a picture; sent with the event <c>SHOW_PUBYYBGPREFAB</c>.</summary>
public sealed class PubYYbgParam
{
    /// <summary>Name of the picture.</summary>
    public string TitleName = "";
    public Node? Parent;
    public Action? CloseFunction;
    public Vector3 LocalPostion;
    public Vector3 LocalRotation;
    public Vector3 LocalScale = Vector3.One;
}

public sealed partial class PubYYbgPrefabData : Component
{
    public Action? closeFunc;

    public void Init(PubYYbgParam? param)
    {
        if (param is null)
        {
            LoggerHelper.Error("调用通用框传入参数错误！！");
            return;
        }
        SetTransform(param.Parent, param.LocalPostion, param.LocalRotation, param.LocalScale);
        SetTitle(param.TitleName);
        SetCloseBtn(param.CloseFunction);
    }

    public void SetTransform(Node? parent, Vector3 place, Vector3 angles, Vector3 scale)
    {
        Node.SetParent(parent);
        Node.PlaceLocally(place, angles, scale);
    }

    public void SetTitle(string picture)
    {
        img_Title_spr.SpriteName = picture;
        img_Title_spr.MakePixelPerfect();
    }

    public void SetCloseBtn(Action? close)
    {
        closeFunc = close;
        close_btn_btn.OnClick(OnClose);
    }

    public void OnClose(Node go)
    {
        if (closeFunc is not { } close) return;
        close();
        Global.OpenCloseSound();
    }
}
