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
        catch (IOException error)
        {
            Log.Error($"The characters could not be written: {error.Message}");
        }
    }

    protected internal override void Start() => World.After(Rules.SaveTime, SaveAndWait);

    protected internal override void Left(Player player) => Save();

    private void SaveAndWait()
    {
        if (World.Players.Count > 0) Save();
        World.After(Rules.SaveTime, SaveAndWait);
    }
}
