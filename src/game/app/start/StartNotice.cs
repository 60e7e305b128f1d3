namespace Lantern;

/// <summary>Notices from before the tables are there. All texts are keys of the texts that come with the program.</summary>
internal static class StartNotice
{
    public static string Text(string key) => AssetsManager.instance.GetPreLoadConfigConfig(key) ?? "";

    /// <summary>One button; whoever waits for it goes on with its action.</summary>
    public static void Show(string title, string text, string button, Action action) =>
        Post(new TipParam { isSystemTip = true }, Text(title), Text(text), Text(button), action);

    public static void Post(TipParam notice, string title, string text, string button, Action action, int fontSize = 0)
    {
        notice.Width = 640;
        notice.Height = 360;
        notice.Title = title;
        notice.Text = text;
        notice.isOneButton = notice.mustAnswer = true;
        notice.MButtonFont = button;
        notice.MCallBack = () => action();
        if (fontSize > 0) notice.TextFontSize = fontSize;
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, notice);
    }

    /// <summary>A file that nothing works without: the player can try again, or end it.</summary>
    public static void ShowUnreadable(Action again) => MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
    {
        mustAnswer = true,
        Width = 640,
        Height = 360,
        Title = Text("Title_Tip"),
        Text = Text("Config_Error"),
        LButtonFont = Text("Exit_Game"),
        LCallBack = Engine.Application.Quit,
        RButtonFont = Text("Retry"),
        RCallBack = () => again(),
    });

    /// <summary>What the loading screen says beside its bar.</summary>
    public static void Progress(string text) => MsgDispatch.SendMsg(LocalMsgType.UPDATE_LOADING_TIP, text);
}
