using Lantern;
using Summon;

namespace DataLibrary;

/// <summary>Calls to and from other players.</summary>
public sealed class SummonPanelViewData : ModelBase
{
    public const string MsgUpdateSummonItemUse = "SummonPanelViewData_UpdateSummonItemUse";

    /// <summary>Seconds until each thing can be used again.</summary>
    public readonly Dictionary<int, int> summonCountTimeDic = [];

    /// <summary>The last call that came by each thing.</summary>
    public Dictionary<int, S_C_UseSummonRet> GetPanelDatas { get; set; } = [];

    private static InterCharacter Me => My.Character;

    public void GetSummonCommond(S_C_UseSummonRet call)
    {
        if (JsonDB.Get_SummonDB(call.nItemId) is not { } row || JsonDB.Get_itemdefDB(call.nItemId) is not { } thing) return;
        if (Me.mLevel < row._openLevel || Me.mLevel < thing._need_level) return;
        GetPanelDatas[call.nItemId] = call;
        UIManager.OpenPanel("summongetpanel", call);
    }

    /// <summary>Whether he has the rank for it is known here.</summary>
    public void CheckCanUseSummonRet(S_C_CanUseSummonRet answer)
    {
        const int yes = 1;
        if (answer.nResult != yes || JsonDB.Get_SummonDB(answer.nItemId) is not { } row) return;
        var lacksTitle = row._guildOfficerLimit != 0 && Me.mGuildTitle < row._guildOfficerLimit;
        var lacksOffice = row._officerLimit != 0 && (Me.officeId < 1 || Me.officeId > row._officerLimit);
        if (!lacksTitle && !lacksOffice) UIManager.OpenPanel("summonusepanel", answer.nItemId);
        else if (JsonDB.Get_itemdefDB(answer.nItemId) is { } thing) Global.Alert(Global.GetTip("P&S_U_P&8", thing._name));
    }

    public void UpdateSummonItemUse(S_C_UseSuccess used) => MsgDispatch.SendMsg(MsgUpdateSummonItemUse, used, true);

    public void UpdateSummonItemCountTime(S_C_SendSummonTime times)
    {
        LoggerHelper.Debug("接收上线发送的倒计时:");
        summonCountTimeDic.Clear();
        foreach (var time in times.summonData) summonCountTimeDic.TryAdd(time.nItemId, time.nCountDown);
        Global.uiMsgReceive.OrNull()?.RefreshSummonCDTime();
    }
}
