/*
 * Fills one server cell and hands its server to the login on a click. Bind comes first, since
 * InitData writes to the bound cell; InitData then keeps the server that OnClickItem gives to
 * Choose.
 */
using Lantern;

namespace LogicLibrary;

/// <summary>Says how a server is, and takes it.</summary>
public class ServerItemLogic
{
    public const int New = 2;

    public ServerItemData m_data = null!;
    public ServerItem? m_serverData;

    /// <summary>The list closes, and the login takes the server.</summary>
    public static void Choose(ServerItem? server)
    {
        Global.OpenCloseSound();
        // Without a server the click still sounds, but the list stays open and no message goes
        // out.
        if (server is null) return;
        UIManager.GetInstance().Close("serverlistpanel");
        MsgDispatch.SendMsg(LocalMsgType.CHAGESERVER, server);
    }

    public void Bind(object? cell) => m_data = (ServerItemData)cell!;

    public void InitData(object? server)
    {
        m_serverData = (ServerItem)server!;
        LoggerHelper.Debug($"服务器节点信息==id-->{m_serverData.name}==serverIssGuanMing-->{m_serverData.serverIssGuanMing}");
        ServerLight.SetState(m_data.m_stateBg, m_serverData.flag);
        // The list's own line for the last server compares with the same constant.
        m_data.IsNew.SetActive(m_serverData.flag == New);
        m_data.m_serverNameLab.Text = ServerNames.Line(m_serverData);
        m_data.effect_spr.Node.SetActive(m_serverData.serverIssGuanMing == 1);
    }

    public void OnClickItem() => Choose(m_serverData);
}
