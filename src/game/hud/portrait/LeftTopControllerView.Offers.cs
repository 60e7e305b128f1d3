using DragonGodTarget;
using funcsystem;

namespace Lantern;

/// <summary>What some editions hang beside the portrait: the dragon's errands, souls at a discount, gifts.</summary>
public sealed partial class LeftTopControllerView
{
    private const int DragonPage = 1351;

    public bool isOpenDragonTarget;

    private readonly EffectSet effects = new();

    /// <summary>Those that last longest first.</summary>
    public static int ComparedTime(SoulDiscountNode left, SoulDiscountNode right) =>
        (right.countdown, left.moduleId).CompareTo((left.countdown, right.moduleId));

    /// <summary>The gift for whoever has the whole client.</summary>
    public void CheckWeidunOpen()
    {
        var given = Global.GetGlobalConfig("WEI_DUAN_DENG_LU_BIAO_ZHI") == "1";
        weiduan_go.SetActive(given && Global.uiMsgReceive is { Destroyed: false, weiduanGetAwardState: 0 });
        offers_grid.Reposition();
    }

    public void WeiduanClick() => UIManager.OpenPanel("weiduanpanel");

    /// <summary>Up to the level of the others.</summary>
    public void ZhishengClick() => UIManager.OpenPanel("zhishengpanel");

    public void ZhishengCloseClick() => zhishengPanel_go.SetActive(false);

    public void ZhishengBgClick() => ZhishengCloseClick();

    /// <summary>Shows or hides one of the buttons in <see cref="notice_go"/>. They share a place, so the latest has it.</summary>
    public void ShowNotice(Node button, bool show)
    {
        foreach (var one in notice_go.Children) one.SetActive(one == button ? show : one.ActiveSelf && !show);
        notice_go.SetActive(notice_go.Children.Any(one => one.ActiveSelf));
        offers_grid.Reposition();
    }

    public void ClickZhishengClick() => ToServer.misc.RiseAtOnce();

    public void GotoDragonGodTargetClick()
    {
        PlaySound();
        SystemOpenUtil.OpenPanel(DragonPage);
    }

    /// <summary>The quests make room for the dragon.</summary>
    public void SetTaskSv() => MiniTaskControllerData.Instance.OrNull()?.Fit();

    public void Result_DragonGodTarget(S_C_SendLeftTaskInfo info)
    {
        isOpenDragonTarget = info.nOpen == 1;
        dgtPanel_go.SetActive(isOpenDragonTarget);
        SetTaskSv();
        if (!isOpenDragonTarget || JsonDB.Get_DragonGodTargetDB(info.nDragonTypeId) is not { } dragon) return;
        LoadDgtEffect();
        dgtName_lbl.Text = dragon._dragon_name;
        if (Global.mInterClient.OrNull()?.mMainCharacter.mLevel < dragon._open_level)
        {
            (dgtChapter_lbl.Text, dgtTask_lbl.Text) =
                ("", Global.GetTip("TIP_DAILYPANEL_LEVELTIP", Global.GetTotalLevelString(dragon._open_level, true)));
            return;
        }
        Icon.Set(dragonGodTargetIcon_spr, dragon._icon);
        var errands = JsonDB.DragonGodTaskDBDict.Values.Where(errand => errand._dragon_type == info.nDragonTypeId).ToList();
        var count = errands.Count == 0 ? 1 : errands.Count(errand => errand._chapter == info.nChapter);
        dgtChapter_lbl.Text = $"{Global.GetTip("StorylineChapterTitle", info.nChapter)}({info.nChptFinTaskNum}/{count})";
        if (info.nTaskId == 0) dgtTask_lbl.Text = Global.GetTip("DGT_Tip2");
        else if (JsonDB.Get_DragonGodTaskDB(info.nTaskId) is { } errand) dgtTask_lbl.Text = errand._desc;
    }

    public void ShowSoulDiscount(s_c_soul_discount discount)
    {
        ClearSouls();
        discount.list.Sort(ComparedTime);
        CreatSoulItem(discount.list);
    }

    /// <summary>For scripts: cells for the offers go into <see cref="soulParent_grid"/>.</summary>
    public void CreatSoulItem(List<SoulDiscountNode> list) { }

    public void ClearSouls() => soulParent_grid.Node.DestroyChildren();

    private void ListenForOffers()
    {
        this.Listen<s_c_soul_discount>(LocalMsgType.SOUL_DISCOUNT, ShowSoulDiscount);
        this.Listen<S_C_SendLeftTaskInfo>("DGT_OnLineInfo", Result_DragonGodTarget);
        // Whose function is closed is never told so.
        this.Listen(LocalMsgType.ResetGameData, () => Result_DragonGodTarget(new()));
        RedDot.Follow(this, dragonRp_go, DragonPage);
        if (Global.mInterClient.OrNull()?.soulDiscountInfo is { } known) ShowSoulDiscount(known);
    }

    private void LoadDgtEffect() => effects.Play("ui_binglong_tubiao_effect", dgtEffect_spr.Node);
}
