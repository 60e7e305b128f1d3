namespace Lantern;

// What tells that he sits: a box above the notices, and the bars of the guild's drinking feast.
public sealed partial class SittingData
{
    private const string Waiting = "bonfireonepanel", Drinking = "bonfiretwopanel";
    private const int BoxRight = 131, BoxUp = 36;

    public MainPanelIconNotify? mainPanelIconNotify;

    public void ChangeSittingState(object? status)
    {
        LoggerHelper.Info("打坐");
        if (BusParam.Get<uint>(status, "nPlayerObjId") != My.Character.mID) return;
        if (BusParam.Get<int?>(status, "nStatus") is not { } state) return;
        if (state < 1) HideSitting();
        else ShowSitting();
    }

    /// <summary>Clear of the lines of notices.</summary>
    public void ChangeSittingMsgPos(int count)
    {
        if (!mainPanelIconNotify) mainPanelIconNotify = LittleChatPanelData.Instance.OrNull()?.Node.GetBelow<MainPanelIconNotify>();
        if (mainPanelIconNotify.OrNull()?.otherGrid is not { } grid) return;
        // The box belongs to that corner: the wheel with the button makes way for other buttons.
        if (sittingMsg_go.Parent != grid.Node.Parent) sittingMsg_go.SetParent(grid.Node.Parent);
        var rows = grid.MaxPerLine > 0 ? MathF.Ceiling(count / (float)grid.MaxPerLine) : Math.Sign(count);
        sittingMsg_go.QXSetXY(grid.Node.LocalPosition.X + BoxRight, grid.Node.LocalPosition.Y + BoxUp + rows * grid.CellHeight);
    }

    public void UpdateSittingMsg(OnLineMeditation.S_C_StatusBar? bar)
    {
        if (bar?.nState is not (>= 0 and <= 3)) return;
        var panels = UIManager.GetInstance();
        if (bar.nState != 1) panels.Close(Waiting);
        // Whoever gets up by the button still has the bar, which would go on filling.
        if (bar.nState < 3) panels.Close(Drinking);
        if (bar.nState > 1) UIManager.OpenPanel(Drinking, new BarData(bar.nState - 2, bar.nCurWine, bar.nRemainTimes));
        if (bar.nState == 1) UIManager.OpenPanel(Waiting, layer: UILayerType.BackgroundTip);
        // Also whoever is struck with the cup in his hand: sitting, he could not strike back.
        if (bar.nState < 2) DisplayMap.mTarget.OrNull()?.mPlayer3DRenderComponent.Drink(false);
    }

    private void ShowStatus(bool sits)
    {
        DisplayMap.mIsSitting = sits;
        if (sits && !mainPanelIconNotify) ChangeSittingMsgPos(0);
        sittingMsg_go.OrNull()?.SetActive(sits);
        effectQuan_spr.Node.SetActive(sits);
    }
}
