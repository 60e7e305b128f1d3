using InterMsg;
using Lantern.Engine;

namespace Lantern;

public sealed partial class ChatCellsSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        general.Get<ChatSlaveData>()!.SetData(
            new InterSlave { strName = "Lady Yun", nLevel = 32, nScore = 4810, nIconID = 1603, nType = 2 });
        foreach (var (i, line) in lines.Index()) line.Get<characterChatItemData>()!.InitData(i + 1, "Meet me at the ferry.");
        if (Global.uiMsgReceive.OrNull()?._ChatMessage.OrNull() is { } chat) chat.ShowItemPos = chat.Node.Position;
        if (XmlDataParse.mInstance.OrNull() is { } links) (links.isShowName, links.NameStr) = (true, "Lin Yue");
    }

    protected override void OnDestroy() => Global.uiMsgReceive.OrNull()?._ChatMessage.OrNull()?.CloseButtonPanel();
}
