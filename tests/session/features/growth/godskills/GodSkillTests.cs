using GodSkill;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class GodSkillTests : MainScreen
{
    [Fact]
    public void TheWornAppearanceIsKnownBeforeAnybodyHearsOfIt()
    {
        var seen = 0;
        using var _ = Window().Listen(GodSkillPanelLogic.Update_Appear_Type, () => seen = Session.godSkillAppearanceType);
        Assert.Equal(1, Session.godSkillAppearanceType);
        Tell(2004, 1, new Msg_S2C_God_Notify_SendGodSkillAllInfo { appearType = 5 });
        Assert.Equal((1, 0), (Session.godSkillAppearanceType, seen));
        Tell(2004, 7, new Msg_S_C_GodSkill_Appearance_Type { appearType = 3 });
        Assert.Equal(3, seen);

        static Engine.Component Window() => Engine.Ui.Root.GetBelow<Engine.Widget>()!;
    }
}
