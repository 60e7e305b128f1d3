using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>The last lines of all channels, as the main screen shows them.</summary>
public partial class ChatMessage : Component
{
    private const int MostLines = 30;
    private const int MostHeight = 120;
    private const int Margins = 18;

    /// <summary>Channels whose lines are shown, with the colour of their names.</summary>
    private static readonly (EventId Event, string Colour)[] Channels =
    [
        (InterProtocol.cNotifyWorldChat, "F0CD83"), (InterProtocol.cNotifyGuildChat, "8FDC9A"), (InterProtocol.cNotifyGroupChat, "D9A1F0"),
        (InterProtocol.cNotifyNoramlChat, "D5DDDD"), (InterProtocol.cNotifyCountryChat, "FFB766"), (InterProtocol.cNotifyCountryAllyChat, "FFB766"),
        (InterProtocol.cNotifyHornChat, "FFD95E"), (InterProtocol.cNotifyPrivateChat, "FFB3D6"), (InterProtocol.cNotifyMapChat, "FFB766"),
        // What the player has said himself
        (InterProtocol.cResWorldChat, "F0CD83"), (InterProtocol.cResGuildChat, "8FDC9A"), (InterProtocol.cResGroupChat, "D9A1F0"),
        (InterProtocol.cResNormalChat, "D5DDDD"), (InterProtocol.cResCountryChat, "FFB766"), (InterProtocol.cResCountryAllyChat, "FFB766"),
    ];

    public readonly List<string> Lines = [];

    /// <summary>All lines in one text that stands on the lower edge; old ones leave at the upper one.</summary>
    public Label? lines_lbl;

    /// <summary>As high as the lines, up to a limit.</summary>
    public Sprite? ground_spr;

    public void OpenChat() => UIManager.OpenPanel("chatpanel");

    public virtual void Clear()
    {
        Lines.Clear();
        Write();
    }

    public virtual void ShowSystemMessage(object? param) => AddSystem(BusParam.Get<string>(param, "msg") ?? "");

    /// <summary>What the player has earned.</summary>
    public virtual void GetMoneyMessage(object? param) { }

    public void AddSystem(string text)
    {
        if (text.Length > 0) Add($"[FF8A70][{Global.GetTip("P_S_10286")}][-] {TaskTips.TipStringHander(text)}");
    }

    protected override void OnCreate()
    {
        foreach (var (channel, colour) in Channels)
        {
            this.Listen<ChatLine>(channel, line => Add($"[{colour}][{line.type}][-] " + (line.name.Length > 0 ? $"[8FC7F0]{line.name}:[-] " : "") + line.msg));
        }
    }

    private void Add(string line)
    {
        Lines.Add(line);
        if (Lines.Count > MostLines) Lines.RemoveAt(0);
        Write();
    }

    private void Write()
    {
        if (!lines_lbl || !ground_spr) return;
        lines_lbl.Text = string.Join('\n', Lines);
        ground_spr.Node.SetActive(Lines.Count > 0);
        ground_spr.Height = Math.Min(MostHeight, lines_lbl.Height + Margins);
    }
}

public partial class LittleChatPanelData : Component
{
    public static LittleChatPanelData? Instance;

    public Node? NPCTalkButton;

    /// <summary>A guild's pig has something to say too.</summary>
    public void TalkWithPig() { }

    /// <summary>Seconds until the next potion can be drunk.</summary>
    public float MedicineCDTime { get; protected set; }

    protected override void OnCreate() => Instance = this;
}

/// <summary>The banner for loud talk.</summary>
public partial class ChatHornItemData : Component
{
    /// <summary>Shows a line; when that is over, the banner asks for the next with "ShowNextLabaContent".</summary>
    public virtual void InitMsg(HornLine line) { }
}
