using CareerFirstRecharge;

namespace Lantern;

/// <summary>The first purchase: gifts on several days, and one more for whoever does not wait.</summary>
public sealed partial class schlpanelData : CustomBehavior
{
    private const string PanelName = "schlpanel";
    private const int Window = 66, State = 1;
    private const int Closed = 0, Ready = 1, Claimed = 2;
    private const int EnoughDays = 2, ModelSystem = 4000;

    public List<Sprite> dayBgList = [];
    public List<Node> redPointList = [];
    public List<Label> dayLabList = [];
    public readonly Dictionary<int, dayAward> awardDic = [];
    public readonly List<PubItemView> downRewardItemList = [];
    public readonly List<schlRewardItemData> upRewardItemList = [];
    public Colour chosenColor, otherColor;
    public Node? lastClickBtn;
    public Countdown? mCountTimeCor;

    /// <summary>He has bought something: some day could be claimed.</summary>
    public bool isHasShouChong;
    public UI3DModel? ui3DModel;
    public int curModelId;
    public string iconName = "";

    private readonly EffectSet effects = new();

    private int ChosenDay => lastClickBtn.OrNull()?.Name.QXToInt() ?? 0;

    public void ClickDay(Node? go)
    {
        if (!go || go == lastClickBtn) return;
        lastClickBtn = go;
        FreshButton();
    }

    public void GetClick()
    {
        if (!lastClickBtn) return;
        if (isHasShouChong)
        {
            ToServer.CareerFirstRecharge.ClaimDay(new() { id = ChosenDay });
            return;
        }
        CloseClick();
        SystemOpenUtil.OpenPanel(Functions.BuyJade);
    }

    public void AwardGetClick(Node go)
    {
        ToServer.CareerFirstRecharge.ClaimLimitedReward();
        PlaySound();
    }

    public void SendMsg(int msgid) => My.Session.LuaMsg("CareerFirstRecharge", msgid, "");

    public void CloseClick() => UIManager.GetInstance().Close(PanelName);

    public void CheckClosePanel(int getNum)
    {
        if (getNum > EnoughDays) CloseClick();
    }

    /// <summary>For scripts: the panel grows out of its middle.</summary>
    public void DoUITween()
    {
        Node.LocalScale = new(0.1f, 0.1f, 0.1f);
        Motion.Scale(Node, System.Numerics.Vector3.One, 0.5f);
    }

    public void PlaySound() => Global.OpenCloseSound();

    /// <summary>For scripts: an effect of their own on the button.</summary>
    public void LoadBtnEffect() { }

    public void FreshButton()
    {
        if (!lastClickBtn) return;
        for (var i = 0; i < dayBgList.Count; i++)
        {
            var (day, chosen) = (awardDic.GetValueOrDefault(i + 1), i + 1 == ChosenDay);
            redPointList[i].SetActive(day is { awardState: Ready });
            if (chosen) btnEffect_tf.SetActive(day is { awardState: Ready });
            if (chosen || day is not null) dayBgList[i].SpriteName = chosen ? "btn_sc_anniu1" : "btn_sc_anniu2";
            if (day is null) continue;
            dayLabList[i].Colour = chosen ? chosenColor : otherColor;
            if (chosen) ShowDay(day);
        }
    }

    public void SetReward(List<itemInfo> list)
    {
        upReward_sv.ResetPosition();
        downReward_sv.ResetPosition();
        var featured = list.Where(entry => !string.IsNullOrEmpty(entry.label)).ToList();
        Rows.Fill<schlRewardItemData, itemInfo>(
            fashionReward_grid, schlRewardItemPref, featured, (cell, entry) => cell.InitData(entry.info!, entry.label!));
        upRewardItemList.Clear();
        upRewardItemList.AddRange(fashionReward_grid.Node.GetAllBelow<schlRewardItemData>(inactive: false));
        downRewardItemList.Clear();
        downRewardItemList.AddRange(ItemCell.Fill(itemReward_grid, list.Except(featured).Select(entry => new UtilItemParam
        {
            mTypeID = entry.info!.nItemID, mZipNum = entry.info.nCount, mLocalScale = new(1.1f, 1.1f, 1.1f),
        })));
    }

