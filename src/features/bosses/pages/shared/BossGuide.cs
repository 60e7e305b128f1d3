using DataLibrary;
using LogicLibrary;
using Step = LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

/// <summary>A guide that leads to a boss page goes on to its button.</summary>
internal static class BossGuide
{
    /// <param name="page">The function of the page.</param>
    public static void Show(Step guide, int page, Step step, Node button, Action click)
    {
        var guides = ModelManager.Instance.Get<GuideManagerLogic>();
        if (!guides.CheckIsGuideInPanel(guide) && !guides.CheckLastStepIsOpenPanel(page)) return;
        guides.AddGuideAllBtnDic((int)step, button, click, false);
        guides.DoNextGuideStep();
    }
}
