namespace Lantern;

/// <summary>A letter in the list of a mail panel.</summary>
public abstract class MailEntry : Component
{
    protected const int Unread = 0, Read = 1, Taken = 2;
    protected const int WithThings = 1;

    private const int Success = 100;

    public int mIndex;
    public int mContent_type;
    public EmailData? mEmailData;

    /// <summary>The text that was shown last.</summary>
    public string sendContent = "";

    public virtual int State
    {
        get => mEmailData?.State ?? -1;
        set
        {
            if (mEmailData is not null) mEmailData.State = value;
        }
    }

    /// <summary>It holds something that deleting would lose.</summary>
    public bool Waits => mContent_type == WithThings && State != Taken;

    public string Headline => TitleLabel.Text;

    protected IMailPanel? Panel { get; private set; }

    protected abstract Label TitleLabel { get; }

    protected abstract Sprite Envelope { get; }

    protected abstract Sprite ThingsMark { get; }

    protected abstract string OpenedName { get; }

    protected abstract string ClosedName { get; }

    public virtual void SetUp(IMailPanel panel, EmailData letter, string title) => Fill(panel, letter, title);

    public void Fill(IMailPanel panel, EmailData letter, string title)
    {
        (Panel, mEmailData, TitleLabel.Text) = (panel, letter, title);
        (mContent_type, mIndex, State) = (letter.Type, letter.Index, letter.State);
        Refresh();
    }

    /// <summary>The first of the list opens by itself.</summary>
    public virtual void Refresh()
    {
        ThingsMark.Node.SetActive(Waits);
        SettingEmailOpenState();
        SetTime();
        if (Panel?.IsFirst(this) == true) Select();
    }

    public void SettingEmailOpenState()
    {
        if (State is < Unread or > Taken) return;
        Envelope.SpriteName = State == Unread ? ClosedName : OpenedName;
        Envelope.MakePixelPerfect();
        Note(State == Unread ? "信封状态==关闭" : "信封状态==打开");
    }

    public abstract void SetTime();

    public abstract void ShowLight(bool on);

    /// <summary>Opens the letter; its words and things are asked for.</summary>
    public virtual void Select()
    {
        if (Panel is null) return;
        Panel.Open(this);
        if (State == Unread) State = Read;
        SettingEmailOpenState();
        My.Session.GetMailData(mIndex);
    }

    /// <summary>All entries hear of each letter that arrives.</summary>
    public void GetEmailContent(object? letter)
    {
        if (Panel is null || BusParam.Get(letter, "index") is not int index) return;
        Note($"邮件返回数据==返回索引=={index}=={mIndex}");
        if (index != mIndex) return;
        sendContent = (BusParam.Get<string>(letter, "strContent") ?? "").Replace("[br]", "\n").Replace("[spc]", " ");
        var state = BusParam.Get(letter, "istate") as int? ?? 0;
        if (BusParam.Get(letter, "items") is { } things) Panel.ShowFuJian(state, things);
        Panel.ShowData(Headline, sendContent, state, mContent_type);
    }

    public void SuccessLingqu(object? result)
    {
        if (BusParam.Get(result, "index") is not int index || index != mIndex || BusParam.Get<int>(result, "openstate") != Success) return;
        State = Taken;
        ThingsMark.Node.SetActive(false);
        Panel?.TookThings(mIndex);
    }

    /// <summary>For the log.</summary>
    protected virtual void Note(string text)
    {
    }

    protected DateTime Date => TimeFormatHelper.GetDateTime(mEmailData?.Time ?? 0);
}
