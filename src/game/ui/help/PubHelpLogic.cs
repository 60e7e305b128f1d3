using Lantern;

namespace LogicLibrary;

/// <summary>Fills the help and shows it over all panels.</summary>
public sealed class PubHelpLogic : HostLogic<PubHelpData>
{
    private const string Ink = "[381414]";
    private static readonly string[] LightColours = ["[DDDDDD]", "[dddddd]", "[FFFFFF]", "[ffffff]"];

    public PubHelpLogic() : base("PubHelp")
    {
        Listen("ShowHelp", ShowHelp);
        Listen("ShowHelpByString", ShowHelpByString);
        Listen("CloseHelp", CloseHelp);
        Listen("Close_Click", Close_Click);
        Listen("SetHelpTitle", SetTitle);
    }

    public PubHelpData PubHelp => Host!;

    /// <summary>By the number of its text in the tables.</summary>
    public void ShowHelp(object? param)
    {
        if (JsonDB.Get_HelpDB(param?.ToString().QXToInt() ?? 0) is { } help) Show(help._content.Replace('#', '\n'));
        else LoggerHelper.Error("There is no help " + param);
    }

    public void ShowHelpByString(object? param)
    {
        if (param is string text) Show(text);
    }

    public void CloseHelp(object? param)
    {
        PubHelp.mObj.SetActive(false);
        UIManager.GetInstance().RemoveOtherPanelLayer(PubHelp.Node);
    }

    public void Close_Click(object? param)
    {
        if (!PubHelp.mObj.ActiveSelf) return;
        Global.CloseButtonSound();
        CloseHelp(null);
    }

    public void SetTitle(object? param) => PubHelp.mTitle.Text = param?.ToString() ?? "";

    /// <summary>Texts were written in light colours for a ground that is no more.</summary>
    public void SetContent(string content)
    {
        foreach (var light in LightColours) content = content.Replace(light, Ink);
        PubHelp.mContent.Text = Ink + content;
        PubHelp.uiScrollView.ResetPosition();
    }

    private void Show(string text)
    {
        PubHelp.mObj.SetActive(true);
        UIManager.GetInstance().AddOtherPanelLayer(PubHelp.Node, true, 1000);
        PubHelp.mTitle.Text = Global.GetTip("Playing_instrution_tip");
        SetContent(text);
    }
}
