using Lantern.Engine;

namespace Lantern;

/// <summary>Talk and tips on the main screen.</summary>
public partial class ChatMessage : Component
{
    public virtual void Clear() { }

    public virtual void ShowSystemMessage(object? param) { }

    public virtual void GetMoneyMessage(object? param) { }
}

public partial class LittleChatPanelData : Component
{
    public static LittleChatPanelData? Instance;

    public Node? NPCTalkButton;

    /// <summary>A guild's pig has something to say too.</summary>
    public void TalkWithPig() { }

    /// <summary>Seconds until the next potion can be drunk.</summary>
    public float MedicineCDTime { get; protected set; }
}

/// <summary>The banner for loud talk.</summary>
public partial class ChatHornItemData : Component;
