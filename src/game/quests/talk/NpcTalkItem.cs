namespace Lantern;

/// <summary>One line of a conversation, written letter by letter. The player's own stand on the right.</summary>
public sealed partial class NpcTalkItem : Component
{
    private const int mIntiHeight = 92;
    private const int Jumping = 100, JumpingStory = 300, Usual = 30;

    private Action<int>? _finishEvent;

    public int mCurrentId { get; private set; }

    /// <summary>All of it can be read.</summary>
    public bool mCharsAniFinish { get; private set; }

    /// <param name="isJump">Whoever skips the talk reads faster, most of all in the story.</param>
    public void InitInfo(bool _mainrole, string _name, string _desc, int _currentid, Action<int>? _event, bool isJump, bool isMain)
    {
        const int BesideFace = -154;
        mObj1.SetActive(_mainrole);
        mObj2.SetActive(!_mainrole);
        if (!_mainrole)
        {
            mShowName.Node.QXSetX(BesideFace);
            mShowDesc.Node.QXSetX(BesideFace);
        }
        (mCurrentId, _finishEvent, mCharsAniFinish) = (_currentid, _event, false);
        (mShowName.Text, mShowDesc.Text) = (_name, _desc);
        mTex1.Height = mTex2.Height = mShowDesc.Height + mIntiHeight;
        var letters = isJump ? isMain ? JumpingStory : Jumping : Global.GetGlobalConfig("CHARS_PRE_SECOND").QXToInt(Usual);
        Typewriter.Begin(mShowDesc, TalkFinish).SecondsPerLetter = 1f / letters;
    }

    public void TalkFinish()
    {
        mCharsAniFinish = true;
        _finishEvent?.Invoke(mCurrentId);
    }

    public void NowFinish()
    {
        if (!mCharsAniFinish) mShowDesc.Node.Get<Typewriter>().OrNull()?.Finish();
    }
}
