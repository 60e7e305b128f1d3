using System.Collections;
using DataLibrary;

namespace Lantern;

/// <summary>Draws a better cart. A light runs over the carts and rests on the one that the server has given.</summary>
public sealed partial class YabiaoChangePanelView : CustomBehavior
{
    private const float RunSeconds = 2, StepSeconds = 0.1f;
    private const int CannotChange = 1, None = -1;

    /// <summary>The cell of each quality.</summary>
    public readonly Dictionary<int, Node> carDic = [];

    /// <summary>Where the light is, where it begins anew after the best cart, and that one.</summary>
    public int curCarQua, minCarQua, maxCarQua;
    public int remainChangeTimes;
    public bool isChangingCar;

    private ExpectedAnswer draw;

    /// <summary>A cart was drawn here, so its name is worth telling.</summary>
    public bool showTips;

    private static YabiaoTaskPanelViewData Data => ModelManager.Instance.Get<YabiaoTaskPanelViewData>();

    private static itemdefDB? Token => EscortPrices.Terms is { } terms ? JsonDB.Get_itemdefDB(terms._changeEscortCarItemID) : null;

    private static string AutoBuyKey => My.Character.roleID + "_changeCarAutoBuy";

    public override void Init(object? param)
    {
        autoBuyFlag_go.SetActive(Preferences.GetInt(AutoBuyKey) == 1);
        var tokens = ShowTokens();
        ShowTimes();
        curCarQua = minCarQua = Data.carInfo?.nEscortCarQua ?? None;
        ListCarts();
        Rest();
        CreatEffect(select_spr, "tyxz_effect", effect_go);
        // Whoever comes with a token has made up his mind.
        if (tokens > 0) ChangeCarClick();
    }

    public void ChangeCarClick()
    {
        if (isChangingCar || draw.IsDue) Global.Alert("P&Y_C_P&6", true);
        else if (curCarQua >= maxCarQua) Global.Alert("P&Y_C_P&7", true);
        else if (Data.carInfo?.nEscortCarState == CannotChange) Global.Alert("P&Y_C_P&9", true);
        else
        {
            draw.Expect();
            Ask(now: true);
        }
    }

    public void ContinueGoClick()
    {
        if (isChangingCar)
        {
            Global.Alert("P&Y_C_P&6", true);
            return;
        }
        CloseClick();
        MiniTaskControllerData.Instance.OrNull()?.ClickFirstTask(UtilClickTaskType.Yabiao);
    }

    public void CloseClick()
    {
        UIManager.GetInstance().Close("yabiaochangepanel");
        if (isChangingCar) RefreshEscortCar(showTips);
        Ask(now: false);
        // The quest must not lead back here before the server has heard of it.
        if (Data.carInfo is { } cart) cart.nGetChangeFlag = 1;
    }

    public void AutoBuyClick()
    {
        autoBuyFlag_go.SetActive(!autoBuyFlag_go.ActiveSelf);
        Preferences.SetInt(AutoBuyKey, autoBuyFlag_go.ActiveSelf ? 1 : 0);
    }

    public void UpdateEscortCarInfo(EscortItem.S_C_UpdateEscortCarInfo record)
    {
        draw.Came();
        if (isChangingCar) return;
        ShowTimes();
        if (record.escortCarData is { } cart) StartRoutine(DoChangeAnim(cart.nEscortCarQua));
    }

    public void Process_Item_Change() => ShowTokens();

    public IEnumerator DoChangeAnim(int quality)
    {
        isChangingCar = true;
        yield return null;
        for (var elapsed = 0f; ; elapsed += StepSeconds)
        {
            Mark(carDic.ContainsKey(curCarQua + 1) ? curCarQua + 1 : minCarQua);
            // On a cart that is not in the list the light cannot rest.
            if (elapsed >= RunSeconds && (curCarQua == quality || !carDic.ContainsKey(quality))) break;
            yield return DelayWaitCache.Delay_01;
        }
        (showTips, isChangingCar, minCarQua, curCarQua) = (true, false, quality, quality);
        Rest();
        RefreshEscortCar(true);
        AutoGetToLastPos();
    }

