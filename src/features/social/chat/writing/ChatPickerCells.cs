namespace Lantern;

/// <summary>A face to choose.</summary>
public sealed partial class ChatBiaoQingItemData : Component
{
    private const int Faces = 48;

    public ChatOwner type;

    public static IEnumerable<string> All => Enumerable.Range(1, Faces).Select(number => number.ToString());

    public string IDName => $"#{mBiaoQing.SpriteName}$";

    private Sprite mBiaoQing => Node.Need<Sprite>();

    public static void Fill(Grid grid, Node template, IEnumerable<string> names, ChatOwner owner) =>
        Rows.Fill<ChatBiaoQingItemData, string>(grid, template, names, (cell, name) =>
        {
            cell.Node.Name = "face" + name;
            cell.InitType(owner);
            (cell.mBiaoQing.Atlas, cell.mBiaoQing.SpriteName) = (LabelEmoticons.Atlas, name);
            LoggerHelper.Debug($"表情图标名称=={cell.IDName}");
        });

    public void InitType(ChatOwner itemType) => type = itemType;

    public void Click() => MsgDispatch.SendMsg(type switch
    {
        ChatOwner.Friends => "FriendData_GetBiaoQingName",
        ChatOwner.Horn => "ChatHornPanel_GetBiaoQingName",
        _ => "ChatPanel_GetBiaoQingName",
    }, IDName, true);
}

/// <summary>A thing of the bag to show.</summary>
public sealed partial class ChatBagItemData : Component
{
    public string mName = "";
    public int Id;
    public int mQuality;
    public int Pos = ChatMarkUp.NoPosition;
    public ChatOwner mType;

    public void Show(InterItem item, ChatOwner owner)
    {
        var row = item.DB!;
        (mName, Id, mQuality, Pos, mType) = (row._name, row._item_id, row._quality, item.mPosition, owner);
        Node.Name = "thing" + Id;
        Icon.Set(mIcon, row._icon_id.ToString());
        EquipUtil.SetItemQua(mIconBg, mQuality, mIconBg.Width);
        numTxt.Text = StringHelper.GetShortNum(InterItemDef.GetItemNumInBag(Id));
    }

    public void Click() => MsgDispatch.SendMsg(
        mType == ChatOwner.Friends ? "FriendData_GetIconName" : "ChatPanel_GetIconName",
            new List<object> { 0, mName, Id, mQuality, Pos }, true);
}

/// <summary>A general to show.</summary>
public sealed partial class ChatSlaveData : Component
{
    public int slaveId = -1;
    public int mQuality;
    public int slaveIndex = ChatMarkUp.NoPosition;

    public void SetData(InterSlave slave)
    {
        mName.Text = Global.GetTip("C_S_D_11297") + slave.strName;
        mLevel.Text = Global.GetTip("J_J_I_3") + slave.nLevel;
        mScrose.Text = Global.GetTip("C_S_P_2") + slave.nScore;
        (slaveId, mQuality, slaveIndex) = (slave.nIconID, EquipUtil.type2qua(slave.nType), slave.nPos);
        if (JsonDB.Get_itemdefDB(slaveId) is { } row) Icon.Set(mIcon, row._icon_id.ToString());
    }

    public void SendName() =>
        MsgDispatch.SendMsg("ChatPanel_GetIconName", new List<object> { 1, mName.Text, slaveId, mQuality, slaveIndex });
}

/// <summary>A swipe to the side turns a page of things.</summary>
public sealed class ChatDragBagData : Component
{
    public float StartDragPosX;

    public void On_DragStart() => StartDragPosX = Touch.LastPlace.X;

    public void On_DragEnd()
    {
        var way = Touch.LastPlace.X - StartDragPosX;
        if (way != 0) MsgDispatch.SendMsg(way > 0 ? "ChatBag_PageUp" : "ChatBag_PageDown", null, true);
    }

    protected override void OnCreate()
    {
        var touches = TouchEvents.Of(Node);
        touches.DragStarted = _ => On_DragStart();
        touches.DragEnded = _ => On_DragEnd();
    }
}
