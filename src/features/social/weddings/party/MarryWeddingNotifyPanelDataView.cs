/*
 * Fills an invitation from the card the server sends. On creation the panel listens first and then
 * asks for the card; texts, gifts, countdown and the two models all follow from that one answer.
 * It closes on a click or when the player leaves the map.
 */
using LogicLibrary;
using MarrySystem;

namespace Lantern;

/// <summary>An invitation: who marries, when, and what guests are given.</summary>
public sealed partial class MarryWeddingNotifyPanelDataView : CustomBehavior
{
    private const int Help = 136, WeddingModels = 1209, Unarmed = -1000;

    public void UpdateWeddingNotifyData(S_C_WeddingCardPanel? card)
    {
        if (card is null) return;
        // The kind supplies the gifts, the name and the clothes, so without it the panel is left
        // as it was.
        if (JsonDB.Get_wedding_bookDB(card.nWeddingType) is not { } kind)
        {
            LoggerHelper.Debug("MarryWeddingNotifyPanelData.UpdateWeddingNotifyData，预定婚礼表配置找不到，nWeddingType:" + card.nWeddingType);
            return;
        }
        var (husband, wife) = (StringHelper.GetShortName(card.strHusband) ?? "", StringHelper.GetShortName(card.strWife) ?? "");
        var colour = ColorFormatHelper.NewGetPanelColorStr(NewPanelColor.yellow_light_7, true);
        (husband_lbl.Text, wife_lbl.Text) = (husband, wife);
        // Each title names the other one: the husband's line carries the wife's name, and hers
        // carries his.
        husbandTitle_lbl.Text = Global.GetTip("M_W_N_P_D_11538", colour, wife);
        wifeTitle_lbl.Text = Global.GetTip("M_W_N_P_D_11538", colour, husband);
        ItemCell.Fill(item_grid, Global.ParseAwardMsg(kind._client_notify_award));
        time_lbl.Text = $"{kind._name}\n{card.strDate}\n{card.strTime}";
        Countdown.Start(countdown_lbl, card.nCountDown, () => countdown_lbl.Text = Global.GetTip("M_W_N_P_D_11540"),
            left => Global.GetTip("M_W_N_P_D_11541", Countdown.Clockwork(left)));
        // The pair of clothes holds the husband's as key and the wife's as value.
        ShowModel(husbandModel_spr, kind._client_notify_cloth._key, card.nHusbandJob, card.nHusbandSex);
        ShowModel(wifeModel_spr, kind._client_notify_cloth._value, card.nWifeJob, card.nWifeSex);
    }

    /// <summary>He may be refused: the invitation stays until he is on his way.</summary>
    public void GotoClick() => ToServer.WeddingParty.GoToWedding();

    public void HelpClick() => Global.ShowHelp(Help);

    public void MaskClick() => Close();

    public void CloseClick() => Close();

    public void Close() => UIManager.GetInstance().Close("marryweddingnotifypanel");

    protected override void OnCreate()
    {
        this.Listen<S_C_WeddingCardPanel?>(MarrySystemLogic.UPDATE_WEDDING_NOTIFY_DATA, UpdateWeddingNotifyData);
        // This closes the invitation once the way to the wedding has begun, since the click itself
        // does not.
        this.Listen(InterMsg.InterProtocol.cNotifyMapLeave, Close);
        ToServer.marrySystem.WeddingInvitation();
    }

    private static void ShowModel(Sprite place, int clothID, int job, int gender)
    {
        // Without a usable stage only the model is missing; the rest of the invitation stands.
        if (UI3DModelMgr.Still(place.Node) is not { Destroyed: false } stage) return;
        stage.LoadClothModel(new PlayerSculptParam
        {
            clothID = clothID, job = job, gender = gender, systemUId = WeddingModels, lWeaponID = Unarmed, centerSprite = place,
        });
    }
}
