using System.Text.Json;
using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>Notices that are shown before the login.</summary>
public partial class LoginController
{
    public readonly List<BullentinData> m_BullentinDatas = [];

    private int bulletinRequest;

    /// <summary>Notices were asked for, and it is not yet known whether there are any.</summary>
    public bool AwaitsNotices { get; private set; }

    public void Open_BullentinPanel(object? param)
    {
        if (InterfacePCsdk.PCSdkType == PCSdkTypeEnum.Defult) PostBullentin();
    }

    /// <summary>Only the latest request counts.</summary>
    public void PostBullentin()
    {
        var number = ++bulletinRequest;
        AwaitsNotices = true;
        var channel = Uri.EscapeDataString(GameSdkManager.instance.GetChannel());
        var address = $"{config.noticeQueryUrl}?spid={channel}&server=1&type=1&vip_level=0";
        Global.netload.LoadUrl(address, (text, _) =>
        {
            if (number == bulletinRequest) InitBullentin(text as string);
        }, address);
    }

    public void InitBullentin(string? text)
    {
        AwaitsNotices = false;
        m_BullentinDatas.Clear();
        foreach (var entry in EntriesOf(text))
        {
            m_BullentinDatas.Add(new BullentinData
            {
                Content = QXJsonUtil.GetString(entry, "content"),
                Img_url = QXJsonUtil.GetString(entry, "img_url"),
                Title = QXJsonUtil.GetString(entry, "title"),
                Tpye = QXJsonUtil.GetString(entry, "info_type"),
            });
        }
        // Whoever is past the login reads them another time.
        if (m_BullentinDatas.Count == 0 || !UIManager.GetInstance().IsPanelDisplay("login")) return;
        UIManager.OpenPanel("bullentinpanel", new Dictionary<string, object> { ["content"] = m_BullentinDatas });
    }

    /// <summary>With what lies on it: notices may have come, or the servers been asked for, while the line was being opened.</summary>
    private static void CloseLogin()
    {
        foreach (var panel in new[] { "bullentinpanel", "serverlistpanel", "login" }) UIManager.GetInstance().Close(panel);
    }

    private static JsonArray EntriesOf(string? text)
    {
        if (string.IsNullOrEmpty(text)) return [];
        try
        {
            return JsonNode.Parse(text)?["data"] as JsonArray ?? [];
        }
        catch (JsonException error)
        {
            LoggerHelper.Error("Notices: " + error.Message);
            return [];
        }
    }
}
