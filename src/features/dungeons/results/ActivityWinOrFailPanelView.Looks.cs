using System.Collections;
using System.Numerics;
using DataLibrary;
using LogicLibrary;

namespace Lantern;

// The title, the rewards, and how they come in.
public sealed partial class ActivityWinOrFailPanelView
{
    private const int LeaveBeside = -111, LeaveAlone = 18, ButtonRise = 21;

    /// <summary>"Become stronger" stands left of "Leave"; after a defeat above it, where the rewards would be.</summary>
    private const int LeftOfLeave = -260, AboveLeave = 132;

    /// <summary>Where the row of buttons has its middle below the ribbon, without and with the advice in it.</summary>
    private const int Row = -18, LongerRow = Row - LeftOfLeave / 2;

    private Routine? popping;

    public void CreatItem(List<int>? reward, int commonAward)
    {
        var awards = reward is [_, ..] ? Awards(reward) : Global.ParseAwardMsg(commonAward);
        hasReward = awards.Count > 0;
        item_sv.Node.SetActive(hasReward);
        prizes_go.SetActive(hasReward);
        Types.SetAwardItemList(item_tf.Get<Grid>()!, awards);
        emptyTip_lbl.Text = hasReward ? "" : typeId switch
        {
            ExperiencePanelLogic.OTHER_REALM when IsWin => Global.GetTip("REALM_WIN"),
            ExperiencePanelLogic.EXPERIENCE_TEAM_COUPLE => Global.GetTip("MarryCopy_Tip_3"),
            _ => Global.GetTip("A_no_get_award"),
        };
        popping?.Stop();
        popping = StartRoutine(DoAwardScale());
    }

    public void NormalBtnShow(bool isShow)
    {
        continue_go.SetActive(isShow);
        continueName_lbl.Text = IsWin ? Global.GetTip(FuBenWinLogic.UnlockNext) : Global.GetTip("RESULT_AGAIN");
        var leave = isShow ? LeaveBeside : LeaveAlone;
        normalButton_go.QXSetX(leave);
        buttons_go.QXSetX(IsWin ? LongerRow : Row);
        strong_go.LocalPosition = IsWin ? new Vector3(leave + LeftOfLeave, 0, 0) : new Vector3(LeaveAlone, AboveLeave, 0);
        continueDown_lbl.Text = "";
        leaveCountDown_lbl.Text = Global.GetTip(FuBenWinLogic.UnlockLeave);
    }

    private void ShowVerdict(object param)
    {
        var won = BusParam.Get<bool?>(param, "nWin");
        var neutral = BusParam.Get<int?>(param, "Type_TZ") == 0;
        IsWin = won ?? IsWin;
        name_lbl.Text = won == false ? "" : InstanceDungeonViewData.InstanceDungeonName;
        title_tex.SpriteName = neutral ? "img_tmjs_bt" : won == false ? "img_js_zhanbai" : "img_js_shenglii";
        title_tex.MakePixelPerfect();
        Effects.HideAll();
        if (won == true)
        {
            Play("fbsuccess");
            Effects.Play("duijuejiesuan_shengli_effect", eff_spr.Node);
            Effects.Play("guojia_jiesuan_shengli_effect", longEff_spr.Node);
            SetLayer();
        }
        if (won == false) Effects.Play("duijuejiesuan_fail_effect", eff_spr.Node);
        eff_spr.Node.SetActive(!neutral);
        longEff_spr.Node.SetActive(!neutral);
        Global.SetGreyRecursively(line_go, !IsWin);
        foreach (var part in (Node[])[win_go, redRibbon_go]) part.SetActive(IsWin);
        foreach (var part in (Node[])[fail_go, greyRibbon_go]) part.SetActive(!IsWin);
        var title = BusParam.Get<string>(param, "title");
        title_go.SetActive(title is null);
        ShowPicture(title, title_spr, rankBg_go, eff_spr.Node);
    }

    private IEnumerator DoAwardScale()
    {
        Node[] buttons = IsWin ? [strong_go, leave_go, continue_go] : [leave_go, continue_go];
        foreach (var button in buttons)
        {
            button.QXSetY(ButtonRise);
            button.Get<Sprite>()!.Alpha = 0;
        }
        for (var prizes = PrizePop.Play(item_tf.Get<Grid>()!.GetChildList()); prizes.MoveNext();) yield return prizes.Current;
        foreach (var button in buttons)
        {
            Motion.Fade(button.Get<Sprite>()!, 1, PrizePop.Beat);
            Motion.Move(button, button.LocalPosition with { Y = 0 }, PrizePop.Beat);
        }
    }
}
