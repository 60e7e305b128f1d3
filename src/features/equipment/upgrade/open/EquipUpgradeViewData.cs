using EquipSystem;
using Lantern;

namespace DataLibrary;

/// <summary>
/// Hears all answers of the forge and hands them on to its pages. It keeps what was done to the places where equipment is worn,
/// which stays there when the piece is changed.
/// </summary>
public sealed partial class EquipUpgradeViewData : ModelBase
{
    public const string SelectUpgradeEquipItem = "EquipUpgradeViewData_SelectUpgradeEquipItem";
    public const string EquipSelectItemClick = "EquipUpgradeViewData_EquipSelectItemClick";
    public const string EquipUpLevelResult = "EquipUpgradeViewData_EquipUpLevelResult";
    public const string EquipFusionResult = "EquipUpgradeViewData_EquipFusionResult";
    public const string EquipAllHardenData = "EquipUpgradeViewData_EquipAllHardenData";
    public const string EquipHardenResult = "EquipUpgradeViewData_EquipHardenResult";
    public const string EquipHardenSelectMat = "EquipUpgradeViewData_EquipHardenSelectMat";
    public const string EquipAllSignatureData = "EquipUpgradeViewData_EquipAllSignatureData";
    public const string EquipSelectSoulItem = "EquipUpgradeViewData_EquipSelectSoulItem";
    public const string EquipUpdateSignatureData = "EquipUpgradeViewData_EquipUpdateSignatureData";
    public const string EquipUpdateStoneInlayMainInfo = "EquipUpgradeViewData_EquipUpdateStoneInlayMainInfo";
    public const string EquipAutoStoneInlay = "EquipUpgradeViewData_EquipAutoStoneInlay";
    public const string OneKeyComposeStoneResult = "EquipUpgradeViewData_OneKeyComposeStoneResult";
    public const string SelectCapeCultureAttrItem = "EquipUpgradeViewData_SelectCapeCultureAttrItem";
    public const string EquipCapeCultureResult = "EquipUpgradeViewData_EquipCapeCultureResult";
    public const string EquipCapeWashAttrLockChange = "EquipUpgradeViewData_EquipCapeWashAttrLockChange";

    public readonly Dictionary<int, HardenDataNode> hardenNodeDic = [];
    public readonly Dictionary<int, EquipSignatureNode> signatureNodeDic = [];

    // The last whole states that came, whoever they belong to.

    public S_C_EquipSignatureData? signInfo;
    public S_C_AllHardenData? allHardenInfo;

    private int capeState;

    public static EquipUpgradeViewData Instance => ModelManager.Instance.Get<EquipUpgradeViewData>();

    /// <summary>0 while the cape is shown.</summary>
    public int GetCapeState
    {
        get => capeState;
        set => capeState = value;
    }

    /// <summary>The key of a step in the table <c>EquipHarden</c>.</summary>
    public static int GetHardenDBKey(int level, int progress) => level * 1000 + progress;

    public override void Init() => MsgDispatch.AddListener(UIMsgReceive.CharacterLoaded, Replay);

    public override void Dipsose()
    {
        MsgDispatch.RemoveListener(UIMsgReceive.CharacterLoaded, Replay);
        refresh?.Stop();
    }

    public void RequestHideOrShowCape() => ToServer.EquipSystem.HideOrShowCape();

    public void UpdateEquipUpLevelResult(S_C_EquipUpLevelResult result) => MsgDispatch.SendMsg(EquipUpLevelResult, result);

    public void UpdateEquipFusionResult(S_C_EquipFusionResult result) => MsgDispatch.SendMsg(EquipFusionResult, result);

    public void UpdateCapeCultureResult(S_C_CapeCultureResult result) => MsgDispatch.SendMsg(EquipCapeCultureResult, result);

    public void NoticeCapeIsHide(S_C_CapeHide notice) => capeState = notice.nState;

    public void UpdateStoneInlayMainInfo(StoneInlay.Msg_S2C_StoneInlay_Update_Main_Info info) =>
        MsgDispatch.SendMsg(EquipUpdateStoneInlayMainInfo, info);

    public void UpdateOnekeyComposeStoneResult(StoneInlay.Msg_S2C_StoneInlay_Answer_Dummy_Auto_Fusion_Result result) =>
        MsgDispatch.SendMsg(OneKeyComposeStoneResult, result);

    /// <param name="data">Without one, the last is applied again.</param>
    public void UpdateAllHardenData(S_C_AllHardenData? data)
    {
        if ((allHardenInfo = data ?? allHardenInfo) is not { } all || IsOwn(all.nTargetUIID) is not { } own) return;
        Replace(own ? hardenNodeDic : Global.otherPlayerHardenNodeDic, all.hardenList, node => node.nPos);
        MsgDispatch.SendMsg(EquipAllHardenData, all);
    }

    /// <param name="data">Without one, the last is applied again.</param>
    public void UpdateAllSignatureData(S_C_EquipSignatureData? data)
    {
        if ((signInfo = data ?? signInfo) is not { } all || IsOwn(all.nTargetUIID) is not { } own) return;
        Replace(own ? signatureNodeDic : Global.otherPlayerSignatureNodeDic, all.list, node => node.nDressPos);
        MsgDispatch.SendMsg(EquipAllSignatureData, all);
    }

    public void UpdateHardenResult(S_C_HardenResult result)
    {
        if (result is { nResult: > 0, hardenData: { } node }) hardenNodeDic[node.nPos] = node;
        MsgDispatch.SendMsg(EquipHardenResult, result);
    }

    public void UpdateSignatureData(S_C_SignatureResult result)
    {
        if (result is { nResult: 1, data: { } node }) signatureNodeDic[node.nDressPos] = node;
        MsgDispatch.SendMsg(EquipUpdateSignatureData, result);
    }

    /// <summary>Nobody can say before the character is known.</summary>
    private static bool? IsOwn(long target) => Global.mInterClient.OrNull()?.mMainCharacter is { mID: not 0 } me ? target == me.mID : null;

    private static void Replace<T>(Dictionary<int, T> places, List<T> nodes, Func<T, int> placeOf)
    {
        places.Clear();
        foreach (var node in nodes) places.TryAdd(placeOf(node), node);
    }

    private void Replay(object? param)
    {
        UpdateAllHardenData(null);
        UpdateAllSignatureData(null);
        // The shell has just put out all red points.
        RefreshSoon();
    }
}
