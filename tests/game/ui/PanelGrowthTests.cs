using Lantern.Engine;

namespace Lantern.Tests;

public sealed class PanelGrowthTests : PanelStage
{
    /// <summary>Alerts, questions and help come and go all the time.</summary>
    [Fact]
    public void Nothing_is_left_of_what_came_and_went()
    {
        var tenth = 0;
        Place<CommTipData>("CommonTipsPanel");
        Place<PubHelpData>("pubhelppanel");
        for (var round = 1; round <= 200; round++)
        {
            Confirm.Ask("Go on?", () => { }, tick: _ => { });
            Global.ShowHelp("How it is done");
            UIManager.OpenPanel("tasktipspanel", null, UILayerType.ForegroundTip);
            Pass(0.1f);
            Confirm.Close();
            UIManager.GetInstance().CloseAll();
            Pass(0.1f);
            if (round == 10) tenth = Scene.Roots.Sum(root => root.GetAllBelow<Component>().Count);
        }
        Assert.Equal(tenth, Scene.Roots.Sum(root => root.GetAllBelow<Component>().Count));
        Assert.Equal(0, UIManager.GetInstance().GetDisplayPanelCount());
        Assert.False(UIManager.HasUIPanel);
    }
}
