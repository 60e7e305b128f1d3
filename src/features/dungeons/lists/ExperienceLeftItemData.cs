using static LogicLibrary.ExperiencePanelLogic;

namespace Lantern;

/// <summary>One kind of dungeon in a list. It tells of a tap by an event, so it knows nothing of its panel.</summary>
public sealed partial class ExperienceLeftItemData : Component
{
    /// <summary>A function that a quest opens, not a level.</summary>
    private const int ByQuest = 2;

    public int curTypeId, curSystemId, level;
    public bool isActive;
    public string lockTip = "";

    private Node? selectedTrans;

    public void Init(int typeId, int openLevel, int systemId)
    {
        (curTypeId, level, curSystemId) = (typeId, openLevel, systemId);
        SetLockState(My.Character.mLevel, openLevel, systemId);
        if (typeId is (>= EXPERIENCE_SELF_TRAIL and <= EXPERIENCE_SELF_Story) or (>= EXPERIENCE_SELF_Materials and <= EXPERIENCE_SELF_Card)
            or (>= EXPERIENCE_TEAM_IMMORTAL and <= TEAM_THIEF)) SetCommonMsg(systemId);
        else LuaInit(typeId, openLevel, systemId);
        Icon.Set(icon_spr, "dungeon-" + systemId);
        FreshRedPoint();
    }

    public void SetLockState(int playerLevel, int openLevel, int systemId)
    {
        if (JsonDB.Get_system_openDB(systemId) is not { } function) return;
        isActive = SystemOpenUtil.CheckUIDOpen(systemId.ToString());
        lockTip = isActive ? ""
            : playerLevel < openLevel && function._t_active_way != ByQuest
                ? Global.GetTotalLevelString(openLevel, true) + Global.GetTip("S_M_O_I_P_3")
            : SystemOpenUtil.GetUIDErrorText(systemId);
        lockObj.SetActive(!isActive || playerLevel < openLevel);
        Global.SetGreyRecursively(item_go, !isActive);
    }

    public void SetCommonMsg(int id) => itemName_lbl.Text = JsonDB.Get_system_openDB(id)?._t_system_name ?? "";

    /// <summary>For scripts: a type of their own.</summary>
    public void LuaInit(int typeId, int openLevel, int systemId) => SetCommonMsg(typeId);

    /// <summary>For scripts: a kind that the tables do not name.</summary>
    public void SetOldMsg(string copyName, string iconName) => itemName_lbl.Text = copyName;

    public void FreshRedPoint() => redPoint_go.SetActive(RedPointTipsData.HasRedPoint(curSystemId));

    public void SetSelectedTrans(Node marker) => selectedTrans = marker;

    public bool IsSelected() => selectedTrans && selectedTrans.Parent == Node;

    public void ItemClick()
    {
        if (!isActive) Global.Alert(lockTip);
        if (!isActive || IsSelected()) return;
        if (selectedTrans)
        {
            selectedTrans.SetParent(Node);
            selectedTrans.LocalPosition = default;
            selectedTrans.SetActive(true);
        }
        MsgDispatch.SendMsg(ExperienceLeftItemData_ItemClick, curTypeId, true);
    }

    protected override void OnCreate()
    {
        this.Listen(LocalMsgType.FRESH_RED_POINT, FreshRedPoint);
        // A sweep from the open list may raise him.
        this.Listen(InterProtocol.cNotifyLevelChange, () => SetLockState(My.Character.mLevel, level, curSystemId));
    }
}
