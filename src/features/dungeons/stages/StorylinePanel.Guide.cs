using LogicLibrary;
using Step = LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

// A guide leads new players from stage to stage.
public sealed partial class StorylinePanel
{
    private static GuideManagerLogic Guide => ModelManager.Instance.Get<GuideManagerLogic>();

    /// <summary>The stages have come to their places, and the next step can point at one.</summary>
    public void InitGuide()
    {
        if (!Guide.isGuiding || !IsForChapters()) return;
        if (sectionItemsList.Count == 0 || manager.GetCurrentChapter() > First)
        {
            Guide.BreakOff();
            return;
        }
        if (!Guide.guideStepQueue.TryPeek(out var step) || step == 0)
        {
            Guide.Finish();
            return;
        }
        if (step == (int)Step.GuideStoryLineInClose) Guide.AddGuideAllBtnDic(step, close_btn, CloseAndFinish, false);
        // The last two digits of a step are the number of its stage.
        else if (step > 0 && sectionItemsList.ElementAtOrDefault(step % 100 - 1) is { CanChallenge: true } stage)
        {
            Guide.AddGuideAllBtnDic(step, stage.Node, stage.OnClickChallenge, false);
        }
        Guide.DoNextGuideStep();
    }

    private static bool IsForChapters() => Guide.CheckLastStepIsOpenPanel(Functions.Chapters)
        || !Guide.CheckIsGuideInPanel(Step.GuideStoryLineInClose)
        || Enumerable.Range((int)Step.GuideStoryLineSelectItemOne, 10).Any(step => Guide.CheckIsGuideInPanel((Step)step));

    private void CloseAndFinish()
    {
        OnClickClose();
        Guide.Finish();
    }
}
