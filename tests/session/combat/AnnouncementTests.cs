using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests.Combat;

public sealed class AnnouncementTests : Battle
{
    private static readonly string[] Events =
    [
        "BuffManagerData_Awake", "BuffIconData_Awake", "BuffItemData_Awake", "BuffWordManagerData_Awake",
        "OffLine_Awake", "OffLine_OnEnable", "OffLine_Start", "OffLine_OnSingleExpClick", "OffLine_OnDoubleExpClick",
        "OffLine_OnDisable", "OffLine_OnDestroy",
        "Setting3DEffectData_Awake", "Setting3DHookData_Awake", "Setting3DNotifyData_Awake", "Setting3DNotifyLeftItemData_Awake",
    ];

    [Fact]
    public void AScriptThatWaitsForAViewHearsOfIt()
    {
        Enter();
        var missing = Events.ToList();
        foreach (var name in Events) Global.uiMsgReceive!.Listen<QXBaseData>(name, view => missing.Remove(name));

        Service<Blessings>().Give(Served, 1001, 0, 60_000);
        Hands.Wait(0.3f);
        Hands.Tap(PlaceOf(BuffManagerData.Instance!.icon_grid.Node.GetBelow<BuffIconData>()!.Node));
        // These two are there from the start.
        BuffManagerData.Instance.Node.Copy();
        Ui.Root.GetBelow<BuffWordManagerData>()!.Node.Copy();
        Served.Keep<Absence.Away>().Waiting = 1;
        Open(1118);
        Tap("buttonSingle", "buttonDouble", "close_go");
        Open(1278);
        Tap("Auto-fight", "Reminders", "close_go");
        Assert.Empty(missing);
    }
}