    /// <param name="modelParam"><c>0;picture</c>, or <c>1;model;scale;x;y;z</c> and three angles.</param>
    public void ShowModelOrPic(string? modelParam)
    {
        var parts = modelParam?.Split(';') ?? [];
        if (parts is not (["0", _, ..] or ["1", _, _, _, _, _, _, _, _, ..])) return;
        var isModel = parts[0] == "1";
        modelParent_tf.SetActive(isModel);
        icon_tex.Node.SetActive(!isModel);
        if (!isModel)
        {
            if (iconName == parts[1]) return;
            iconName = parts[1];
            var path = AssetsManager.data_CommonTexPath + iconName;
            UITextureManager.Instance.LoadTexture(new(icon_tex.Node) { texturePath = path, texture = icon_tex }, true);
        }
        else if (ui3DModel && parts[1].QXToInt() != curModelId)
        {
            curModelId = parts[1].QXToInt();
            ui3DModel.LoadOtherModel(ShownModel.Read(parts, 1, modelParent_tf, ModelSystem));
        }
    }

    /// <summary>What waits for whoever buys in time.</summary>
    public void CreateAward() => ItemCell.Fill(award_tf.Get<Grid>()!, GiftItems.Read("CAREE_FIRST_RECHARGE_LIMIT_TIME_REWARD", 0.85f));

    protected override void OnCreate()
    {
        awardGet_go.OnClick(AwardGetClick);
        this.ListenRecord<s_c_get_base_data>(Window, State, Show);
    }

    protected override void OnFirstFrame()
    {
        ui3DModel = UI3DModelMgr.Still(modelParent_tf);
        LoadBtnEffect();
        ToServer.CareerFirstRecharge.CareerFirstRechargeDays();
        CreateAward();
        effects.Play("shouchong_7_effect", effect_spr.Node);
        effects.Play("shouchong_7z_effect", frontEffect_spr.Node);
    }

    private void Show(s_c_get_base_data state)
    {
        ShowLimitedReward(state);
        foreach (var day in state.infos)
        {
            awardDic[day.id] = day;
            if (day.id > 0 && day.id <= dayLabList.Count) dayLabList[day.id - 1].Text = day.dayBtnName ?? "";
            isHasShouChong |= day.awardState is Ready or Claimed;
        }
        if (state.nShowLimitReward != 1)
        {
            var claimed = state.infos.Count(day => day.awardState == Claimed);
            CheckClosePanel(claimed);
            if (claimed > EnoughDays) return;
        }
        var first = state.infos.Where(day => day.awardState == Ready).Select(day => day.id).DefaultIfEmpty().Min();
        if (!HasButton(first)) first = state.infos.Find(day => day.awardState == Closed)?.id ?? 1;
        var button = dayBgList[HasButton(first) ? first - 1 : 0].Node;
        if (button == lastClickBtn) FreshButton();
        else ClickDay(button);

        bool HasButton(int day) => day > 0 && day <= dayBgList.Count;
    }

    private void ShowLimitedReward(s_c_get_base_data state)
    {
        award_go.SetActive(state.nShowLimitReward == 1);
        mCountTimeCor.OrNull()?.Stop();
        if (state is { nShowLimitReward: 1, nCountDown: > 0 })
        {
            mCountTimeCor = Countdown.Start(time_lbl, state.nCountDown, () => award_go.SetActive(false),
                left => Global.GetTip("SC_TIP1", TimeFormatHelper.ConvertTime(left, false, false)));
        }
        Global.SetGreyRecursively(awardGet_go, state.nLimitRewardState != Ready);
        countDown_go.SetActive(state.nLimitRewardState < Ready);
    }

    private void ShowDay(dayAward day)
    {
        SetReward(day.itemList);
        get_lbl.Text = day.awardBtnName ?? "";
        Global.SetGrey(get_go.Get<Sprite>(), get_lbl, isHasShouChong && day.awardState != Ready);
        ShowModelOrPic(day.ModelParam);
    }
}
