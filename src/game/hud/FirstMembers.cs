using Lantern.Engine;

namespace Lantern;

/// <summary>The main screen as a whole.</summary>
public partial class GamePanelController : Component
{
    public void QuitMapLoading(object? param) { }
}

public partial class LeftTopControllerView : Component
{
    public static LeftTopControllerView? Instance;

    public void UpdatePower() { }

    public void UpdateHpMp() { }

    public void UpdateLevelAndName() { }

    public void ClearCritText() { }

    public void CheckWeidunOpen() { }

    /// <summary>Souls belong to a map.</summary>
    public void ClearSouls() { }
}

public partial class DownControllerView : Component
{
    public static DownControllerView? Instance;

    public void ChangeBlockbusterBtnShow(object? param) { }

    public void ShowButtons(bool show) { }

    public void BeginHook() => MsgDispatch.SendMsg("hook");
}

/// <summary>Small icons that ask for attention: friends, calls for help.</summary>
public partial class MainPanelIconNotify : Component
{
    public void ReSetAll() { }

    /// <summary>For scripts: a button for two who ride together.</summary>
    public void DoubleMountButton(bool isShow) { }

    public void ShowHelpOther() { }

    public void CloseHelpOtherIcon() { }

    public void ShowFriendIcon(bool show) { }
}

public static partial class IconsManagerLogic
{
    public static readonly Dictionary<int, Component> bigNewItemDic = [];

    public static void ClearBigNewItems()
    {
        foreach (var icon in bigNewItemDic.Values)
        {
            if (icon) icon.Node.Destroy();
        }
        bigNewItemDic.Clear();
    }
}

/// <summary>Says which groups of the main screen come or go.</summary>
public sealed class ControllerShowData
{
    public EventType Type;
    public object? Object;

    public enum EventType
    {
        Default = 0,
        All = 100,
        Arena = 101,
        type1 = 102,
        type2 = 103,
        type3 = 104,
        type4 = 105,
    }
}

/// <summary>The wheel of skills.</summary>
public partial class RotaryContrillerView : Component
{
    private const int Places = 8;

    /// <summary>The skill on each place; 0 for none.</summary>
    public static readonly List<int> skillLists = [.. new int[Places]];

    public List<RotaryButton> ButtonTrans = [];

    public void Init() { }

    /// <summary>-1 when all are taken.</summary>
    public static int GetEmptyButtonPos() => skillLists.IndexOf(0);

    public static int GetTargetButtonPos(int skillID) => skillLists.IndexOf(skillID);

    public void ChangeSkill(int skillID, int count, bool isOpen)
    {
        if (count >= ButtonTrans.Count - 1) return;
        ButtonTrans[count].SetButton(isOpen ? skillID : 0, 0, true);
        skillLists[count] = skillID;
    }

    public void UpEscortCarClick(object? param) { }
}

public partial class RotaryButton : Component
{
    /// <summary>The skill on it; 0 for none.</summary>
    public int ButtonID;

    public void SetButton(int skillId, int type, bool isShow) => ButtonID = skillId;
}
