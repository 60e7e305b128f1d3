namespace Lantern.Practice;

/// <summary>Has the characters written down from time to time and when somebody leaves, so that they last from run to run.</summary>
public sealed class Records : Service
{
    private bool asked;
    private Task<bool> writing = Task.FromResult(true);

    /// <summary>
    /// The world goes on while a thread beside it writes. Not so in one that is stepped by hand: whoever steps it may read the file
    /// right after.
    /// </summary>
    public bool WritesBeside { get; set; }

    /// <summary>Everything is written when this step is over, once for all who ask.</summary>
    public void Ask() => asked = true;

    /// <summary>Writes everything before it goes on; false when it cannot, and then the file is as it was.</summary>
    public bool Save()
    {
        Begin();
        return writing.Result;
    }

    /// <summary>While one writing goes on, the next waits for a later step.</summary>
    internal void EndStep()
    {
        if (!asked || !writing.IsCompleted) return;
        Begin();
        if (!WritesBeside) writing.Wait();
    }

    protected internal override void Start() => World.After(Rules.SaveTime, AskAgain);

    private void AskAgain()
    {
        Ask();
        World.After(Rules.SaveTime, AskAgain);
    }

    private void Begin()
    {
        asked = false;
        foreach (var player in World.Players) player.Store();
        writing = Ends(World.Characters.SaveBeside());
    }

    /// <summary>A writing that fails is not the last: the next one has all that this one had.</summary>
    private static async Task<bool> Ends(Task saving)
    {
        try
        {
            await saving.ConfigureAwait(false);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The characters could not be written: {error.Message}");
            return false;
        }
    }
}
