using System.Collections;

namespace Lantern;

/// <summary>
/// The letters of the player at the left, the chosen one beside them. The server has the letters: the panel asks for the list, then
/// for the titles, and for the words of the chosen one.
/// </summary>
public abstract partial class MailPanel<TEntry> : CustomBehavior, IMailPanel
    where TEntry : MailEntry
{
    /// <summary>In a request: every letter.</summary>
    protected const int All = -1;

    protected const int Taken = 2;

    /// <summary>So many titles are asked for in one frame.</summary>
    private const int TitlesAtOnce = 7;

    private static readonly string[] GreyTags = ["[DDDDDD]", "[dddddd]", "[FFFFFF]", "[ffffff]"];

    public readonly List<TEntry> ItemList = [];
    public readonly Dictionary<int, EmailData> mEmailDataList = [];

    /// <summary>The letter that is shown.</summary>
    public int mNowEmail_Index;

    private MailWidgets parts = null!;

    /// <summary>Where the delete button stands when nothing is left to take.</summary>
    protected const int LoneDeleteX = 372;

    /// <summary>A letter's own greys and whites would not read on the paper.</summary>
    protected abstract string TextTag { get; }

    protected abstract MailWidgets FindWidgets();

    /// <summary>The cells of a letter's things, by their places in it.</summary>
    protected abstract Dictionary<int, PubItemView> FillCells(Grid grid, SortedDictionary<int, UtilItemParam> things);

    protected abstract void ShowTake(bool show);

    public bool IsFirst(MailEntry entry) => ItemList.Count > 0 && ReferenceEquals(ItemList[0], entry);

    public abstract void Open(MailEntry entry);

    public abstract void ShowFuJian(int istate, object? items);

    public abstract void ShowData(string title, string content, int istate, int type);

    /// <summary>Below another window no titles are asked for, and a letter may have come.</summary>
    public override void OnStart() => My.Session.OpenMail();

    /// <summary>Unread letters first, then the read and the empty ones; among equals the newest.</summary>
    public void LoadEmail(object? letters)
    {
        var told = (letters as IEnumerable ?? Array.Empty<object>()).Cast<object>().Select(letter => new EmailData
        {
            Index = BusParam.Get<int>(letter, "index"), State = BusParam.Get<int>(letter, "istate"),
            Time = BusParam.Get<int>(letter, "mailtime"), Type = BusParam.Get<int>(letter, "content_type"),
        }).ToArray();
        StartRoutine(AskForTitles([.. told.OrderBy(letter => letter.State).ThenBy(letter => letter)]));
        if (told.Length == 0) ShowNothing();
        else
        {
            parts.None.SetActive(false);
            parts.Sender.Text = Global.GetTip("C_system");
        }
    }

    public void GetTitle(object? title)
    {
        if (!mEmailDataList.TryGetValue(BusParam.Get<int>(title, "index"), out var letter)) return;
        // The server may tell a title twice.
        if (ItemList.Exists(entry => entry.mIndex == letter.Index)) return;
        var entry = Global.AddWidget<TEntry>(parts.List.Node, parts.Entry)!;
        entry.Node.SetActive(true);
        ItemList.Add(entry);
        entry.SetUp(this, letter, BusParam.Get<string>(title, "strTitle") ?? "");
        parts.List.Reposition();
        RefeshEmailNumShow();
    }

    public void DeleteEmail(object? deleted)
    {
        var letters = (BusParam.Get(deleted, "index") as IEnumerable ?? Array.Empty<int>()).Cast<int>().ToHashSet();
        if (letters.Count == 0 || ItemList.RemoveAll(entry => letters.Contains(entry.mIndex) && Remove(entry)) == 0)
        {
            RefeshEmailNumShow();
            return;
        }
        if (ItemList.Count > 0) ItemList[0].Select();
        else
        {
            parts.Text.Text = "";
            HideCells();
            ShowNothing();
            parts.Delete.QXSetX(LoneDeleteX);
        }
        parts.List.RepositionNow = true;
        After(0, () =>
        {
            parts.ListView.ResetPosition();
            RefeshEmailNumShow();
        });
    }

    public void OnEmailChangePack(object? states)
    {
        foreach (var (letter, state) in states as Dictionary<int, int> ?? [])
        {
            if (ItemList.Find(entry => entry.mIndex == letter) is not { } changed) continue;
            changed.State = state;
            changed.Refresh();
            if (state == Taken) TookThings(letter);
        }
    }

    /// <summary>Greys what can no longer be taken, if that letter is the one shown.</summary>
    public void TookThings(int letter)
    {
        if (letter == mNowEmail_Index) LingquSucess();
    }

    public virtual void LingquSucess()
    {
        Global.SetGreyRecursively(parts.Take, true);
        foreach (var cell in cells.Values)
        {
            Global.SetGrey(cell.icon_spr, true);
            Global.SetGrey(cell.quaBg_spr, true);
        }
    }

    public virtual void Get_FuJian() => My.Session.GetMailItem(mNowEmail_Index);

    public virtual void GetAll_FuJian() => My.Session.GetMailItem(All);

    public virtual void DeleteAllEmail_Msg() => My.Session.DeletEmail(All);

    /// <summary>What would be lost is asked about.</summary>
    public virtual void DeleteEmail_Msg()
    {
        if (ItemList.Find(entry => entry.mIndex == mNowEmail_Index) is not { } shown) return;
        if (shown.Waits)
        {
            Global.Alert(Global.GetTip("E_P_L_10788"));
            OpenTips(0);
        }
        else MakeSure();
    }

    /// <param name="type">0 deletes the letter that is shown then, 1 all letters.</param>
    public void OpenTips(int type) => Confirm.Show(new TipParam
    {
        Title = Global.GetTip("A_U_G_P_L_10119"), Text = Global.GetTip("E_P_L_10789"),
        LButtonFont = Global.GetTip("C_cancel2"), RButtonFont = Global.GetTip("Sure_tip2"),
        RCallBack = type == 0 ? MakeSure : MakeSure1,
    });

    public void MakeSure() => My.Session.DeletEmail(mNowEmail_Index);

    public void MakeSure1() => DeleteAllEmail_Msg();

    public virtual void RefeshEmailNumShow()
    {
    }

    protected override void OnCreate() => parts = FindWidgets();

    /// <summary>The widgets exist, and the panel is seen for the first time.</summary>
    protected override void OnFirstFrame()
    {
        My.Session.OpenMail();
        RefeshEmailNumShow();
    }

    protected void ShowLetter(string title, string content, int istate, int type)
    {
        parts.Title.Text = title;
        parts.Text.Text = TextTag + GreyTags.Aggregate(content, (text, tag) => text.Replace(tag, TextTag));
        if (type != 0) Global.SetGreyRecursively(parts.Take, istate == Taken);
        ShowTake(type != 0);
    }

    private static bool Remove(TEntry entry)
    {
        entry.Node.SetActive(false);
        entry.Node.Destroy();
        return true;
    }

    private void ShowNothing()
    {
        parts.None.SetActive(true);
        parts.Sender.Text = parts.Title.Text = "";
        ShowTake(false);
    }

    private IEnumerator AskForTitles(EmailData[] letters)
    {
        foreach (var (i, letter) in letters.Index())
        {
            // The whole list comes anew with each letter that arrives.
            if (!mEmailDataList.TryAdd(letter.Index, letter)) continue;
            My.Session.GetMailTitle(letter.Index);
            if (i > 0 && i % TitlesAtOnce == 0) yield return null;
        }
    }
}

/// <summary>The widgets that every mail panel has.</summary>
public sealed record MailWidgets(
    ScrollView ListView, Grid List, Node Entry, Label Title, Label Text, Label Sender, Node Take, Node Delete, Grid Things, Node None);
