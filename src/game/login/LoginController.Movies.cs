namespace Lantern;

/// <summary>Films that may stand before the first character. None is shown on this road yet, but it leads past them.</summary>
public partial class LoginController
{
    public void PlayMovie() => PLAY_MOVIE_OVER("movie1");

    public void PLAY_MOVIE_OVER(string name)
    {
        var number = name.Replace("movie", "").QXToInt();
        if (number is >= 2000000 and <= 2999999) return;
        if (number != 1)
        {
            LoggerHelper.Error("PLAY_MOVIE_OVER " + name);
            return;
        }
        Shell.PlayDengLuSound();
        // Who watched it at the login is still there, or is making his character already.
        var panels = UIManager.GetInstance();
        if (panels.IsPanelDisplay("login") || panels.IsAskedFor("characterpanel")) return;
        if (DisplayMap.mTarget || Session is not { mCharList.Count: 0 }) return;
        UpdateProgress(0);
        StartRoutine(PlayProgress(1));
    }

    public void PLAY_GAME_MOVIE(string name) => UIManager.OpenPanel("playmovieobj", name);
}
