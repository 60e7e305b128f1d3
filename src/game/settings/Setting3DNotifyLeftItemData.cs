using LogicLibrary;

namespace Lantern;

/// <summary>One reminder and its switch.</summary>
public sealed partial class Setting3DNotifyLeftItemData : QXBaseData
{
    /// <summary>Made when first asked for: a row is filled before its page is shown.</summary>
    public Setting3DNotifyLeftItemLogic Logic
    {
        get
        {
            if (typeObj is null)
            {
                LoadLogic(nameof(Setting3DNotifyLeftItemLogic));
                CallMethodOneParam(nameof(Logic.Bind), this);
                MsgDispatch.SendMsg("Setting3DNotifyLeftItemData_Awake", this, true);
            }
            return GetLogic<Setting3DNotifyLeftItemLogic>()!;
        }
    }

    public void OnChange()
    {
        Global.OpenCloseSound();
        Logic.LogicOnChange();
    }
}
