using Lantern.Engine;

namespace Lantern.Tests;

public sealed class HelpTests : PanelStage
{
    [Fact]
    public void Help_comes_by_number_or_as_a_text_and_goes_with_all_panels()
    {
        var tables = new TableReader();
        tables.Add("Help", new CsvFile("a", "key,id,content\n12,12,One#[ffffff]Two[-]\n"));
        JsonDB.Init(tables.Asset);
        var help = Place<PubHelpData>("pubhelppanel");
        UIManager.OpenPanel("tasktipspanel");

        Global.ShowHelp(11);
        Pass(0.1f);
        Assert.False(help.mObj.ActiveSelf);
        MsgDispatch.SendMsg("PubHelp_ShowHelp", "12");
        Pass(0.1f);
        Assert.Equal("[381414]One\n[381414]Two[-]", help.mContent.Text);
        Assert.Equal(302, help.Node.Get<Panel>()!.Depth);
        UIManager.GetInstance().CloseAll();
        Pass(0.1f);
        Assert.False(help.mObj.ActiveSelf);
        Assert.Equal(UIManager.UIBaseDepth, UIManager.GetInstance().UILayerTypeLastDepth);
    }
}
