using BossTarget;

namespace Lantern;

/// <summary>The wheels of the boss hunters: a light runs round the prizes and stops on those that were won.</summary>
public sealed partial class BossTargetTreasurePanelData : CustomBehavior
{
    public const string ClickTag = "BossTargetTreasurePanelData_ClickTagItem";

    private const string JumpAnim = "BossTargetTreasurePanelData_JumpAnim";
    private const int ModelSystem = 123601001, Exchange = 102601;

    public int initShowTagID = -1;
    public int awardWidth = 164, awardHeight = 103;
    public readonly List<BossTargetTreasureTagItemData> tagItemList = [];
    public readonly List<BossTargetTreasureAwardItemData> awardItemList = [];
    public BossTargetTreasureTagItemData? lastSelectTagItem;
    public UI3DModel? ui3DModel;

    private ExpectedAnswer answer;

    private BossTargetTreasureDB? Row => lastSelectTagItem.OrNull()?.GetDB();

    public override void Init(object? param)
    {
        if (param is int tab) initShowTagID = tab;
        ShowScore(My.Character.mBossTreasureScore);
        var rows = JsonDB.BossTargetTreasureDBDict.Values.OrderBy(row => row._id);
        Rows.Fill(tag_grid, BossTargetTreasureTagItem_pref, rows, (cell, row, i) =>
        {
            if (i == tagItemList.Count) tagItemList.Add(cell.Get<BossTargetTreasureTagItemData>()!);
            tagItemList[i].InitData(row);
        });
        if (tagItemList.Count > 0) tagItemList[initShowTagID >= 0 && initShowTagID < tagItemList.Count ? initShowTagID : 0].ItemClick();
    }

    public void ClickTagItem(BossTargetTreasureTagItemData tag)
    {
        if (IsBusy()) return;
        TurnOff();
        var isOther = tag != lastSelectTagItem;
        lastSelectTagItem.OrNull()?.Select(false);
        lastSelectTagItem = tag;
        tagSelect_tf.Position = tag.Node.Position;
        tag.Select(true);
        if (Row is not { } row) return;
        if (isOther)
        {
            ShowBigAward(row._bigAward.Split(';'));
            ShowRing(row._pond.Split('|'));
        }
        SetConsumeNum();
    }

    public void SingleClick() => Draw(1);

    public void TenClick() => Draw(10);

    public void LogClick() => ToServer.BossTarget.TreasureDrawRecords();

    public void LogCloseClick() => logPanel_go.SetActive(false);

    /// <summary>To the shop that takes the points.</summary>
    public void ChangeClick()
    {
        UIManager.GetInstance().CloseAll();
        SystemOpenUtil.OpenPanel(Exchange);
    }

    public void JumpAnimClick()
    {
        jumpAnimFlag_go.SetActive(!jumpAnimFlag_go.ActiveSelf);
        Preferences.SetInt(JumpAnim, jumpAnimFlag_go.ActiveSelf ? 1 : 0);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        ui3DModel = UI3DModelMgr.Still(model_spr.Node);
        this.ListenRecord<DisItem.DisplayPanel>(84, 1, _ =>
        {
            if (lastSelectTagItem is { } tag) ClickTagItem(tag);
        });
        this.ListenRecord<C_S_GetLotteryRecord>(1009, 5, ShowLog);
        this.ListenRecord<S_C_BossTargetPoint>(1009, 6, points => ShowScore(points.nPoint));
        this.ListenRecord<S_C_LotteryResult>(1009, 7, ShowResult);
        this.Listen<BossTargetTreasureTagItemData>(ClickTag, ClickTagItem);
        this.Listen((int)InterProtocol.cNotifyItemChange, SetConsumeNum);
    }

    protected override void OnFirstFrame()
    {
        if (!Preferences.HasKey(JumpAnim)) Preferences.SetInt(JumpAnim, 0);
        jumpAnimFlag_go.SetActive(Preferences.GetInt(JumpAnim) == 1);
        Global.LoadEffect("tequan_effect", lockSpr);
    }

    private void ShowScore(int points) => score_lbl.Text = Global.GetTip("P&B_T_T_P&1", points);