    public void RefreshEscortCar(bool showTips)
    {
        var (quality, drives) = (My.Character.escortCarQuality, My.Character.escortCarStatus == CartStatus.Driving);
        if (drives && DisplayMap.mTarget is { Destroyed: false } player) SceneLooks.DressAsCar(player, quality);
        if (!showTips) return;
        var colour = ColorFormatHelper.GetItemHexColorByQuality(quality, false, false);
        Global.Alert(Global.GetTip("P&Y_C_P&10", colour, ColorFormatHelper.GetColorNameByQuality(quality)));
    }

    /// <summary>Nothing better can come: he drives on.</summary>
    public void AutoGetToLastPos()
    {
        if (My.Character.escortCarQuality >= maxCarQua || remainChangeTimes < 1) ContinueGoClick();
    }

    public void CreatEffect(Sprite sprite, string effectName, Node? go)
    {
        if (go) go.SetActive(true);
        else Global.LoadEffect(effectName, sprite);
    }

    protected override void OnCreate()
    {
        this.Listen<EscortItem.S_C_UpdateEscortCarInfo>(YabiaoTaskPanelViewData.ResUpdateEscortCarInfo, UpdateEscortCarInfo);
        this.Listen(InterProtocol.cNotifyItemChange, Process_Item_Change);
    }

    private void ListCarts()
    {
        var carts = JsonDB.EscortCarCfgDBDict.Values.Where(cart => JsonDB.Get_itemdefDB(cart._nItemID) is not null);
        foreach (var cart in carts.OrderBy(cart => cart._quality))
        {
            var shown = new UtilItemParam { mParent = carItem_grid.Node, mTypeID = cart._nItemID, CanClick = false };
            if (Global.uiMsgReceive!.CreatPubItem(shown) is not { } cell) continue;
            carDic.TryAdd(cart._quality, cell.Node);
            maxCarQua = Math.Max(maxCarQua, cart._quality);
        }
        carItem_grid.Reposition();
    }

    /// <param name="now">Draws; else the server only hears that he has been here.</param>
    private void Ask(bool now)
    {
        var buysMissing = autoBuyFlag_go.ActiveSelf;
        ToServer.EscortItem.ChangeEscortCar(new() { nAutoBuy = buysMissing ? 1 : 0, nFlag = now ? 1 : 0 });
    }

    private int ShowTokens()
    {
        if (Token is not { } token) return 0;
        UITextureManager.Instance.LoadTexture(new UITextureParam(consumeIcon_tex.Node)
        {
            texturePath = AssetsManager.data_GoodIconPath + token._icon_id, texture = consumeIcon_tex,
        }, true);
        var count = InterItemDef.GetItemNumInBag(token._item_id);
        consumeNum_lbl.Text = $"{ColorFormatHelper.GetEnoughColorHex(count > 0, false)}{count}[-]/1";
        return count;
    }

    private void ShowTimes()
    {
        if (EscortPrices.Terms is not { } terms || Data.carInfo is not { } cart) return;
        var most = terms._changeEscortCarTimes;
        remainChangeTimes = most - cart.nChangeNum;
        var colour = ColorFormatHelper.GetEnoughColorHex(remainChangeTimes > 0, false);
        changeTimes_lbl.Text = $"{colour}{remainChangeTimes}[-]/{most}" + Global.GetTip("YaBiao_Tip_1", most);
    }

    /// <summary>The light stands still, and the cart below it can be looked at.</summary>
    private void Rest()
    {
        Mark(curCarQua);
        EscortPrices.ShowCart(cart_spr.Node, curCarQua);
    }

    private void Mark(int quality)
    {
        curCarQua = quality;
        select_tf.SetActive(carDic.ContainsKey(quality));
        if (!carDic.TryGetValue(quality, out var cell)) return;
        select_tf.SetParent(cell);
        select_tf.PlaceLocally(default, default, System.Numerics.Vector3.One);
    }
}
