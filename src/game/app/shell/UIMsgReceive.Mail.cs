using System.Text;

namespace Lantern;

/// <summary>Unread letters, and the war news that lie on this computer.</summary>
public sealed partial class UIMsgReceive
{
    /// <summary>War news of the character, each with its mark: 0 is unread.</summary>
    public static List<string> mLocalEmail = [];

    public object? emailDic;

    private static string LocalEmailPath =>
        // The name is the player's own choice: it may not choose the folder too.
        $"{GameConfigManager.APP_PATH_D}cache/data/email/{Uri.EscapeDataString(Character!.mName)}.txt";

    public void Process_INTER_NOTIFY_MAIL(object? param)
    {
        emailDic = param;
        TakeMail(param as System.Collections.IEnumerable);
    }

    public void cResMailTitle(object? param) => TakeMail(param is null ? null : new[] { param });

    public void Process_INTER_NOTIFY_NEW_EMAIL(object? param)
    {
        if (param is not null) Unread().TryAdd(BusParam.Get<int>(param, "index"), 0);
        CountMail();
    }

    public void OnEmailChangePack(object? param)
    {
        foreach (var (index, state) in param as Dictionary<int, int> ?? []) SetRead(index, state != 0);
        CountMail();
    }

    /// <summary>Letters may be deleted unread.</summary>
    public void OnEmailsDeleted(object? param)
    {
        foreach (var index in BusParam.Get(param, "index") as IEnumerable<int> ?? []) EmailControllerData.mEmail?.Remove(index);
        CountMail();
    }

    public void LocalEmailInit()
    {
        mLocalEmail.Clear();
        if (Character is not { mName.Length: > 0 } || !File.Exists(LocalEmailPath)) return;
        var text = Encoding.UTF8.GetString(FileHelper.ReadBytes(LocalEmailPath) ?? []);
        if (text.Contains('@')) mLocalEmail.AddRange(StringHelper.SplitString(text, '@'));
    }

    /// <summary>The oldest news make way. An at sign ends an entry in the file, so a text gets its wide form.</summary>
    public void KeepLocalEmail(string news)
    {
        var most = Math.Max(1, Global.mInterClient!.mMaxWarEmailNum);
        if (mLocalEmail.Count >= most) mLocalEmail.RemoveRange(0, mLocalEmail.Count - most + 1);
        mLocalEmail.Add("0#" + news.Replace('@', '＠'));
        var text = string.Concat(mLocalEmail.Where(entry => entry.Length > 0).Select(entry => entry + '@'));
        FileHelper.WriteBytes(LocalEmailPath, Encoding.UTF8.GetBytes(text));
    }

    public int LocalEmailCount() => mLocalEmail.Count(entry => entry.StartsWith('0'));

    private static Dictionary<int, int> Unread() => EmailControllerData.mEmail ??= [];

    private static void SetRead(int index, bool read)
    {
        if (read) Unread().Remove(index);
        else Unread().TryAdd(index, 0);
    }

    private static void TakeMail(System.Collections.IEnumerable? letters)
    {
        foreach (var letter in letters ?? Array.Empty<object>())
        {
            SetRead(BusParam.Get<int>(letter, "index"), BusParam.Get<int>(letter, "istate") != 0);
        }
        CountMail();
    }

    private static void CountMail() => MsgDispatch.SendMsg(LocalMsgType.UPDATE_EMAIL_NUM, EmailControllerData.mEmail?.Count ?? 0, true);
}
