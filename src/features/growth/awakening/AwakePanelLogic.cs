using AwakeSysSpace;
using Lantern;

namespace LogicLibrary;

/// <summary>The requests of the awakening, and its answers as events.</summary>
public sealed class AwakePanelLogic : ModelBase
{
    public const string ProtoName = "Awake";
    public const string AwakePanel_Data = "AwakePanelLogic_AwakePanel_Data", Submit_Item_Data = "AwakePanelLogic_Submit_Item_Data";

    public static AwakePanelLogic Instance => ModelManager.Instance.Get<AwakePanelLogic>();

    /// <summary>What a stage gives in all.</summary>
    public static List<CellPair> Attributes(awakenDB row) =>
        CellPair.WholeOf(row._attributecolumn, entry => LoggerHelper.Error("属性格式配置出错： " + entry));

    public void Send_C2S_Get_AwakeData() => ToServer.Awake.AwakeningState();

    public void Send_C2S_Awake() => ToServer.Awake.Awaken();

    public void Send_C2S_ChallengeBoss() => ToServer.Awake.ChallengeAwakeningBoss();

    public void Send_C2S_SubmitItem() => ToServer.Awake.HandInAwakeningItems();

    public void UpdateAwakePanelData(AwakeData state) => MsgDispatch.SendMsg(AwakePanel_Data, state);

    public void UpdateSubmitItemData(S2C_Submit_Item submitted) => MsgDispatch.SendMsg(Submit_Item_Data, submitted);
}
