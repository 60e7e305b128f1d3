namespace Lantern;

/// <summary>The screen of the update is up.</summary>
internal sealed class UpdateStage : IStage
{
    public string Name => "update";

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

    public bool Reached => GameSdkManager.instance.LoginVerifySucceed && Panels.Of<NewLoginData>("login") is { loginPanel.Active: true };

    public string Waiting => GameSdkManager.instance.LoginVerifySucceed ? "the panel 'login'" : "the account";
}
