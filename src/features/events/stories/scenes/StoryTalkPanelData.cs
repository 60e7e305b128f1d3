using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>Somebody speaks in a scene: the text <c>STORY_TALK_NUMBER</c> has his model, his name and his words.</summary>
public sealed partial class StoryTalkPanelData : CustomBehavior
{
    private const int ModelSystem = 3006;

    public UI3DModel? ui3DModel;
    public Widget? mUIWidget;
    public Routine? autoShowCor;

    public override void Init(object? param) => ShowDialog(param);

    public void ShowDialog(object? param)
    {
        var (line, own) = (BusParam.Get<int>(param, "dialogID"), BusParam.Get<bool>(param, "isSelf"));
        var parts = Global.GetTip($"STORY_TALK_{line}").Split('|');
        labelNpcName.Text = own ? My.Character.mName : parts.ElementAtOrDefault(1) ?? "";
        ShowSpeaker(own, parts[0].QXToInt());
        PlayShow();
        SetTalkContent(parts[^1]);
    }

    public void PlayShow()
    {
        objContent.LocalPosition = new Vector3(-379, -31, 0);
        labelNpcName.Node.LocalPosition = new Vector3(249, -288, 0);
        huaBg.Node.LocalPosition = new Vector3(0, -440, 0);
        huaBg.Node.SetActive(true);
        objContent.SetActive(true);
        if (mUIWidget)
        {
            Motion.Fade(mUIWidget, 1, 0.5f);
            Motion.Fade(huaBg, 1, 0.5f);
        }
        Motion.Move(objContent, new Vector3(-379, 409, 0), 0.4f).With(Ease.OutQuart);
        Motion.Move(huaBg.Node, Vector3.Zero, 0.4f).With(Ease.OutQuart);
        Motion.Move(labelNpcName.Node, new Vector3(249, -236, 0), 0.4f);
    }

    public void PlayHide()
    {
        if (!mUIWidget) return;
        Motion.Fade(mUIWidget, 0, 0.2f).Then(() => objContent.SetActive(false));
        Motion.Fade(huaBg, 0, 0.2f).Then(() => huaBg.Node.SetActive(false));
    }

    public void SetTalkContent(string word)
    {
        autoShowCor?.Stop();
        autoShowCor = StartRoutine(AutoShowTalkContent(word));
    }

    public IEnumerator AutoShowTalkContent(string word)
    {
        labelTalkContent.Text = word;
        var writer = Typewriter.Begin(labelTalkContent);
        while (writer.Enabled) yield return null;
    }

    protected override void OnCreate()
    {
        ui3DModel = UI3DModelMgr.Still(modelTran.Node);
        mUIWidget = objContent.Get<Widget>();
    }

    private void ShowSpeaker(bool own, int model)
    {
        if (!ui3DModel) return;
        var wish = new PlayerSculptParam { systemUId = ModelSystem, instanceID = model, objlayer = ModelLayer.STORY };
        if (own)
        {
            (wish.clothID, wish.job, wish.gender) = (My.Character.mCloth, My.Character.mJob, My.Character.mGender);
            ui3DModel.LoadClothModel(wish);
        }
        else if (model > 0) ui3DModel.LoadOtherModel(wish);
    }
}
