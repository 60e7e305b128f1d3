using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>The last lines of all channels, as the main screen shows them.</summary>
public partial class ChatMessage : Component
{
    private const int MostLines = 30;
    private const int MostHeight = 126;
    private const int Margins = 18;

    /// <summary>Channels whose lines are shown: what others say, what comes back of the player's own, and how the channel is marked.</summary>
    private static readonly (int Heard, int? Said, string Name, string Colour)[] Channels =
    [
        (InterProtocol.cNotifyWorldChat, InterProtocol.cResWorldChat, "C_word", "F0CD83"),
        (InterProtocol.cNotifyGuildChat, InterProtocol.cResGuildChat, "P_S_10288", "8FDC9A"),
        (InterProtocol.cNotifyGroupChat, InterProtocol.cResGroupChat, "O_P_3", "D9A1F0"),
        (InterProtocol.cNotifyNoramlChat, InterProtocol.cResNormalChat, "P_S_10289", "D5DDDD"),
        (InterProtocol.cNotifyCountryChat, InterProtocol.cResCountryChat, "C_Country", "FFB766"),
        (InterProtocol.cNotifyCountryAllyChat, InterProtocol.cResCountryAllyChat, "C_CountryAlly", "FFB766"),
        (InterProtocol.cNotifyPrivateChat, InterProtocol.cResPrivateChat, "F_pri_chat", "FFB3D6"),
        (InterProtocol.cNotifyHornChat, null, "P_S_10287", "FFD95E"),
        (InterProtocol.cNotifyMapChat, null, "P_S_10286", "FFB766"),
    ];

    public readonly List<string> Lines = [];

    /// <summary>All lines in one text that stands on the lower edge; old ones leave at the upper one.</summary>
    public Label? lines_lbl;

    /// <summary>As high as the lines, up to a limit.</summary>
    public Sprite? ground_spr;

    public void OpenChat()
    {
        if (PanelTemplates.Has("chatpanel")) UIManager.OpenPanel("chatpanel");
    }

    public virtual void Clear()
    {
        Lines.Clear();
        Write();
        ForgetWaitingTips();
        ClearTipsLabel();
    }

    public virtual void ShowSystemMessage(object? param) => AddSystem(BusParam.Get<string>(param, "msg") ?? "");

    public void RecieveEXPMessage(cNotifyExpChange change) =>
        DisplayMap.mTarget.OrNull()?.playerTextManager.AddExpText(change.ExperienceChangeValue, change.Multiple, "E");

    public void AddSystem(string text)
    {
        if (text.Length > 0) Add($"[FF8A70][{Global.GetTip("P_S_10286")}][-] {TaskTips.TipStringHander(text)}");
    }

    protected override void OnCreate()
    {
        this.Listen<cNotifyExpChange>(InterProtocol.cNotifyExpChange, RecieveEXPMessage);
        BeginTips();
        foreach (var (heard, said, name, colour) in Channels)
        {
            this.Listen<ChatLine>(heard, line => Quote(line.name, line));
            if (said is { } own) this.Listen<ChatLine>(own, line => Quote(Global.mInterClient!.mMainCharacter.mName, line));

            void Quote(string speaker, ChatLine line) =>
                Add($"[{colour}][{Global.GetTip(name)}][-] " + (speaker.Length > 0 ? $"[8FC7F0]{speaker}:[-] " : "") + line.msg);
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

    /// <summary>Carries a <see cref="MedicineItemView"/>.</summary>
    public Node? medicineItem_pref;

    /// <summary>A guild's pig has something to say too.</summary>
    public void TalkWithPig() { }

    /// <summary>Seconds until the next potion can be drunk.</summary>
    public float MedicineCDTime { get; protected set; }

    protected override void OnCreate()
    {
        Instance = this;
        DataLibrary.EquipUpgradeViewData.WatchMeans(this);
    }
}

/// <summary>The banner for loud talk.</summary>
public partial class ChatHornItemData : Component
{
    /// <summary>Shows a line; when that is over, the banner asks for the next with "ShowNextLabaContent".</summary>
    public virtual void InitMsg(HornLine line) { }
}
