using System.Collections;
using System.Numerics;
using LogicLibrary;

namespace Lantern;

/// <summary>
/// Celebrates something new: an icon with its buttons, or a model that steps out of a box. A guide lets it fly to its button.
/// </summary>
public sealed partial class UnLockPanelView : CustomBehavior
{
    private const string PanelName = "unlockpanel";
    private const int ModelSystem = 3005;
    private const int HeadIcon = 2200;
    private const int Left = 1;
    private const int Right = 2;

    public UnlockParam? unlockParam;
    public function_showDB? showDB;
    public int curType;
    public PubPowerData? pubPowerData;
    public UI3DModel? ui3DModel;
    public Routine? countdownCoroutine;
    public Node? boxEffGo;
    public Node? loopEffGo;

    public enum UnlockType
    {
        Icon = 1,
        Model = 2,
    }

    private static GuideManagerLogic Guide => ModelManager.Instance.Get<GuideManagerLogic>();

    /// <summary>A guide has brought it, and waits for its end.</summary>
    private static bool Presents => Guide is { isGuiding: true, guideType: (int)GuideManagerLogic.GuideType.Unlock };

    public override void Init(object? param)
    {
        if (param is not UnlockParam wish)
        {
            LoggerHelper.Debug("UnLockPanelData.Init，初始化参数类型不对，param:" + param);
            GiveUp();
            return;
        }
        unlockParam = wish;
        showDB = JsonDB.Get_function_showDB(wish.configID);
        if (showDB is null) LoggerHelper.Debug("UnLockPanelData.Init，功能显示配置表找不到Key，configID:" + wish.configID);
        if (showDB is not { _type: (int)UnlockType.Icon or (int)UnlockType.Model })
        {
            GiveUp();
            return;
        }
        curType = showDB._type;
        LoadEffect("hezi-1_effect", boxeff_spr, made => (boxEffGo = made).SetActive(false));
        LoadEffect("hezi-2_effect", effectTypeParent_tf.Get<Sprite>(), made => (loopEffGo = made).SetActive(false));
        if (curType == (int)UnlockType.Icon) ShowIcon(showDB);
        else StartRoutine(ShowModel(showDB));
        MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, "openfunction", true);
    }

    public void PlaySound() => Global.OpenCloseSound();

    public void MButtonClick()
    {
        unlockParam?.MCallBack?.Invoke();
        if (!Guide.isGuiding) Close();
        else if (curType > 0 && unlockParam is { showMove: true }) Fly(unlockParam);
        else Guide.GuideUnlockFinish();
    }

    public void LButtonClick()
    {
        unlockParam?.LCallBack?.Invoke();
        Close();
    }

    public void RButtonClick()
    {
        unlockParam?.RCallBack?.Invoke();
        Close();
    }

    public void BgClick()
    {
        switch (unlockParam?.countdownButtonIndex)
        {
            case 0: MButtonClick(); break;
            case Left: LButtonClick(); break;
            case Right: RButtonClick(); break;
        }
    }

    protected override void OnCreate()
    {
        foreach (var part in new[] { bg_go, iconNode_go, modelNode_go, buttonGroup_go, anim_go }) part.SetActive(false);
        pubPowerData = Global.AddWidget<PubPowerData>(power_tf, pubPower_pref);
        ui3DModel = UI3DModelMgr.Pool(mModTran.Node);
        if (ui3DModel) ui3DModel.SetRotateStatus(true);
    }

    /// <summary>Whatever has put it away, its guide goes on.</summary>
    protected override void OnDestroy()
    {
        if (Presents && !Guide.guideStepEnd) Guide.GuideUnlockFinish();
    }

    private static void Close() => UIManager.GetInstance().Close(PanelName);

    /// <summary>There is nothing to show: nobody shall wait for it.</summary>
    private static void GiveUp()
    {
        if (Presents) Guide.BreakOff();
        Close();
    }

    private static void LoadEffect(string name, Sprite? place, Action<Node> loaded) => UIEffectManager.Instance.LoadUIEffect(
        new UIEffectParam { effectName = name, parentTf = place.OrNull()?.Node, uiCenterSprite = place, loadDoneAction = loaded },
        InterSource.StaticData.SourceLoderType.EFECT);

    private void ShowIcon(function_showDB row)
    {
        bg_go.SetActive(true);
        iconNode_go.SetActive(true);
        buttonGroup_go.SetActive(true);
        LoadEffect("jinengkaiqi_effect", iconEffectParent_tf.Get<Sprite>(), made => made.QXHideShow());
        buttonGroup_go.SetParent(iconButton_tf);
        buttonGroup_go.PlaceLocally(Vector3.Zero, default, Vector3.One);
        var wish = unlockParam!;
        head_spr.Node.SetActive(wish.showTouxiangIcon);
        icon_tex.Node.SetActive(!wish.showTouxiangIcon);
        if (wish.showTouxiangIcon)
        {
            var me = My.Character;
            head_spr.SpriteName = Global.GetPlayerHeadIconName(me.GetAppearanceID(HeadIcon), me.mGender, me.mJob);
        }
        else
        {
            var path = AssetsManager.data_GoodIconPath + row._iconID;
            UITextureManager.Instance.LoadTexture(new(icon_tex.Node) { texturePath = path, texture = icon_tex }, true);
        }
        var two = wish.showButtonNum == 2;
        (iconName_lbl.Text, tip_lbl.Text) = (row._desc, two ? wish.tipText : row._extra_desc);
        lButton_go.SetActive(two);
        rButton_go.SetActive(two);
        mButton_go.SetActive(!two);
        (lFont_lbl.Text, rFont_lbl.Text) = (wish.lFontText, wish.rFontText);
        if (wish.countdownTime <= 0) return;
        countdownCoroutine?.Stop();
        countdownCoroutine = StartRoutine(CountDown(wish));
    }

    private IEnumerator CountDown(UnlockParam wish)
    {
        for (var left = wish.countdownTime; left >= 0; left--)
        {
            if (iconNode_go.ActiveSelf) iconPass_lbl.Text = Global.GetTip("U_L_P_2", left);
            if (wish.countdownButtonIndex == Right)
            {
                (rFont_lbl.Text, rBtnTip_lbl.Text) = (wish.rFontText.Replace("{0}", ""), Global.GetTip("U_L_P_D_11772", left));
            }
            else if (wish.countdownButtonIndex == Left)
            {
                (lFont_lbl.Text, lBtnTip_lbl.Text) = (wish.lFontText.Replace("{0}", ""), Global.GetTip("U_L_P_D_11772", left));
            }
            else if (wish.countdownButtonIndex == 0) countTimetip_lbl.Text = Global.GetTip("U_L_P_D_11773", left);
            if (left <= 0)
            {
                BgClick();
                yield break;
            }
            yield return Wait.Seconds(1);
        }
    }

    private IEnumerator ShowModel(function_showDB row)
    {
        yield return null;
        bg_go.SetActive(true);
        anim_go.SetActive(true);
        yield return Wait.Seconds(0.3f);
        boxEffGo.OrNull()?.QXHideShow();
        (modelName_lbl.Text, extraDesc_lbl.Text) = (row._desc, row._extra_desc);
        LoadModel(row._modelID);
        yield return Wait.Seconds(1.6f);
        anim_go.SetActive(false);
        Motion.Scale(unlockModelBoomEffectParent_tf, new Vector3(2), 0.5f)
            .Then(() => Motion.Scale(unlockModelBoomEffectParent_tf, Vector3.One, 0.5f));
        iconNode_go.SetActive(false);
        modelNode_go.SetActive(true);
        // It forgets its number when it is first seen.
        if (pubPowerData)
        {
            pubPowerData.Node.SetActive(row._combat != 0);
            pubPowerData.SetPower(row._combat, false);
        }
        loopEffGo.OrNull()?.QXHideShow();
        if (ui3DModel) ui3DModel.PlayDefaultAni();
        leftDoor_go.QXSetX(-240);
        rightDoor_go.QXSetX(223);
    }

    private void LoadModel(int model)
    {
        if (!ui3DModel) return;
        LoggerHelper.Debug("激活类型==ModelType-->" + model / 1000);
        var wish = new PlayerSculptParam { systemUId = ModelSystem, instanceID = model, centerSprite = mModTran };
        var kind = UtilGameHelper.GetModelType(model);
        if (kind is UtilPlayerSystemDrawType.CLOTH or UtilPlayerSystemDrawType.WEAPON)
        {
            (wish.gender, wish.job) = (My.Character.mGender, My.Character.mJob);
        }
        else wish._defaultAni = 4;
        if (kind is UtilPlayerSystemDrawType.MOUNT or UtilPlayerSystemDrawType.HOUSEPET) wish._modelRotate = NewFunctionPreviewData.Turned;
        ui3DModel.LoadOtherModel(wish);
    }

    /// <summary>Only what is new is left of the panel, and finds its place.</summary>
    private void Fly(UnlockParam wish)
    {
        countdownCoroutine?.Stop();
        var flying = curType == (int)UnlockType.Model ? mModTran.Node : icon_tex.Node;
        foreach (var part in Node.Children.ToArray()) part.SetActive(false);
        flying.SetParent(Node);
        if (!wish.target)
        {
            if (wish.finishBack is { } finished) finished();
            else
            {
                Guide.BreakOff();
                Close();
            }
            return;
        }
        flying.SetActive(true);
        var (from, to) = (flying.Position, wish.target.Position);
        Motion.Value(flying, 0, 1, wish.duringTime, share => flying.Position = Vector3.Lerp(from, to, share)).Then(() => Blink(wish));
        if (wish.showScale) Motion.Scale(flying, wish.targetScale, wish.duringTime);
    }

    /// <summary>The button shows where it has gone to.</summary>
    private static void Blink(UnlockParam wish)
    {
        if (wish.target)
        {
            var widget = wish.target.Need<Widget>();
            Motion.Fade(widget, 0.3f, 0.7f).Loops(5, thereAndBack: true).Then(() => Motion.Fade(widget, 1, 0.7f));
        }
        wish.finishBack?.Invoke();
    }
}
