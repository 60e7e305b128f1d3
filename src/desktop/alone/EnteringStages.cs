using Lantern.Engine;

namespace Lantern;

/// <summary>The account has no character yet: one is chosen and named on the terrace.</summary>
internal sealed class CreatedStage : IStage
{
    private bool pressed;
    private int ready;

    public string Name => "created";

    public string Panel => "characterpanel";

    public string? After => "login";

    /// <summary>A moment later, when everything has been faded in.</summary>
    public bool Reached => ready > 2 * Application.FrameRate;

    public string Waiting => pressed ? "the panel 'characterpanel'" : "the button to enter";

    /// <summary>What the character learns; numbers as in <see cref="RoleOffer.jobIdList"/>.</summary>
    public int School { private get; set; } = RoleOffer.jobIdList[0];

    public void Step()
    {
        Panels.Of<BullentinControllerView>("bullentinpanel").OrNull()?.Close();
        if (Panels.Of<CharacterPanelView>("characterpanel") is { Destroyed: false, stage.IsReady: true } creation)
        {
            if (ready++ > 0) return;
            creation.ChangePreJob(School);
            creation.SetSexFun(RoleOffer.Female);
            creation.inputName.Value = "Lin Qingshan";
        }
        else if (!pressed && Panels.Of<NewLoginData>("login") is { Destroyed: false, StartCollider.Enabled: true } login)
        {
            pressed = true;
            login.Enter_Game();
        }
    }
}

/// <summary>The new character stands in the world, and the name of the place is read.</summary>
internal sealed class WorldStage : IStage
{
    private bool pressed;
    private int shown;

    public string Name => "world";

    public string Panel => "mainpanel";

    public string? After => "created";

    public bool Reached => shown > 3 * Application.FrameRate;

    public string Waiting => DisplayMap.mGround ? "the map" : "the character";

    /// <summary>Greetings, scenes and guides would only be in the way; <see cref="NewcomerStage"/> shows them.</summary>
    public void Prepare(Practice.World world) => world.Get<Practice.Beginnings>().Over = true;

    public void Step()
    {
        DisplayMap.mIsFirstInGame = false;
        if (DisplayMap.mGround is { Destroyed: false, initflag: DisplayGround.Shown }) shown++;
        if (pressed) return;
        pressed = true;
        var creation = Panels.Of<CharacterPanelView>("characterpanel")!;
        Preferences.SetInt("chapterbegin_" + creation.inputName.Value, int.MaxValue);
        creation.CreatRole_Click();
    }
}

/// <summary>A new character enters as a player sees it: the first scene has begun.</summary>
internal sealed class NewcomerStage : IStage
{
    private bool pressed;

    public string Name => "newcomer";

    public string? After => "created";

    public bool Reached => StoryManager._instance.IsPlayStorying();

    public string Waiting => "the first scene";

    public void Step()
    {
        if (pressed) return;
        pressed = true;
        Panels.Of<CharacterPanelView>("characterpanel")!.CreatRole_Click();
    }
}

/// <summary>Out of the world again, to choose among the account's characters.</summary>
internal sealed class RolesStage : IStage
{
    private bool left;
    private int ready;

    public string Name => "roles";

    public string Panel => "selectrolepanel";

    public string? After => "world";

    public bool Reached => ready > 2 * Application.FrameRate;

    public string Waiting => "the panel 'selectrolepanel'";

    public void Step()
    {
        if (Panels.Of<SelectRolePanelView>("selectrolepanel") is { Destroyed: false, stage.IsReady: true }) ready++;
        if (left) return;
        left = true;
        MsgDispatch.SendMsg(LocalMsgType.BACKSELECTCHAR, null, true);
    }
}

internal static class Panels
{
    public static T? Of<T>(string name) where T : Component =>
        UIManager.GetInstance().IsPanelDisplay(name) ? Scene.Find(name).OrNull()?.GetBelow<T>() : null;
}
