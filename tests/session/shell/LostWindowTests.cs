using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>What is open when the line is cut neither stays at the login nor comes back into the world.</summary>
public sealed class LostWindowTests : LostLine
{
    public static TheoryData<string> Areas => [.. PanelAreas.Panels.Select(area => area.Key)];

    [Theory]
    [MemberData(nameof(Areas))]
    public void An_open_window_goes_with_it(string area)
    {
        LoseTheLine();
        var (login, main) = LogIn();
        List<string> left = [];
        foreach (var panel in PanelAreas.Panels[area].Where(name => !PanelPreview.IsSheet(name) && !UIManager.GetInstance().IsPanelDisplay(name)))
        {
            UIManager.OpenPanel(panel);
            Hands.Wait(0.5f);
            Thrown.Clear();
            LoseTheLine();
            var (atLogin, inWorld) = LogIn();
            left.AddRange([.. atLogin.Except(login).Concat(inWorld.Except(main)).Concat(Thrown).Select(what => $"{panel}: {what}")]);
        }
        Assert.True(left.Count == 0, string.Join("\n", left));
    }

    /// <summary>It refuses to go with all others, and has no button for it.</summary>
    [Fact]
    public void Nor_does_the_demand_for_a_new_name_cover_the_login()
    {
        World.Server.World.Get<Renaming>().Demand(Player);
        Hands.Wait(1);
        Assert.True(UIManager.GetInstance().IsPanelDisplay(ChangeNamePanelData.PanelName));
        LoseTheLine();
        Assert.DoesNotContain(ChangeNamePanelData.PanelName, LogIn().Login);
    }
}
