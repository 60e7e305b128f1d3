using LogicLibrary;

namespace Lantern;

/// <summary>A hunting ground, and what lives there.</summary>
public sealed partial class PHU_RightItemView : Component
{
    private const string headIconStr = "head_Boss_";

    public int nLayer, nMonIndex;

    private static PlaceHangUpPanelLogic panelLogic => PlaceHangUpPanelLogic.Instance;

    public void InitShowInfo(ScrollView list, DiGongGuaJiCfgDB row, int id, string monPosStr) => InitShowInfo(list, monPosStr, id);

    /// <param name="dataInfo">Its number, its place, and its monster.</param>
    public void InitShowInfo(ScrollView list, string dataInfo, int id)
    {
        nLayer = id;
        var parts = dataInfo.Split(';');
        if (JsonDB.Get_mondefDB(parts.ElementAtOrDefault(3)?.QXToInt() ?? 0) is { } monster)
        {
            name_lbl.Text = monster._name;
            panelLogic.MyDebugLog($"加载头像==head_icon-->{monster._head_icon}==monsterId-->{monster._id}");
            ShowIcon(headIconStr + monster._head_icon);
            level_lbl.Text = Global.GetTip("PHU_MonsterLevel", Global.GetTotalLevelString(monster._lvl, false));
        }
        if (int.TryParse(parts[0], out var number)) nMonIndex = number;
    }

    public void ShowIcon(string iconName) => Icon.Set(headIcon_spr, headIcon_tex, iconName);

    public void GoClick()
    {
        Global.OpenCloseSound();
        panelLogic.MyDebugLog($"前往=={nLayer}=={nMonIndex}");
        panelLogic.SendMsg(101, nLayer, nMonIndex);
        MsgDispatch.SendMsg("ListenerClose");
        UIManager.GetInstance().Close(PlaceHangUpPanelView.PanelName);
    }
}
