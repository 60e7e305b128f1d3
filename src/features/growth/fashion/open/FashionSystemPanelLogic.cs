using fashion;
using Lantern;

namespace LogicLibrary;

/// <summary>The looks that a character collects: answers for the suit page, and what all pages of the window reckon alike.</summary>
public sealed partial class FashionSystemPanelLogic : ModelBase
{
    // The types of looks: the thousands of a look's id.
    public const int fashionWeaponIndex = 1;
    public const int fashionClothIndex = 2;
    public const int fashionWingIndex = 3;
    public const int fashionMountIndex = 4;
    public const int fashionFaZhenIndex = 5;
    public const int fashionTraceIndex = 7;
    public const int headIconBgIndex = 20;
    public const int chatBubbleIndex = 21;

    /// <summary>The <c>fashionType</c> of looks that are given, and take no material.</summary>
    public const int fashionType_1 = 1;

    /// <summary>What a preview of a chat frame says.</summary>
    public const string ChatBgTip = "INFO_FASHION_CHATBG_SHOW";

    public const string FashionLeftSuitItemData_ItemClick = "FashionLeftSuitItemData_ItemClick";
    public const string FashionRightItemData_ItemClick = "FashionRightItemData_ItemClick";
    public const string FashionSystemPanel_ResPartInfo = "FashionSystemPanel_ResPartInfo";
    public const string FashionSystemPanel_ResSuitInfo = "FashionSystemPanel_ResSuitInfo";
    public const string FashionSystemPanel_ResRedPointInfo = "FashionSystemPanel_ResRedPointInfo";
    public const string FashionSystemPanel_UpdateFashionInfo = "FashionSystemPanel_UpdateFashionInfo";
    public const string FashionSystemPanel_UpdateSuitActAttrNum = "FashionSystemPanel_UpdateSuitActAttrNum";
    public const string FashionSystemPanel_UpdateHaloState = "FashionSystemPanel_UpdateHaloState";
    public const string FashionSystemPanel_ResFashionActAllAttr = "FashionSystemPanel_ResFashionActAllAttr";
    public const string FashionSystemPanel_GetAllSuitActNumberData = "FashionSystemPanel_GetAllSuitActNumberData";

    /// <summary>The part of an opening parameter that is the look.</summary>
    public const int IdsOfAType = 100000;

    private const int Types = 1000;

    /// <summary>The ids of the tabs.</summary>
    public readonly List<int> fashionSurfaceList = [];

    public readonly List<int> fashionSuitList = [];

    public override void Init()
    {
        base.Init();
        InitFashionId();
    }

    public override void Dipsose()
    {
        base.Dipsose();
        ClearFashionId();
    }

    public void InitFashionId()
    {
        ClearFashionId();
        fashionSurfaceList.AddRange(JsonDB.fashionpartDBDict.Keys);
        fashionSuitList.AddRange(JsonDB.fashionsuitDBDict.Keys);
    }

    public void ClearFashionId()
    {
        fashionSurfaceList.Clear();
        fashionSuitList.Clear();
    }

    /// <param name="modelId">1 a tab, 3 a suit.</param>
    /// <param name="typeId">The tab's or the suit's id.</param>
    public void ReqInterfaceInfo(int modelId, int typeId) => ToServer.fashion.LooksOfTab(new() { nType = modelId, nParam1 = typeId });

    public void ReqInterfaceRedPointInfo(int modelId) => ToServer.fashion.RedPointsOfFashionPages(new() { nType = modelId });

    public void ReqDressFashion(int id) => ToServer.fashion.ActivateWearOrTakeOffLook(new() { nFashionID = id });

    public void ReqDressSuit(int typeId) => ToServer.fashion.WearWholeSuit(new() { nSuitID = typeId });

    public void ReqDressHalo(int typeId) => ToServer.fashion.WearOrTakeOffHaloOfSuit(new() { nSuitID = typeId });

    public void ReqAllAttr() => My.Session.LuaMsg("fashion", 105, "");

    public void ReqUpStar(int typeId) => ToServer.fashion.RaiseLookByOneStar(new() { nFashionID = typeId });

    /// <param name="count">How many looks of the suit he has.</param>
    public void ReqActSuitAttr(int typeId, int count) =>
        ToServer.fashion.ActivateSuitAttributes(new() { nSuitID = typeId, nActNum = count });

    public void ReqGetAllSuitActNumberData() => ToServer.fashion.ActiveLooksOfEverySuit();

    public void ResPartInfo(S_C_ResHuanHuaZhuangBanInfo? record) => MsgDispatch.SendMsg(FashionSystemPanel_ResPartInfo, record);

    public void ResSuitInfo(S_C_ResSuitInfo? record) => MsgDispatch.SendMsg(FashionSystemPanel_ResSuitInfo, record);

    public void ResRedPointInfo(S_C_ResRedPointInfo? record) => MsgDispatch.SendMsg(FashionSystemPanel_ResRedPointInfo, record);

    public void UpdateFashionInfo(S_C_UpdateFashionInfo? record) => MsgDispatch.SendMsg(FashionSystemPanel_UpdateFashionInfo, record);

    public void UpdateSuitActAttrNum(S_C_UpdateSuitActAttrNum? record) =>
        MsgDispatch.SendMsg(FashionSystemPanel_UpdateSuitActAttrNum, record);

    public void UpdateHaloState(S_C_UpdateHaloState? record) => MsgDispatch.SendMsg(FashionSystemPanel_UpdateHaloState, record);

    public void ResFashionActAllAttr(S_C_ResFashionActAllAttr? record) =>
        MsgDispatch.SendMsg(FashionSystemPanel_ResFashionActAllAttr, record);

    public void ResGetAllSuitActNumberData(S_C_GetAllSuitActNumberData? record) =>
        MsgDispatch.SendMsg(FashionSystemPanel_GetAllSuitActNumberData, record);
}
