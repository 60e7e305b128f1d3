using System.Numerics;

namespace Lantern;

// Advancing once, by itself and with stars, and how the blessing grows.
public abstract partial class GrowthPageView
{
    private const string StarUp = "starup_effect", SkillUp = "buzhen_effect";
    private const float BarSeconds = 0.3f, StarSeconds = 0.5f, FreshSeconds = 60;

    private DelayedCall? refill, glow, starEnds, countdown, refresh;

    public void JJClick()
    {
        AutoJJ = false;
        SendMsg(Once);
    }

    /// <summary>Starting asks for the material, unless what is missing is paid for; stopping never does.</summary>
    public void AutoJJClick()
    {
        var may = AutoJJ || PaysMissing
            || (def is not null && CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(def.consumeID, def.consumeNum, true, true));
        if (may) AutoJJ = !AutoJJ;
    }

    public void UseMoneyClick() => UseVcoinGou.SetActive(!PaysMissing);

    public void UpdateAutoStatus() => AutoJJ = false;

    public void PlayCritEffect(int crit)
    {
        if (crit <= 1) return;
        Motion.Kill(CritObj);
        ResetTween();
        CritObj.SetActive(true);
        Motion.Move(CritObj, critPlace + new Vector3(0, deltaPosY, 0), deltaAnimDuration).With(Ease.Linear).Then(TweenCompleteCb);
    }

    public void ResetTween() => CritObj.LocalPosition = critPlace;

    public void TweenCompleteCb()
    {
        CritObj.SetActive(false);
        ResetTween();
    }

    /// <param name="gained">The last of them is new.</param>
    public void SetStar(int level, bool gained = false)
    {
        for (var i = 0; i < mStars.Count; i++) mStars[i].SpriteName = i < level ? "img_xing1" : "img_xingyinying";
        if (!gained || mStars.ElementAtOrDefault(level - 1) is not { } star) return;
        effects.Play(StarUp, star.Node);
        starEnds?.Cancel();
        starEnds = After(StarSeconds, () => effects.Hide(StarUp));
    }

    /// <summary>A full bar runs to its end and begins again.</summary>
    public void BarAnim(float percent, bool levelup)
    {
        refill?.Cancel();
        if (levelup)
        {
            TweenFill.Begin(mBar.Node, BarSeconds, 1);
            refill = After(BarSeconds, () => Fill(0, percent));
        }
        else Fill(Math.Min(mBar.FillAmount, percent), percent);
        Glow();
    }

    public void ShowCostItem(int itemID, int itemNum) => ItemCell.Show(costItem_transform, new UtilItemParam
    {
        mTypeID = itemID, mZipNum = itemNum, ShowNumInBag = true, freshNum = true, ShowNumInDown = true,
    });

    public void ShowGradeAwardItem(PlayerSystemDef psDef)
    {
        ItemCell.Show(gradeAwardItem1_transform, psDef.gradeAwardItem1ID, psDef.gradeAwardItem1Num);
        ItemCell.Show(gradeAwardItem2_transform, psDef.gradeAwardItem2ID, psDef.gradeAwardItem2Num);
    }

    /// <summary>When a blessing is lost that nobody completes.</summary>
    public void SetCountDownDate(funcsystem.funcsystem state)
    {
        countdown?.Cancel();
        refresh?.Cancel();
        if (state.windowparam is not [var step, _, _, _, var left, ..] || JsonDB.Get_playersystem_lua_jsonDB(step) is not { } row) return;
        if (row._counttime < 1) countDown_lbl.Text = Global.GetTip("TIP_FOURSYSTEM_DONNOTEMPTYBLESSNUM");
        else if (left < 1) countDown_lbl.Text = Global.GetTip("TIP_FOURSYSTEM_BLESSNUMTIPS", row._counttime);
        else if (Node.Active)
        {
            var seconds = left + 1;
            Countdown(seconds);
            countdown = Every(1, 1, () => Countdown(--seconds));
            refresh = Every(FreshSeconds, FreshSeconds, () => SendMsg(State));
        }
    }

    /// <summary>Of the stars that the player has, the one that the row prefers.</summary>
    public void SetUpOneLevelDate(funcsystem.funcsystem state)
    {
        if (state.windowparam is not [var step, ..]) return;
        upOneLevelItemID = 0;
        upOneLeveItemDic.Clear();
        foreach (var entry in StringHelper.SplitString(JsonDB.Get_playersystem_lua_jsonDB(step)?._up_star_material ?? "", '|'))
        {
            if (StringHelper.SplitString(entry, ';') is not [var item, var rank, _]) continue;
            if (InterItemDef.GetItemNumInBag(item.QXToInt()) > 0) upOneLeveItemDic.TryAdd(item.QXToInt(), rank.QXToInt());
        }
        if (upOneLeveItemDic.Count > 0) upOneLevelItemID = upOneLeveItemDic.MinBy(entry => entry.Value).Key;
        ShowDirectStar(upOneLevelItemID > 0 && state.windowparam.Count >= 4);
    }

    public void UpOneStarClick() => UpOneStarClickEvent();

    public void UpOneStarClickEvent()
    {
        if (upOneLevelItemID < 1)
        {
            Global.Alert(Global.GetTip("NoItemTips"));
            return;
        }
        UIManager.GetInstance().Open(BatchUseItemPanelView.PanelName, callback: (panel, _) => panel.Get<BatchUseItemPanelView>().OrNull()?
            .SetInfo(upOneLevelItemID, InterItemDef.GetItemNumInBag(upOneLevelItemID), Send_C_S_ReqDirectUpOneStar));
    }

    public void Send_C_S_ReqDirectUpOneStar(object num) => Global.SendLuaMsg(
        GetLuaName(), DirectStar, new funcsystem.C_S_ReqDirectUpOneStar { nUseNum = (int)num, nItemId = upOneLevelItemID });

    /// <summary>A skill has risen.</summary>
    public void UpGradeEffectPlay() => effects.Play(SkillUp, upGradeLevelSpr.Node);

    private void ChangeAutoState(bool on) => AutoJJFont.Text = Global.GetTip(on ? "C_cancel2" : "F_Z_S_P_6");

    private void ShowBlessing(int reason, int blessing, int needed)
    {
        mPoint.Text = $"{blessing}/{needed}";
        var share = needed == 0 ? 0 : Math.Clamp((float)blessing / needed, 0, 1);
        if (reason == Refreshed) StopBar(share);
        else BarAnim(share, reason is StarGained or GradeGained);
    }

    private void Fill(float from, float to)
    {
        mBar.FillAmount = from;
        TweenFill.Begin(mBar.Node, BarSeconds, to);
    }

    private void StopBar(float share)
    {
        refill?.Cancel();
        if (mBar.Node.Get<TweenFill>() is { } tween) tween.Enabled = false;
        mBar.FillAmount = share;
        BarEffect.SetActive(false);
    }

    private void Glow()
    {
        BarEffect.SetActive(true);
        glow?.Cancel();
        glow = After(BarSeconds * 2, () => BarEffect.SetActive(false));
    }

    private void ShowDirectStar(bool may)
    {
        Global.SetGrey(upOneStarSpr, upOneStarLab, !may);
        upOneStarRP_go.SetActive(may);
    }

    private void Countdown(int left)
    {
        countDown_lbl.Text = Global.GetTip("TIP_FOURSYSTEM_BLESSNUMCOUNTDOWN", TimeFormatHelper.Second2Display(left));
        if (left > 0) return;
        countdown?.Cancel();
        SendMsg(State);
    }
}
