namespace Lantern.Practice;

/// <summary>Writes the characters down from time to time, so that they last from run to run.</summary>
public sealed class Records : Service
{
    /// <summary>False when what is new could not be written; the old file stays whole then.</summary>
    public bool Save()
    {
        foreach (var player in World.Players) player.Store();
        try
        {
            World.Characters.Save();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The characters could not be written: {error.Message}");
            return false;
        }
    }

    protected internal override void Start() => World.After(Rules.SaveTime, SaveAndWait);

    private void SaveAndWait()
    {
        // First, so that one save that fails is not the last.
        World.After(Rules.SaveTime, SaveAndWait);
        Save();
    }
}
