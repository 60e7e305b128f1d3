namespace Lantern.Practice;

/// <summary>Writes the characters down from time to time, so that they last from run to run.</summary>
public sealed class Records : Service
{
    public void Save()
    {
        foreach (var player in World.Players) player.Store();
        try
        {
            World.Characters.Save();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The characters could not be written: {error.Message}");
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
