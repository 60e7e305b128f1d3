using DataLibrary;

namespace Lantern;

// What he has collected. The other pages of the window read it from here.
public sealed partial class Ranking3DDetailData
{
    private const int ViewedTalk = 100;
    private const int WingWindow = 1;
    private const int FashionWindow = 21;
    private const int PetWindow = 125;

    public static Wing.S_C_ResWing_data? viewPlayerWingData;
    public static HousePet.ResHousePetData? viewPlayerHousePetData;
    public static fashion.ResFashionData? roleAllActiveFashionData;

    /// <summary>The looks that he had to activate, by their type.</summary>
    public static Dictionary<int, List<fashion.FashionInfo>> allActiveFashionData = [];

    /// <summary>The type of look that this page lists: clothes.</summary>
    public int nFashionType = 2;

    /// <summary>So many fit without scrolling.</summary>
    public int showActiveFashionCount = 4;

    public void CommonLuaMsg(object? param)
    {
        if (!isAboutHim || BusParam.Get<int>(param, "talkid") != ViewedTalk || BusParam.Get(param, "msg") is not Stream body) return;
        switch (BusParam.Get<int>(param, "windowid"))
        {
            case WingWindow:
                viewPlayerWingData = Global.ProtoDeserialize<Wing.S_C_ResWing_data>(body);
                LoggerHelper.Debug("查看数据==翅膀==nUiId-->" + viewPlayerWingData?.nUiId);
                break;
            case PetWindow:
                viewPlayerHousePetData = Global.ProtoDeserialize<HousePet.ResHousePetData>(body);
                LoggerHelper.Debug("查看数据==宠物==nUiId-->" + viewPlayerHousePetData?.nUiId);
                break;
            case FashionWindow:
                allActiveFashionData = [];
                roleAllActiveFashionData = Global.ProtoDeserialize<fashion.ResFashionData>(body);
                LoggerHelper.Debug("查看数据==时装==nUiId-->" + roleAllActiveFashionData?.nUiId);
                DearWithActiveFashionData(roleAllActiveFashionData?.activeList ?? []);
                break;
        }
    }

    public void DearWithActiveFashionData(List<fashion.ResFashionNode> activeList)
    {
        ActiveLooks.Add(allActiveFashionData, activeList);
        ShowActiveFashion(allActiveFashionData);
    }

    public void ShowActiveFashion(Dictionary<int, List<fashion.FashionInfo>> activeFashionInfoList)
    {
        var looks = ActiveLooks.OfType(activeFashionInfoList, nFashionType);
        left_go.SetActive(looks.Count > 0);
        right_go.SetActive(looks.Count > 0);
        noLooks_go.SetActive(looks.Count == 0);
        Rows.Fill<RankActiveItemView, fashion.FashionInfo>(
            activeItem_grid, activeFashionItemPre, looks, (cell, look) => cell.InitInfo(look));
        activeItem_sv.ContentPivot = looks.Count > showActiveFashionCount ? Pivot.Left : Pivot.Centre;
        activeItem_sv.ResetPosition();
    }

    /// <summary>The server says nothing of what somebody does not have yet.</summary>
    private static void ForgetTheLast()
    {
        (viewPlayerWingData, viewPlayerHousePetData, roleAllActiveFashionData) = (null, null, null);
        allActiveFashionData = [];
        ModelManager.Instance.Get<GodPowerEquipPanelLogic>().UpdateOtherPlayerGodPowerData(null);
    }

    private void ScrollBack() => activeItem_sv.Scroll(-activeItem_grid.CellWidth);

    private void ScrollOn() => activeItem_sv.Scroll(activeItem_grid.CellWidth);
}
