namespace Lantern;

// The card dungeon: a boss drawn by chance.
public sealed partial class GlodPanelView
{
    private const int MostStars = 5, AsModel = 1;

    public int cardStar, cardChallengeSum;

    /// <summary>Shown already; 0 for none.</summary>
    public int modelId;

    private void ShowCard(cardCopy.Msg_S2C_OpenPanel state)
    {
        readFirst.Answered();
        (bossId, cardChallengeSum) = (state.copyId, state.enterNum);
        count_lbl.Text = Global.GetTip("WheelSurf_1", state.enterNum);
        challengeRp_go.SetActive(state.enterNum > 0);
        if (JsonDB.Get_card_configDB(state.copyId) is not { } row) return;
        ShowAwards(row._front_awards);
        one_lbl.Text = Global.GetTip("T_T_P_L_10220");
        price_go.SetActive(state.freeFlashNum > 0 || state.price > 0);
        free_lbl.Text = state.freeFlashNum > 0 ? Global.GetTip("DUNGEON_FREE", state.freeFlashNum) : "";
        price_spr.Node.SetActive(state.freeFlashNum < 1 && state.price > 0);
        PriceTag.ShowCost(price_spr.Node, Money.BoundJade, state.price);
        noRefresh_lbl.Text = price_go.ActiveSelf ? "" : Global.GetTip("CARD_REFRESH", row._vip_flash_num.Split('|', ';')[0]);
        card_go.SetActive(true);
        (bossName_lbl.Text, cardStar) = (row._name, row._star_num);
        StarRow.Show(star_tf, cardStar);
        ShowBoss(row._model, row._showType);
    }

    private void ShowBoss(string model, int showType)
    {
        model_tex.Node.SetActive(showType != AsModel);
        model_spr.Node.SetActive(showType == AsModel);
        if (showType != AsModel)
        {
            CommonTexture.Change(model_tex, model);
        }
        else if (modelId != model.QXToInt())
        {
            modelId = model.QXToInt();
            UI3DModelMgr.Pool(model_spr.Node).OrNull()?.LoadOtherModel(new PlayerSculptParam { systemUId = 113106, instanceID = modelId });
        }
    }

    private void RefreshCard()
    {
        if (cardChallengeSum < 1) Global.Alert(Global.GetTip("C_NOSUM_TIP"));
        else if (cardStar < MostStars || !Data.isShowCardStarTip) DrawBoss();
        else Confirm.Show(new TipParam
        {
            Text = Global.GetTip("StarFull_tip"), GouFont = Global.GetTip("C_no_tip_today"), RCallBack = DrawBoss,
        }, ticked => Data.isShowCardStarTip = !ticked);

        void DrawBoss()
        {
            // The second tap of two would pay for another boss in place of one that nobody has seen.
            readFirst.Begin(ReadFirst.UntilAnswered);
            Data.Send_Refresh_Card();
        }
    }
}
