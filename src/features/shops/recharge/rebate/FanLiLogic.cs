using InterSource;
using Lantern;
using tehui;

namespace LogicLibrary;

/// <summary>Sells the offer, then lets him claim it.</summary>
public sealed class FanLiLogic : OfferLogic<FanLiData>
{
    public const int Window = 60, Offer = 1;

    private const int Sold = 1, Grade = 401, ModelSystem = 3018;
    private const float EffectSize = 2.4f;

    public bool isfirstload = true;
    public TeHuiInfo? msgInfo;
    public int nID, leftID, rightID;
    public int CountDownTime, NeedMoney;
    public UI3DModel? ui3DModel, ui3DModel2;
    public PubPowerData? left, right;

    public FanLiLogic() : base("bbflpanel", 10001, "FanLi")
    {
        On("FanLi_LQ_Click", _ => LQ_Click());
        OnView("FanLi_Close_Click", Close_Click);
    }

    public static int GetRechargeType() => Grade;

    public override void Awake(FanLiData view)
    {
        base.Awake(view);
        ToServer.tehui.SpecialOffer();
        LoadBtnEffect();
        (ui3DModel, ui3DModel2) = (UI3DModelMgr.Still(view.creatLeft), UI3DModelMgr.Still(view.creatRight));
        view.crost.Text = "";
    }

    /// <summary>What was bought may belong to any page of a window.</summary>
    public override void OnDestroy()
    {
        QxWindowCacheMgr.GetInstance().ClearCache();
        base.OnDestroy();
    }

    public void SendMsg(int msgid) => My.Session.LuaMsg("tehui", msgid, "");

    public void Init(TeHuiInfo offer)
    {
        if (Data is not { Destroyed: false } view) return;
        (msgInfo, nID) = (offer, offer.nID);
        var awards = offer.listLiBaoInfo;
        ItemCell.Fill(view.ItemsGrid, awards.Select(award => new UtilItemParam { mTypeID = award.nItem, mZipNum = award.nNum }));
        leftID = awards.ElementAtOrDefault(0)?.nItem ?? 0;
        rightID = awards.ElementAtOrDefault(1)?.nItem ?? 0;
        if (offer.nButtonState is 0 or Sold) view.btn_text.Text = Global.GetTip(offer.nButtonState == Sold ? "F_L_L_10687" : "F_L_L_10686");
        WaitReposition();
        if (isfirstload)
        {
            ShowModelLeft();
            ShowModelRight();
            (view.creatLeft.LocalScale, view.creatRight.LocalScale) = (new(0.9f, 0.9f, 1), new(0.8f, 0.8f, 1));
            isfirstload = false;
        }
        if (JsonDB.Get_tehui_libaoDB(nID) is { } row) view.crost.Text = GameSdkManager.instance.GetAmountShow(row._rmb);
    }

    public void LQ_Click()
    {
        ButtonSound();
        if (Data is not { Destroyed: false }) return;
        if (msgInfo is { nButtonState: 0 }) GameSdkManager.instance.SDK_Pay(GetRechargeType(), "");
        else if (msgInfo is { nButtonState: Sold }) ToServer.tehui.ClaimSpecialOffer();
    }

    public void Close_Click()
    {
        ButtonSound();
        Close();
    }

    public void ShowModelLeft() => left = ShowPrize(leftID, ui3DModel, Data!.creatLeft, Data.leftPower, Data.L_EffectParent, left);

    public void ShowModelRight() => right = ShowPrize(rightID, ui3DModel2, Data!.creatRight, Data.rightPower, Data.R_EffectParent, right);

    public void LoadBtnEffect() => Play("effect_firstrechargebtn", Data!.btnEffectParent, effect =>
    {
        foreach (var part in effect.GetAllBelow<Component>(inactive: false).Select(component => component.Node).Distinct())
        {
            part.LocalScale *= new System.Numerics.Vector3(1.55f, 1.2f, 1);
        }
        effect.LocalScale = System.Numerics.Vector3.One;
    });

    /// <summary>The cells know their size a frame later.</summary>
    public void WaitReposition() => Data!.After(0, Reposition);

    public void Reposition()
    {
        (Data!.ItemsGrid.CellWidth, Data.ItemsGrid.CellHeight) = (90, 85);
        Data.ItemsGrid.Reposition();
    }

    private PubPowerData? ShowPrize(int item, UI3DModel? model, Node place, Node powerPlace, Node effectPlace, PubPowerData? power)
    {
        if (JsonDB.Get_itemdefDB(item) is not { } row) return power;
        model.OrNull()?.LoadOtherModel(new()
        {
            systemUId = ModelSystem, instanceID = row._avatar_id, centerSprite = place.Get<Sprite>(), scale = 0.45f,
            job = My.Character.mJob, gender = My.Character.mGender,
        });
        if (!power) power = Data!.pubPower.Copy(powerPlace).Get<PubPowerData>();
        power.OrNull()?.Node.SetActive(row._combat_effectiveness > 0);
        power.OrNull()?.SetPower(row._combat_effectiveness, false);
        Play("shenwulibao_effect", effectPlace, effect => effect.LocalScale = new(EffectSize, EffectSize, EffectSize));
        return power;
    }

    private static void Play(string name, Node place, Action<Node> done) => UIEffectManager.Instance.LoadUIEffect(new UIEffectParam
    {
        effectName = name, parentTf = place, uiCenterSprite = place.Get<Sprite>(), loadDoneAction = done,
    }, StaticData.SourceLoderType.EFECT);
}
