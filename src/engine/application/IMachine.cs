namespace Lantern.Engine;

public enum NetworkKind
{
    None,
    Local,
    Mobile,
}

/// <summary>The computer under the game. Folders have no slash at their end.</summary>
public interface IMachine
{
    /// <summary>What the game writes: cache, versions, settings.</summary>
    string PersistentFolder { get; }

    /// <summary>What it was delivered with; only read.</summary>
    string PackagedFolder { get; }

    string OperatingSystem { get; }

    string Model { get; }

    /// <summary>Stays the same on this computer and says nothing about its owner.</summary>
    string UniqueId { get; }

    /// <summary>Megabytes that a program can use.</summary>
    int Memory { get; }

    NetworkKind Network { get; }

    /// <summary>0 empty to 1 full; full without one.</summary>
    float Battery => 1;

    /// <summary>In the system's browser.</summary>
    void OpenAddress(string address);

    /// <summary>In the system's file manager.</summary>
    void ShowFile(string path);

    /// <summary>A message of the system, first at that time (milliseconds since 1970) and then again and again.</summary>
    void Remind(int id, long first, long every, string title, string text);

    void CancelReminder(int id);
}
