using FirstRecharge;
using Lantern;

namespace LogicLibrary;

/// <summary>Shows the chosen tier of the day: how far it is, what it brings, and whether it can be claimed.</summary>
public sealed class MRCZLogic : OfferLogic<MRCZData>
{
    public const int Window = 55, Tiers = 1;

    private const int PayPage = 2;
    private const int Closed = 0, Claimed = 2;
    private const int Picture = 0, Model = 1, HeadFrame = 2, ChatFrame = 3;
    private const string Lit = "img_bbfl_anxz", Dark = "img_bbfl_anwxz";

    public readonly Dictionary<int, FirstRechargeInfo> InfoDic = [];
    public readonly OrderedDictionary<int, Sprite> TBBG = [];
    public readonly List<PubItemView> firstLineList = [], secondLineList = [];

    private readonly EffectSet effects = new();

    public MRCZLogic() : base("mrczpanel", 10000, "MRCZ")
    {
        On("MRCZ_QXUIInit", QXUIInit);
        On("MRCZ_TopButton_Click", TopButton_Click);
        OnView("MRCZ_LQ_Click", LQ_Click);
        OnView("MRCZ_Close_Click", Close_Click);
    }

    /// <summary>The tier that is shown.</summary>
    public int mKey { get; set; }

    public int CurrMoney { get; private set; }

    private FirstRechargeInfo? Chosen => InfoDic.GetValueOrDefault(mKey);

    public void QXUIInit(object? param)
    {
        mKey = param is int key ? key : 1;
        ToServer.FirstRecharge.FirstRechargeTiers();
    }

    public void SendMsg(int msgid, string data) => My.Session.LuaMsg("FirstRecharge", msgid, data);

    /// <summary>The first time the second tier is chosen; later answers leave the choice as it is.</summary>
    public void Show(DisplayInfo tiers)
    {
        if (Data is not { Destroyed: false } view) return;
        CurrMoney = tiers.nCurrMoney;
        var isFirst = InfoDic.Count == 0;
        InfoDic.Clear();
        TBBG.Clear();
        if (isFirst && tiers.listDisplay.Count > 1) mKey = tiers.listDisplay[1].JsonKey;
        Rows.Fill(view.TButtonGrid, view.TButtonPrefab, tiers.listDisplay, (button, tier, i) =>
        {
            InfoDic[tier.JsonKey] = tier;
            ShowTier(button, tier, isLast: i == tiers.listDisplay.Count - 1);
        });
        MarkChosen(mKey);
        FreshShow();
        if (isFirst) ShowPrize(view.mObj, tiers.ModelParam.Split(';'));
    }

    public void FreshShow()
    {
        var view = Data!;
        if (view.mObj.Find("Progressbar") is { } progress) ShowProgress(progress);
        else LoggerHelper.Error("------------lua  Progress_spr=nil");
        if (Chosen is not { } tier) return;
        var awards = tier.listAwardInfo.Select(award => new UtilItemParam { mTypeID = award.nItem, mZipNum = award.nNum }).ToList();
        Fill(firstLineList, "grid_1", awards.Take(view.firstLineItemNum));
        Fill(secondLineList, "grid_2", awards.Skip(view.firstLineItemNum).Take(view.secondLineItemNum - 1));
        view.ItemsGrid.Reposition();
        Reposition();
        var claimed = tier.nButton == Claimed;
        view.LingQuButton.Need<TouchArea>().Enabled = !claimed;
        Global.SetGrey(view.LingQuButton.Get<Sprite>(), claimed);
        view.claim_lbl.Text = Global.GetTip(claimed ? "Mrcz_P_P_3" : tier.nButton == Closed ? "Mrcz_P_P_1" : "B_P_Get");
        view.LingQuButtonEff.SetActive(!claimed);

        void Fill(List<PubItemView> line, string grid, IEnumerable<UtilItemParam> items)
        {
            var place = view.ItemsGrid.Node.Part(grid);
            line.Clear();
            line.AddRange(ItemCell.Fill(place.Get<Grid>()!, items));
            place.SetActive(line.Count > 0);
        }
    }

    public void TopButton_Click(object? param)
    {
        if (Data is not { Destroyed: false } || param is not int key) return;
        ButtonSound();
        MarkChosen(key);
        if (key == mKey) return;
        mKey = key;
        FreshShow();
    }

