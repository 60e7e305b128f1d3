/*
 * Turns the word of a shortcut into its action: a switch of buttons, a panel, or a message
 * followed by a panel.
 */
using Lantern;

namespace LogicLibrary;

public sealed class QXQuickButtonHandlerLogic
{
    private const int Settings = 1278;
    private const int Offline = 1279;

    /// <summary>
    /// QXQuickButtonHandlerData calls this by its name in a string, so both must be renamed
    /// together.
    /// </summary>
    public void OnQXQuickButton(object? param)
    {
        // Null, a value that is not a string, or an unknown word matches no case and does nothing.
        switch (param as string)
        {
            case "SwitchDown": DownControllerView.Instance.OrNull()?.SwitchButtons(); break;
            case "OnSetting":
                MsgDispatch.SendMsg("QXQuickButton_ClickSetting", null, true);
                SystemOpenUtil.OpenPanel(Settings);
                break;
            case "OnSheJiao":
                MsgDispatch.SendMsg("QXQuickButton_ClickSheJiao", null, true);
                SystemOpenUtil.OpenPanel(Functions.Friends);
                break;
            case "OnOffline": SystemOpenUtil.OpenPanel(Offline); break;
            case "OnBag": SystemOpenUtil.OpenPanel(Functions.Bag); break;
        }
    }
}
