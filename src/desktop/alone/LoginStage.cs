using Lantern.Engine;

namespace Lantern;

/// <summary>The screen of the update is up.</summary>
internal sealed class UpdateStage : IStage
{
    public string Name => "update";

    public string Panel => "loadingpanel";

    public string? After => null;

    public bool Reached => UIManager.GetInstance().IsPanelDisplay("loadingpanel");

    public string Waiting => "the panel 'loadingpanel'";
}

/// <summary>Start-up answer, update, patch, tables and shared packages, until the login can open.</summary>
internal sealed class StartStage : IStage
{
    public string Name => "start";

    public string? After => "update";

    public bool Reached => AssetsManager.FinishUpdateProcess;

    public string Waiting => AssetsManager.FinishParseJsonDB ? "what all panels share" : "the tables";
}

/// <summary>The login screen is there, and the account is known.</summary>
internal sealed class LoginStage : IStage
{
    public string Name => "login";

    public string? After => "start";

    public bool Reached => GameSdkManager.instance.LoginVerifySucceed
        && Panels.Of<NewLoginData>("login") is { loginPanel.Active: true } login && login.Node.Need<Panel>().Alpha > 0;

    public string Waiting => GameSdkManager.instance.LoginVerifySucceed ? "the panel 'login'" : "the account";
}

/// <summary>The notices that the first login shows.</summary>
internal sealed class NewsStage : IStage
{
    public string Name => "news";

    public string Panel => "bullentinpanel";

    public string? After => "login";

    public bool Reached => Panels.Of<BullentinControllerView>("bullentinpanel") != null;

    public string Waiting => "the notices";
}

/// <summary>The notices are put away, and the button to enter waits.</summary>
internal sealed class DoorStage : IStage
{
    public string Name => "door";

    public string Panel => "login";

    public string? After => "news";

    public bool Reached => !UIManager.GetInstance().IsPanelDisplay("bullentinpanel");

    public string Waiting => "the notices to close";

    public void Step() => Panels.Of<BullentinControllerView>("bullentinpanel").OrNull()?.Close();
}

/// <summary>All servers to choose from.</summary>
internal sealed class ServersStage : IStage
{
    public string Name => "servers";

    public string Panel => "serverlistpanel";

    public string? After => "news";

    public bool Reached => Panels.Of<SelectListPanelData>("serverlistpanel") != null;

    public string Waiting => "the list of servers";

    public void Step()
    {
        Panels.Of<BullentinControllerView>("bullentinpanel").OrNull()?.Close();
        if (!UIManager.GetInstance().IsPanelDisplay("serverlistpanel")) Panels.Of<NewLoginData>("login").OrNull()?.Change_Server();
    }
}
