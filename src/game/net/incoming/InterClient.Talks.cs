/*
 * Handles answers from NPCs, ranking pages, consigned goods, the power of worn items and the
 * addresses of other servers. An NPC's answer is shown at once if the screen is free; otherwise a
 * routine holds it and asks again until it is. NPCPanelRoutine is the state that keeps a newer
 * answer from being overtaken by an older one. The other handlers store their data and, where
 * listeners need to know, send an event.
 */
using System.Collections;

namespace Lantern;

/// <summary>Talk with people of the map, rankings, and what other servers are told of.</summary>
public sealed partial class InterClient
{
    /// <summary>
    /// The wait last started. It is not cleared when the wait ends, so a value here does not mean
    /// that an answer is still waiting.
    /// </summary>
    private Routine? NPCPanelRoutine;

    /// <summary>Something covers the screen that a talk must wait for.</summary>
    public bool hasMainPanelOpen() =>
        ModelManager.Instance.Get<LogicLibrary.GuideManagerLogic>().isGuiding
        || QxWindowMgrView.Instance is { Destroyed: false, curWindow.Destroyed: false }
        || UIManager.GetInstance().HasStopTaskPanel();

    /// <summary>
    /// Tests before the first pause, so with a free screen it sends the answer without delay. There
    /// is no time limit: the answer stays held as long as something covers the screen.
    /// </summary>
    public IEnumerator CheckCanShowNPCPanel(object? param)
    {
        while (hasMainPanelOpen()) yield return DelayWaitCache.Delay_01;
        dispatchMsg(InterProtocol.S_C_NPCProtoTalk, param);
    }

    /// <summary>Only the latest answer waits.</summary>
    [Incoming]
    private void OnS_C_NPCProtoTalk(S_C_NPCProtoTalk msg)
    {
        // Stopped before anything else, even if the new answer can be shown at once; else the
        // older one would still pop up later.
        NPCPanelRoutine?.Stop();
        LoggerHelper.Debug("对话==NPC==length==" + ModelSerializer.ToBytes(msg.msg).Length);
        LoggerHelper.Debug("对话==NPC==点击对话按钮==反馈");
        // Asked once and kept, so that the logged number and the branch agree: 111 for waiting,
        // 222 for showing now.
        var waits = hasMainPanelOpen();
        LoggerHelper.Debug("对话==NPC==点击对话按钮==反馈==" + (waits ? 111 : 222));
        if (waits) NPCPanelRoutine = StartRoutine(CheckCanShowNPCPanel(msg));
        else dispatchMsg(InterProtocol.S_C_NPCProtoTalk, msg);
    }

    [Incoming]
    private void netResGetChartInfo(cResGetChartInfo msg) => UpdateGetchartInfo(msg.record);

    public void UpdateGetchartInfo(chart.S_C_ChartInfo cmd)
    {
        (mChartType, mChartPage, mChartMyRank) = (cmd.chart_type, cmd.page, cmd.myrank);
        (mChartMyParam, mSubParamRank, mCmpLastRank) = (cmd.paramRank, cmd.subParamRank, cmd.nCmpLastRank);
        // At most num rows are taken: 50 rows with num 10 give 10, a num beyond the list gives the
        // whole list, and 0 gives none.
        mChartData = [.. cmd.chartList.Take(cmd.num).Select(row => new ChartRow(cmd, row))];
        dispatchMsg(InterProtocol.cResGetChartInfo, mChartData);
    }

    /// <summary>For scripts.</summary>
    public void SingleChartData(chart.SingleChartData data)
    {
    }

    /// <summary>
    /// Builds a new item for the consignment and replaces the former one whole, so values not
    /// listed here fall back to their defaults.
    /// </summary>
    [Incoming]
    private void S_C_GetConsignItemChangeMsg(S_C_Consign_Item_Change_Ntfy msg) => mConsignEquipInfoMsgTb[msg.consignmentId] = new InterItem
    {
        mTypeID = msg.mTypeID, mDuraMax = msg.mDuraMax, mDuration = msg.mDuration, mValidation = msg.mValidation,
        mRemainTime = msg.mRemainTime, mItemFlags = msg.mItemFlags, addPower = msg.addPower, addDefence = msg.addDefence,
        addMDefence = msg.addMDefence, mZipNum = msg.mZipNum, mComat_effectiveness = msg.mComat_effectiveness,
    };

    [Incoming]
    private void netNotifyEquipCEChange(S_C_Equip_CE_Change msg)
    {
        foreach (var change in msg.changes)
        {
            // Matched by position in the bag; a position that holds nothing is passed over.
            if (mMainCharacter.mItems.TryGetValue(change.pos, out var thing)) thing.serverEquipCE = change.ce;
        }
        // One event for the whole batch, without payload, so listeners have to reread the items.
        dispatchMsg(InterProtocol.S_C_Equip_CE_Change, null);
    }

    /// <summary>Another server is reached at another address now.</summary>
    [Incoming]
    private void netNotifyChangeCrossInfo(S_C_Change_Cross_Info_Nify msg)
    {
        var address = $"cross_id-->{msg.cross_id}==cross_ip-->{msg.cross_ip}==cross_port-->{msg.cross_port}";
        LoggerHelper.Debug($"gamenet--->>通知客户端修改跨服连接信息==111=={address}==id-->{msg.id}");
        // Does not stop at the first hit, since the same server id may stand on several pages.
        // Only the stored addresses change; nothing is connected here.
        foreach (var server in GameHttpManager.instance.serverPageDic.Values.SelectMany(page => page.serverList))
        {
            if (server.id == msg.id) (server.cross_id, server.cross_ip, server.cross_port) = (msg.cross_id, msg.cross_ip, msg.cross_port);
        }
    }
}
