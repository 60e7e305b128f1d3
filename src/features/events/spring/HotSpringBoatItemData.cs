/*
 * Shows one boat and sends the request to buy it or to use it. The boat panel calls Init for what
 * the tables say and then SetBuyButton for what the player has, which sets hasBoat, the button and
 * the countdown. BuyClick reads these fields to choose its request. When the time is up, RunOut
 * clears the entry and passes it through SetBuyButton again, so the row is redrawn by the same
 * path.
 */
using LogicLibrary;
using Sauna;

namespace Lantern;

/// <summary>A boat: not his, his for some time or for good, or the one he uses.</summary>
public sealed partial class HotSpringBoatItemData : Component
{
    public const string hotSpringExpAdd = "TIP_HOTSPRING_EXP_ADD";

    private const int ModelSystem = 3011, MinutesOfDay = 1440;

    /// <summary>A boat shows its side.</summary>
    public const int Turn = 130;

    /// <summary>Of the words on a button that costs something, and on one that does not.</summary>
    public Colour payingColor, freeColor;

    public int boatId, currencyId, currencyNeedNum;
    public bool hasBoat;
    public UI3DModel? ui3DModel;

    /// <summary>In minutes; 0 is for good.</summary>
    public int effective_time;

    /// <summary>The left panel's own entry: what runs out here has run out there.</summary>
    public BoatInfo? curInfo;

    public Countdown? countTimeCor;

    public int boatTime => countTimeCor ? countTimeCor.SecondsLeft : 0;

    public void Init(int fashion_id, sauna_boatDB db)
    {
        if (JsonDB.Get_fashionsystemDB(fashion_id) is not { } look)
        {
            LoggerHelper.Error("找不到时装系统表id：" + fashion_id);
            return;
        }
        (boatId, effective_time) = (db._id, look._time);
        LoadModel(look._avata);
        // Whole days only: 10080 minutes give 10080 / 1440 = 7, and 2000 would give 1.
        var time = effective_time != 0 ? effective_time / MinutesOfDay + Global.GetTip("p_10161").TrimEnd() : Global.GetTip("p_10160");
        name_lbl.Text = $"{db._name} ({time})";
        addExp_lbl.Node.SetActive(db._exp_rate > 0);
        if (db._exp_rate > 0) addExp_lbl.Text = Global.GetTip(hotSpringExpAdd, db._exp_rate);
        SetCurrency(db._price._key, db._price._value);
    }

    public void SetCurrency(int typeId, int num)
    {
        (currencyId, currencyNeedNum) = (typeId, num);
        Icon.Set(currency_spr, Global.GetMoneyTypeSpriteName(typeId));
        price_lbl.Text = num.ToString();
    }

    /// <summary>
    /// A null info stands for a boat that the player's list lacks. The entry is kept by reference,
    /// since RunOut later writes into it.
    /// </summary>
    public void SetBuyButton(BoatInfo? info)
    {
        (curInfo, hasBoat) = (info, HotSpringPanelLogic.IsHeld(info));
        price_go.SetActive(!hasBoat);
        buy_lbl.Text = Global.GetTip(hasBoat ? "H_S_L_P_D_11466" : "Buy_tip");
        buy_spr.SpriteName = hasBoat ? "button-jade" : "button-gold";
        (buy_lbl.Colour, buy_lbl.EffectStyle) = hasBoat ? (freeColor, TextEdge.Shadow) : (payingColor, TextEdge.None);
        buy_lbl.Ground = hasBoat ? Ground.Button : Ground.Paper;
        // Grey marks the boat in use, for which BuyClick sends nothing.
        Global.SetGrey(buy_spr, buy_lbl, hasBoat && info!.dress == 1);
        CountDown(hasBoat ? info!.remainTime : 0);
    }

    public void BuyClick()
    {
        if (hasBoat)
        {
            // Only a boat that is not in use can be chosen. This return also skips the message
            // below, so the panel stays open.
            if (curInfo is not { dress: 0 }) return;
            ToServer.sauna.UseBoat(new() { id = boatId });
        }
        else
        {
            // Too little currency ends the click here, again with the panel left open.
            if (!CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(currencyId, currencyNeedNum, true, true)) return;
            ToServer.sauna.BuyBoat(new() { nBoatID = boatId });
        }
        // The boat panel listens for this and closes; it is sent right after the request,
        // whichever of the two it was.
        MsgDispatch.SendMsg(HotSpringPanelLogic.HotSpringCloseBoatData_UpdateBoatInfo);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => ui3DModel = UI3DModelMgr.Pool(model_spr.Node);

    private void LoadModel(int avatar)
    {
        // An avatar of 0 loads nothing, so the sprite keeps what it had.
        if (avatar == 0) return;
        ui3DModel.OrNull()?.LoadOtherModel(new PlayerSculptParam
        {
            job = My.Character.mJob,
            gender = My.Character.mGender,
            instanceID = avatar,
            clothID = avatar,
            systemUId = ModelSystem,
            centerSprite = model_spr,
            _modelRotate = new(0, Turn, 0),
        });
    }

    /// <summary>The time stands where the price was.</summary>
    private void CountDown(int seconds)
    {
        // SetBuyButton can run again for the same row, and an old countdown left running would go
        // on writing into the label.
        if (countTimeCor) countTimeCor.Stop();
        (countTimeCor, boatTime_lbl.Text) = (null, "");
        // Only a positive time starts a clock; otherwise the label stays empty and boatTime is 0.
        if (seconds > 0) countTimeCor = Countdown.Start(boatTime_lbl, seconds, RunOut, HotSpringPanelLogic.TimeLeft);
    }

    private void RunOut()
    {
        // Both values are set to 0 before the redraw, so that CountDown gets 0 and starts no new
        // clock.
        if (curInfo is null) return;
        (curInfo.dress, curInfo.remainTime) = (0, 0);
        SetBuyButton(curInfo);
    }
}
