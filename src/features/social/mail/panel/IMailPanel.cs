namespace Lantern;

/// <summary>What a letter in the list needs of the panel around it.</summary>
public interface IMailPanel
{
    bool IsFirst(MailEntry entry);

    /// <summary>The letter is chosen; its words and things will follow.</summary>
    void Open(MailEntry entry);

    /// <param name="items">None hides the cells.</param>
    void ShowFuJian(int istate, object? items);

    void ShowData(string title, string content, int istate, int type);

    void TookThings(int letter);
}
