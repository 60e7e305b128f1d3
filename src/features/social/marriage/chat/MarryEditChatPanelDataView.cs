using DataLibrary;
using LogicLibrary;

namespace Lantern;

/// <summary>Asks the whole world for flowers or for followers, with a link for whoever is kind.</summary>
public sealed partial class MarryEditChatPanelDataView : CustomBehavior
{
    public MarryChatType chatType;

    /// <summary>Follows what the player writes.</summary>
    public string hrefStr = "";

    public override void Init(object? param)
    {
        chatType = param is MarryChatType type ? type : MarryChatType.Flower;
        var me = My.Character;
        var forFlowers = chatType == MarryChatType.Flower;
        var link = forFlowers ? $"flower_{me.roleID}_{me.mName}" : $"concern_{me.roleID}";
        var colour = ColorFormatHelper.GetPanelColorStr(PanelColor.purple_light_20, true);
        hrefStr = $"[url=event:local_{link}]{colour}{Global.GetTip(forFlowers ? "M_E_C_P_D_11522" : "M_E_C_P_D_11524")}[-][/url]";
        editorInput.DefaultText = Global.GetTip(forFlowers ? "TIP_MARRY_FLOWER_CHAT_DEFAULT_INFO" : "TIP_MARRY_CONCERN_CHAT_DEFAULT_INFO");
        PopupFrame.Show(Node, Global.GetTip(forFlowers ? "M_E_C_P_D_11521" : "M_E_C_P_D_11523"), Close);
        OnInputChange();
    }

    public void OnInputChange() => InputLimit.Keep(editorInput, fontNum_lbl, "M_E_C_P_D_11525");

    public void SendClick()
    {
        var text = (editorInput.Value.Length > 0 ? editorInput.Value : editorInput.DefaultText) + " " + hrefStr;
        Global.uiMsgReceive!.SendChatMsg(NewChatType.WORLD, text, int.MaxValue);
        if (GuildUtil.IsInGuild()) Global.uiMsgReceive.SendChatMsg(NewChatType.GUILD, text, int.MaxValue);
        Global.Alert(chatType == MarryChatType.Flower ? "TIP_ASKFOR_FLOWER_ALERT" : "TIP_ASKFOR_CONCERN_ALERT", true);
        if (chatType == MarryChatType.Flower) ToServer.flower.FlowerNoticeFromMarriageChatEditor();
        Close();
    }

    public void Close() => UIManager.GetInstance().Close("marryeditchatpanel");
}

/// <summary>Counts the letters of a field, and says when it takes no more.</summary>
internal static class InputLimit
{
    public static void Keep(Engine.InputField input, Engine.Label count, string refusal)
    {
        var most = input.CharacterLimit;
        input.Full = () => Global.Alert(Global.GetTip(refusal, most));
        count.Text = $"{input.Value.Length}/{most}";
    }
}
