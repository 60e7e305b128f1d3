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
}
