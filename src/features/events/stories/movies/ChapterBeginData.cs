using System.Collections;
using LogicLibrary;

namespace Lantern;

/// <summary>The title of a new chapter; afterwards the story goes on. It waits until there is a world to see it over.</summary>
public sealed partial class ChapterBeginData : CustomBehavior
{
    private const string PanelName = "chapterbegin";
    private const int Seconds = 6;
    private const int MostDigits = 10;
    private const float Pause = 0.5f;

    public List<Sprite> mTitleList = [];
    public Action? mAction;

    public TweenAlpha mTextureTA => art_go.Get<TweenAlpha>()!;

    private static bool IsCovered => DisplayMap.ChangeMapLoading || DisplayMap.mIsFirstInGame
        || DisplayMap.mGround is not { Destroyed: false, initflag: DisplayGround.Shown }
        || StoryManager._instance.IsBusy
        || Presentations.IsOn(PanelName) || ModelManager.Instance.Get<GuideManagerLogic>().isGuiding;

    public override void Init(object? param)
    {
        mAction = BusParam.Get<Action>(param, "action");
        var parts = (BusParam.Get<string>(param, "chapter") ?? "").Split(';');
        if (parts.Length < 4)
        {
            // Nobody shall wait for a title that cannot be read.
            Close();
            return;
        }
        ShowNumber(parts[0].QXToInt());
        (mContentLab.Text, mEndLab.Text, mDespLab.Text) = (parts[1], parts[2], parts[3]);
        StartRoutine(DelayDestroySelf());
    }

    public IEnumerator DelayDestroySelf()
    {
        mTextureTA.ResetToBeginning();
        // What comes before it may follow one another with a short pause.
        for (var free = 0f; free < Pause; free = IsCovered ? 0 : free + Clock.RealDelta) yield return null;
        mTextureTA.PlayForward();
        Global.LoadEffect("storyloadingeffect", effectParent_tf);
        var setting = Global.GetGlobalConfig("JUQING_TIME");
        yield return Wait.RealSeconds(setting.Length == 0 ? Seconds : setting.QXToInt());
        mTextureTA.PlayReverse();
        yield return Wait.RealSeconds(1);
        Close();
    }

    public void Close() => UIManager.GetInstance().Close(PanelName);

    /// <summary>Also when something else has closed it: the quest waits for this.</summary>
    protected override void OnDestroy()
    {
        if (DisplayMap.mTarget) mAction?.Invoke();
        mAction = null;
    }

    /// <summary>What comes after the last chapter has none.</summary>
    private void ShowNumber(int number)
    {
        chapter_go.SetActive(number > 0);
        if (number <= 0) return;
        mTitleList[0].SpriteName = "word_zj" + Math.Min(number, MostDigits);
        mTitleList[1].Node.SetActive(number > MostDigits);
        if (number > MostDigits) mTitleList[1].SpriteName = "word_zj" + number % MostDigits;
        mTitleTable.Reposition();
    }
}
