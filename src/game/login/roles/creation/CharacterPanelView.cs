using System.Collections;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>Makes a new character: who it is, where it comes from, how it is called.</summary>
public sealed partial class CharacterPanelView : CustomBehavior
{
    private const string Choice = "ui_careerchoice_effect";

    private RoleStage stage = null!;

    /// <summary>Everything is there and can be used.</summary>
    public bool IsReady => !mask_go.Active;

    protected override void OnCreate()
    {
        this.Listen<cResCreateCharacter>(InterProtocol.cResCreateCharacter, Process_CREATE_CHARACTER);
        this.Listen<object>("ChooseTheNation", ChooseTheNation);
        MsgDispatch.SendMsg(LocalMsgType.SHOWBG, true, true);
        MsgDispatch.SendMsg(LocalMsgType.UPDATE_PROGRESS, -1);
        Global.LoadEffect("xuanzhegj_saoguang_effect", btnEff_spr);
        inputName.DefaultText = Global.GetTip("c_1");
        ShowJobs();
        ShowNations();
        stage = new RoleStage(effect_tf, model_tf);
        stage.Load(Begin);
    }

    protected override void OnUpdate()
    {
        if (fg_spr.FillAmount < 0.9f) fg_spr.FillAmount += 0.02f;
    }

    private void Begin()
    {
        SelectNation(Global.RondomSelectCountry());
        var offered = offers.Select(offer => offer.Job).Distinct().ToList();
        if (offered.Count > 0) ChangePreJob(offered[Chance.Source.Next(offered.Count)]);
        MsgDispatch.SendMsg(LocalMsgType.HIDE_PROGRESS);
        MsgDispatch.SendMsg(LocalMsgType.HIDEBG, null, true);
        StartRoutine(DelayHideMask());
    }

    /// <summary>First the stage, then what stands before it.</summary>
    private IEnumerator DelayHideMask()
    {
        yield return DelayWaitCache.Delay_03;
        mask_go.SetActive(false);
        Motion.Value(ui_panel, ui_panel.Alpha, 1, 1, alpha => ui_panel.Alpha = alpha);
        Global.LoadEffect(Choice, selectEff_spr);
    }
}