    public void LQ_Click()
    {
        if (Chosen is { nButton: Closed }) SystemOpenUtil.OpenPanel(Functions.Recharge, PayPage);
        else ToServer.FirstRecharge.ClaimTier(mKey.ToString());
    }

    public void Close_Click()
    {
        ButtonSound();
        Close();
    }

    /// <summary>For scripts: a light on the button.</summary>
    public void LoadBtnEffect() => effects.Play("effect_firstrechargebtn", Data.OrNull()?.LingQuButtonEff);

    public void Reposition() => Data!.After(0.3f, Data.ItemsGrid.Reposition);

    private void ShowTier(Node button, FirstRechargeInfo tier, bool isLast)
    {
        var key = tier.JsonKey;
        button.Name = key.ToString();
        button.Need<BtnItem>().Init(key);
        TBBG[key] = button.Part("BG").Get<Sprite>()!;
        button.Part("ropeSpr").Get<Sprite>()!.SpriteName = isLast ? "img_bbfl_diaoshi" : "img_bbfl_shengzi2";
        button.GetBelow<Label>()!.Text = key == 1 ? Global.GetTip("MRCZL_10692") : Global.GetTip("MRCZL_10693", key);
        button.Part("BG/red").SetActive(tier.nButton is not (Closed or Claimed));
    }

    private void ShowProgress(Node progress)
    {
        var colour = ColorFormatHelper.GetEnoughColorHex(CurrMoney >= mKey, false);
        progress.Part("Progress|lbl|lua").Get<Label>()!.Text = $"{colour}{CurrMoney}[-] / {mKey}";
        progress.Part("Progress|spr|lua").Get<Sprite>()!.FillAmount = mKey == 0 ? 0 : Math.Clamp((float)CurrMoney / mKey, 0, 1);
    }

    private void MarkChosen(int chosen)
    {
        foreach (var (key, ground) in TBBG)
        {
            ground.SpriteName = key == chosen ? Lit : Dark;
            ground.Node.Parent!.GetBelow<Label>()!.Colour = key == chosen ? Data!.chosenColor : Data!.otherColor;
        }
    }

    /// <param name="parts">A number, a name, the kind of picture, which one, and how it stands.</param>
    private void ShowPrize(Node area, string[] parts)
    {
        if (parts.Length < 3) return;
        if (area.FindDeep("ModelNameLbl").OrNull()?.Get<Label>() is { } name) name.Text = parts[1];
        var frame = area.Find("headAndChat");
        switch (parts[2].QXToInt())
        {
            case Picture when parts.Length > 3 && area.Find("RewardTex") is { } place:
                if (place.Get<TexturePicture>() is { } picture)
                {
                    var path = AssetsManager.data_CommonTexPath + parts[3];
                    place.SetActive(true);
                    UITextureManager.Instance.LoadTexture(new(place) { texturePath = path, texture = picture }, true);
                }
                else if (frame.OrNull()?.Get<Sprite>() is { } instead)
                {
                    frame!.SetActive(true);
                    instead.SpriteName = parts[3];
                }
                break;
            case Model when parts.Length > 10 && area.Find("ModelParent") is { } stage:
                stage.SetActive(true);
                var model = UI3DModelMgr.Still(stage);
                model.OrNull()?.LoadOtherModel(ShownModel.Read(parts, 3, stage));
                break;
            case HeadFrame or ChatFrame when parts.Length > 4 && frame.OrNull()?.Get<Sprite>() is { } border:
                ShowFrame(border, parts[3], parts[4].QXToFloat() / 100, parts[2].QXToInt() == HeadFrame);
                break;
        }
    }

    private static void ShowFrame(Sprite border, string name, float scale, bool isHead)
    {
        border.Node.SetActive(true);
        border.Node.LocalScale = new(scale, scale, 1);
        border.SpriteName = name;
        if (!isHead)
        {
            (border.Width, border.Height) = (270, 56);
            border.Node.Find("chatLab").OrNull()?.SetActive(true);
            return;
        }
        border.MakePixelPerfect();
        if (border.Node.Find("headIcon").OrNull()?.Get<Sprite>() is not { } head) return;
        head.Node.SetActive(true);
        head.SpriteName = Global.GetPlayerHeadIconName(My.Character.GetAppearanceID(2200), My.Character.mGender, My.Character.mJob);
    }
}
