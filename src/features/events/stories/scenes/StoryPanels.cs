namespace Lantern;

/// <summary>What the narrator tells: the text <c>STORY_TELL_NUMBER</c>.</summary>
public sealed partial class StoryNarrationPanelData : CustomBehavior
{
    public List<Node> poetryObjects = [];

    public override void Init(object? param) => ShowDialog(param);

    public void ShowDialog(object? param) => labelTalkContent.Text = Global.GetTip($"STORY_TELL_{param}");
}

/// <summary>The whole picture grows dark or light along a curve.</summary>
public sealed partial class StoryFadePanelData : CustomBehavior
{
    public Curve curve = Curve.Straight;
    public float curveTime;
    public float duration = 1;

    public override void Init(object? param)
    {
        (curve, duration) = (BusParam.Get<Curve>(param, "curve") ?? curve, BusParam.Get<float>(param, "duration"));
        bg_spr.Alpha = curve.Evaluate(0);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnUpdate()
    {
        curveTime += duration > 0 ? Clock.Delta / duration : 1;
        bg_spr.Alpha = curve.Evaluate(curveTime);
    }
}

/// <summary>Whom the player is about to meet: the text <c>STORY_BOSS_NUMBER</c> has his model, his name and what is said of him.</summary>
public sealed partial class StoryBossPicturePanelData : CustomBehavior
{
    private const int ModelSystem = 3007;

    public override void Init(object? param) => ShowBossPicture(param);

    public void ShowBossPicture(object? param)
    {
        if (Global.GetTip($"STORY_BOSS_{param}").Split('|') is not [var model, var name, var words]) return;
        (name_lbl.Text, words_lbl.Text) = (name, words);
        var wish = new PlayerSculptParam { systemUId = ModelSystem, instanceID = model.QXToInt(), objlayer = ModelLayer.STORY };
        UI3DModelMgr.Pool(model_spr.Node).OrNull()?.LoadOtherModel(wish);
    }

    public void PlaySound() => Global.OpenCloseSound();
}

/// <summary>Whoever has seen enough taps.</summary>
public sealed partial class StorySkipPanelData : Component
{
    public void BgClick() => StoryManager._instance.Skip();

    public void PlaySound() => Global.OpenCloseSound();
}
