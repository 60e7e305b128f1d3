using System.Collections;

namespace Lantern;

/// <summary>Says what the character does by himself: fight, walk, dig or follow.</summary>
public sealed partial class AutoActTipView : Component
{
    private const string HintSetting = "ShowFlyShoesTipsLevel";

    /// <summary>Kept, since it is said in every frame.</summary>
    private static readonly object NoFlight = 0;

    public Routine? showShoesTipsCor;

    public void PlaySound() => Global.OpenCloseSound();

    public void HideAll()
    {
        ReadOnlySpan<Node> parts = [objAutoFight, objAutoGo, objAutoCollect, objAutoFollow, objDigGo, objDigCollect, shoesFly_go];
        foreach (var part in parts) part.SetActive(false);
    }

    public void HideAutoTips()
    {
        if (Content.ActiveSelf) TellOver();
        Content.SetActive(false);
    }

    /// <summary>Tells of the flying shoes for some seconds.</summary>
    public void ShowFlyShoesTips(int time)
    {
        showShoesTipsCor?.Stop();
        flyShoesTips_go.SetActive(true);
        if (Global.uiMsgReceive) showShoesTipsCor = Global.uiMsgReceive.StartRoutine(HideShoesTips(time));
    }

    public IEnumerator HideShoesTips(int time)
    {
        for (; time >= 1 && this; time--)
        {
            flyShoesTips_lbl.Text = Global.GetTip("FlyShoesTips", time);
            yield return DelayWaitCache.Delay_1;
        }
        if (this) flyShoesTips_go.SetActive(false);
    }

    protected override void OnCreate()
    {
        this.Listen<ItemChange>(InterMsg.InterProtocol.cNotifyItemChange, Process_Item_Change);
        if (UIMsgReceive.instance) UIMsgReceive.instance._AutoActTip = this;
        flyShoesTips_go.SetActive(false);
        HideAll();
        HideAutoTips();
    }

    protected override void OnUpdate()
    {
        if (!DisplayMap.mTarget) return;
        var busy = !DisplayMap.mIsStopDoingSth;
        if (DisplayMap.mFollowTargetID != 0) Show(objAutoFollow);
        else if (busy && DisplayMap.mAutoFightState is 1 or 2)
        {
            TellOver();
            Show(objAutoFight);
        }
        else if (busy && DisplayMap.mIsCollecting)
        {
            TellOver();
            HideAll();
            Content.SetActive(true);
        }
        else if (busy && DisplayMap.mIsSitting) HideAll();
        else if (busy && DisplayMap.mIsCrossAuto && DisplayMap.DigDic is not null) Show(objDigGo);
        else if (busy && DisplayMap.mIsCrossAuto)
        {
            if (!objAutoGo.ActiveSelf)
            {
                HideAll();
                objAutoGo.SetActive(true);
                ShowShoes();
            }
            Content.SetActive(true);
            ShowDueHint();
        }
        else if (Content.ActiveSelf) HideAutoTips();
    }

    private void Show(Node part)
    {
        if (!part.ActiveSelf)
        {
            HideAll();
            part.SetActive(true);
        }
        Content.SetActive(true);
    }

    /// <summary>It points at the shoes. Whoever reaches its level in a talk or a fight has none beside him yet.</summary>
    private void ShowDueHint()
    {
        if (UIMsgReceive.instance is not { Destroyed: false, isShowFlyShoesTips: true } shell || !shoesFly_go.ActiveSelf) return;
        if (Global.GetGlobalConfig(HintSetting).Split('|') is not [_, var seconds, ..]) return;
        shell.isShowFlyShoesTips = false;
        ShowFlyShoesTips(seconds.QXToInt());
    }

    /// <summary>There is no road any more that one could fly along: a button that a script shows meanwhile goes again.</summary>
    private static void TellOver() => MsgDispatch.SendMsg(LocalMsgType.FLYSHOESTATE, NoFlight);
}
