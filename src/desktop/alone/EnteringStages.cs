using Lantern.Engine;

namespace Lantern;

/// <summary>The account has no character yet, so the stage for making one opens.</summary>
internal sealed class CreatedStage : IStage
{
    private bool pressed;

    public string Name => "created";

    public string? After => "login";

    public bool Reached => Global.mInterClient is { Destroyed: false, mCharList.Count: > 0 };

    public string Waiting => "a character";

    public void Step()
    {
        if (!pressed && Panels.Of<NewLoginData>("login") is { } login && login.StartCollider.Enabled)
        {
            pressed = true;
            login.Enter_Game();
        }
        if (UIManager.GetInstance().IsPanelDisplay("login") || asked || !pressed) return;
        asked = true;
        Global.mInterClient!.CreateCharacter("Lin Qingshan", 100, 201, 1, "", 1);
    }
    private bool asked;
}

internal sealed class WorldStage : IStage
{
    private bool pressed;
    public string Name => "world";

    public string? After => "created";

    public bool Reached => DisplayMap.mGround is { Destroyed: false, initflag: DisplayGround.Shown } && since++ > 90;
    private int since;

    public string Waiting => "the map";

    public void Step()
    {
        if (pressed) return;
        pressed = true;
        MsgDispatch.SendMsg(LocalMsgType.USERENTERGAME, EnterGameRequest.Of(Global.mInterClient!.mCharList[0]));
    }
}

internal static class Panels
{
    public static T? Of<T>(string name) where T : Component =>
        UIManager.GetInstance().IsPanelDisplay(name) ? Scene.Find(name).OrNull()?.GetBelow<T>() : null;
}
