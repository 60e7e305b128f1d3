using Lantern;
using Lantern.Engine;

namespace LogicLibrary;

/// <summary>Fills the help and shows it over all panels.</summary>
public sealed class PubHelpLogic
{
    private const string Ink = "[381414]";
    private static readonly string[] LightColours = ["[DDDDDD]", "[dddddd]", "[FFFFFF]", "[ffffff]"];

    private readonly (string Event, Action<object?> Heard)[] listeners;

    public PubHelpData? PubHelp;

    public PubHelpLogic()
    {
        listeners =
        [
            ("PubHelp_Awake", Awake),
            ("PubHelp_OnDestroy", OnDestroy),
            ("PubHelp_ShowHelp", ShowHelp),
            ("PubHelp_ShowHelpByString", ShowHelpByString),
            ("PubHelp_CloseHelp", CloseHelp),
            ("PubHelp_Close_Click", Close_Click),
            ("PubHelp_SetHelpTitle", SetTitle),
        ];
        foreach (var (id, heard) in listeners) MsgDispatch.AddListener(id, heard);
    }

    public void Awake(object? param)
    {
        if (PubHelp) return;
        PubHelp = param as PubHelpData;
        InitDefault();
    }

    public void OnDestroy(object? param)
    {
        if (!ReferenceEquals(param, PubHelp)) return;
        foreach (var (id, heard) in listeners) MsgDispatch.RemoveListener(id, heard);
    }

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

    public void CloseHelp(object? param) => InitDefault();

    public void Close_Click(object? param)
    {
        if (!PubHelp || !PubHelp.mObj.ActiveSelf) return;
        Global.CloseButtonSound();
        InitDefault();
    }

    public void SetTitle(object? param)
    {
        if (PubHelp) PubHelp.mTitle.Text = param?.ToString() ?? "";
    }

    /// <summary>Texts were written in light colours for a ground that is no more.</summary>
    public void SetContent(string content)
    {
        foreach (var light in LightColours) content = content.Replace(light, Ink);
        PubHelp!.mContent.Text = Ink + content;
        PubHelp.uiScrollView.ResetPosition();
    }

    private void Show(string text)
    {
        if (!PubHelp) return;
        PubHelp.mObj.SetActive(true);
        UIManager.GetInstance().AddOtherPanelLayer(PubHelp.Node, true, 1000);
        PubHelp.mTitle.Text = Global.GetTip("Playing_instrution_tip");
        SetContent(text);
    }

    private void InitDefault()
    {
        if (!PubHelp) return;
        PubHelp.mTitle.Text = PubHelp.mContent.Text = "";
        PubHelp.mObj.SetActive(false);
        UIManager.GetInstance().RemoveOtherPanelLayer(PubHelp.Node);
    }
}