    private bool IsBusy()
    {
        if (isLotterying) Global.Alert(Global.GetTip("P&B_T_T_P&5"));
        return isLotterying || answer.IsDue;
    }

    private void Draw(int count)
    {
        if (Row is not { } row || IsBusy()) return;
        TurnOff();
        answer.Expect();
        ToServer.BossTarget.DrawBossTreasureOnceOrTenTimes(new() { nType = row._id, nCount = count });
    }

    private void ShowBigAward(string[] award)
    {
        if (award.Length < 2) return;
        var isModel = award[0] == "2";
        model_spr.Node.SetActive(isModel);
        bigAward_tex.Node.SetActive(!isModel);
        if (!isModel)
        {
            UITextureManager.Instance.LoadTexture(new UITextureParam(bigAward_tex.Node)
            {
                texturePath = "data/CommonTex/" + award[1], texture = bigAward_tex, isMakePixelPerfect = true,
            }, true);
            return;
        }
        var own = My.Character;
        ui3DModel.OrNull()?.LoadOtherModel(new PlayerSculptParam
        {
            systemUId = ModelSystem, instanceID = award[1].QXToInt(), centerSprite = model_spr,
            job = own.mJob, gender = own.mGender, clothID = own.mCloth, lWeaponID = own.mWeapon, wingID = own.mWing,
        });
    }

    /// <summary>Along the upper edge of the ring, down, back, and up again.</summary>
    private void ShowRing(string[] prizes)
    {
        for (var i = 0; i < prizes.Length; i++)
        {
            if (i == awardItemList.Count)
            {
                var made = BossTargetTreasureAwardItem_pref.Copy(awardParent_tf);
                var (x, y) = PlaceOf(i, made.LocalPosition.Y);
                made.LocalPosition = new(x, y, 0);
                awardItemList.Add(made.Get<BossTargetTreasureAwardItemData>()!);
            }
            awardItemList[i].Node.SetActive(true);
            awardItemList[i].InitData(prizes[i]);
        }
        foreach (var surplus in awardItemList.Skip(prizes.Length)) surplus.Node.SetActive(false);
    }

    private (float X, float Y) PlaceOf(int i, float top) => i switch
    {
        < 5 => (i * awardWidth, top),
        < 8 => (4 * awardWidth, (4 - i) * awardHeight),
        < 12 => ((11 - i) * awardWidth, -3 * awardHeight),
        _ => (0, (i - 14) * awardHeight),
    };

    private void SetConsumeNum()
    {
        foreach (var price in (Row?._consume ?? "").Split('|').Select(price => price.Split(';')).Where(price => price.Length > 2))
        {
            if (price[0] == "1") Show(singleConsumeNum_lbl, singleConsumeIcon_tex);
            else if (price[0] == "10") Show(tenConsumeNum_lbl, tenConsumeIcon_tex);

            void Show(Label number, TexturePicture icon)
            {
                if (JsonDB.Get_itemdefDB(price[1].QXToInt()) is not { } thing) return;
                var picture = thing._icon_id.ToString();
                if (icon.Node.Name != picture)
                {
                    icon.Node.Name = picture;
                    UITextureManager.Instance.LoadTexture(
                        new UITextureParam(icon.Node) { texturePath = AssetsManager.data_GoodIconPath + picture, texture = icon }, true);
                }
                var own = InterItemDef.GetItemNumInBag(thing._item_id);
                number.Text = $"{(own >= price[2].QXToInt() ? "[078707]" : "[CB0A05]")}{own}[-][5F3506]/{price[2]}";
            }
        }
    }

    private void ShowLog(C_S_GetLotteryRecord log)
    {
        logPanel_go.SetActive(true);
        UIManager.GetInstance().ChangeInternalLayer(logPanel_go, 80, 0);
        Rows.Fill<BossTargetTreasureLogItemData, LotteryRecordNode>(
            log_grid, BossTargetTreasureLogItem_pref, log.list, (line, won) => line.InitDesc(won.sName ?? "", won.nItemId, won.nCount));
        log_sv.ResetPosition();
    }
}
