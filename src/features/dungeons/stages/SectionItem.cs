using System.Numerics;

namespace Lantern;

/// <summary>A stage on the path of its chapter. The last one is a figure, the others are pictures that drop into place.</summary>
public sealed partial class SectionItem : Component
{
    private const int Pose = 4, ModelSystem = 3019, LastOfGuide = 8;
    private const int FirstPet = 11201, LastPet = 11298;

    // The layout may say otherwise.

    public float tweenPosStartPositionY = 190;
    public string starSpriteName = "star", starSpriteBGName = "star-off";
    public string challengeEffectName = "tiaozhan";
    public string finalTexName = "scene-war";
    public Vector3 normalVector = new(0, -50, 0), finalVector = new(0, -86, 0);

    public List<ModelQualitySpriteNamePairs> modelQuilityList =
        [new() { quality = 4, qualitySpriteName = "hero-4" }, new() { quality = 5, qualitySpriteName = "hero-5" }];

    public StorylineInfo? sectionInfo;
    public bool isTheLast;
    public UI3DModel? ui3DModel;

    private DelayedCall? appearing;
    private TweenPosition? startTween;
    private bool isLoadingEffect;
    private int pet;

    public bool CanChallenge { get; private set; }

    private static StorylineManager Chapters => StorylineManager.Instance!;

    public void SetInfo(StorylineInfo info, bool isNew, float delay)
    {
        sectionInfo = info;
        isTheLast = info.SectionShowType == StorylineInfo.Model;
        CanChallenge = My.Character.mLevel >= info.PlayerLevelLimit;
        ShowState();
        foreach (var (i, star) in allStarsList.Index()) star.SpriteName = i < info.sectionStars ? starSpriteName : starSpriteBGName;
        ShowPetMark();
        var needed = Global.GetTip("STORYLINEPLAYER_LEVEL_LIMIT", Global.GetTotalLevelString(info.PlayerLevelLimit, false));
        lvlimit_label.Text = limit_label.Text = $"{ColorFormatHelper.GetEnoughColorHex(CanChallenge, true)}{needed}[-]";
        if (!isNew) return;
        appearing?.Cancel();
        Node.SetActive(isTheLast);
        if (isTheLast) Appear();
        else PlayDelay(delay);
    }

    public void PlayDelay(float delayTimes) => appearing = After(delayTimes, Appear);

    public void Hide()
    {
        appearing?.Cancel();
        Node.SetActive(false);
    }

    /// <summary>Whether his level is enough is seen in the panel of the stage.</summary>
    public void OnClickChallenge()
    {
        Global.PlayTabSound();
        if (sectionInfo is null) return;
        if (sectionInfo.isSelf || sectionInfo.IsPassSection()) UIManager.OpenPanel("storylinsectiondetailpanel", sectionInfo);
        else Global.Alert(Global.GetTip("STORYLINEPLAYER_CHALLENGE_TIMES_1"));
    }

    public void ShowPet() => Global.ShowItemTips(pet);

    public void FinishTweenPosition() => MsgDispatch.SendMsg(StorylineMsg.SECTION_FINISH_MOVE, null, true);

    /// <summary>Open, or locked: grey and without its stars.</summary>
    private void ShowState()
    {
        var stage = sectionInfo!;
        var next = stage.isSelf && CanChallenge;
        chanllengeBtn.Node.SetActive(next);
        challengeEffectSpr.Node.SetActive(next);
        if (next && !isLoadingEffect) Global.LoadEffect(challengeEffectName, challengeEffectSpr);
        isLoadingEffect |= next;
        var open = CanChallenge && (stage.IsPassSection() || stage.isSelf);
        allstars.SetActive(open);
        Global.SetGrey(normalSection_tex, !open && !isTheLast);
        effectSprite.Node.SetActive(!stage.IsPassSection() && !isTheLast);
        lvlimit_label.Node.SetActive(stage.isSelf && !CanChallenge && !isTheLast);
    }

    /// <summary>A passed stage tells of the general whose pieces a sweep brings.</summary>
    private void ShowPetMark()
    {
        var passed = Chapters.GetCurrentChallengeSection();
        var found = passed > 0 && passed >= sectionInfo!.GetConfig()._id;
        pet = found ? sectionInfo!.SweepRewrds().Find(award => award.typeId is >= FirstPet and <= LastPet)?.typeId ?? 0 : 0;
        petIcon.Node.SetActive(pet > 0);
        if (JsonDB.Get_itemdefDB(pet) is { } row) Icon.Set(pet_spr, row._icon_id.ToString());
    }

    private void Appear()
    {
        var stage = sectionInfo!;
        Node.SetActive(true);
        normalSection_tex.Node.SetActive(!isTheLast);
        final_go.SetActive(isTheLast);
        allstars.LocalPosition = isTheLast ? finalVector : normalVector;
        if (isTheLast) ShowFigure(stage);
        else
        {
            CommonTexture.Change(normalSection_tex, stage.SectionTexName);
            Node.LocalPosition = stage.SectionPos with { Y = tweenPosStartPositionY };
            startTween = TweenPosition.Begin(Node, 0.4f, stage.SectionPos);
            startTween.Method = Ease.OutBack;
            startTween.Finished = stage is { Chapter: 1, Section: LastOfGuide } ? FinishTweenPosition : null;
        }
    }

    private void ShowFigure(StorylineInfo stage)
    {
        if (startTween) startTween.Enabled = false;
        Node.LocalPosition = stage.SectionPos;
        modelName_label.Text = stage.SectionModelShowName;
        CommonTexture.Change(finalSection_tex, finalTexName);
        modelQuilitySprite.SpriteName = modelQuilityList.Find(pair => pair.quality == stage.SectionModelQuility)?.qualitySpriteName ?? "";
        if (!ui3DModel) ui3DModel = UI3DModelMgr.Pool(modelSprite.Node);
        ui3DModel.OrNull()?.LoadOtherModel(new PlayerSculptParam
        {
            systemUId = ModelSystem, instanceID = stage.SectionModelID, _defaultAni = Pose, centerSprite = modelSprite,
        });
    }
}
