/*
 * Turns the server's answers about titles into messages and windows. Three methods just send on
 * what they get, and the title panel and its entries listen for it. The other two open a window:
 * one for the item of a title already owned, one for making a custom title.
 */
using Lantern;
using TitleSystem;

namespace LogicLibrary;

/// <summary>Passes on what the server says of titles, and opens the two small windows that its answers ask for.</summary>
public sealed class TitleLogic : ModelBase
{
    public static readonly string titlePanel_Data = "TitleLogic_TitlePanel_Data";
    public static readonly string upTitle_Data = "TitleLogic_upTitle_Data";
    public static readonly string leftRedPoint_Data = "TitleLogic_leftRedPotin_Data";
    public static readonly string UseTitle_Data = "TitleLogic_UseTitle_Data";

    public void UpdateTitlePanelData(titlestate titles) => MsgDispatch.SendMsg(titlePanel_Data, titles);

    public void UpdateUpTitleData(titleInfo title) => MsgDispatch.SendMsg(upTitle_Data, title);

    public void UpdateUpLeftRedPointData(labelRedPoint points) => MsgDispatch.SendMsg(leftRedPoint_Data, points);

    /// <summary>He owns the title of this item already.</summary>
    public void Result_UseTitleData(S_C_Use_Title_Item spare)
    {
        UIManager.OpenPanel(TitleTips.PanelName, spare.id);
        MsgDispatch.SendMsg(UseTitle_Data, spare);
    }

    public void Update_TitleIsAct(S_C_TitleIsAct answer)
    {
        // Read and cleared before any return, so a remembered place in the bag serves one answer
        // and cannot slip into the next.
        var position = My.Session.customTitleItemPosition;
        My.Session.customTitleItemPosition = 0;
        if (JsonDB.Get_titleDB(answer.nTitleId)?._t_type != TitleDate.Custom) return;
        if (answer.nState is TitleDate.Owned or TitleDate.Worn) Global.Alert("T_D_11230", true);
        if (answer.nState != TitleDate.Missing) return;
        var what = new Dictionary<string, object?> { ["titleId"] = answer.nTitleId };
        // 0 means that no item was used; the window then goes by the title id alone.
        if (position > 0) what["itemPos"] = position;
        UIManager.OpenPanel(TitleSelectAttrPanelView.PanelName, what);
    }
}
