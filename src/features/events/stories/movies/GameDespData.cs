using System.Collections;

namespace Lantern;

/// <summary>
/// A film over the whole screen. There is no player for films here: a few pictures stand for it, each with its text
/// (<c>MOVIE_1_1</c> and onward: a painting and what is told).
/// </summary>
public sealed partial class GameDespData : CustomBehavior
{
    private const string Opening = "movie1";
    private const float PictureSeconds = 5;
    private const float FadeSeconds = 0.8f;

    public string movieName = "";
    public bool isSkipMovie;

    public override void Init(object? param)
    {
        movieName = param as string ?? Opening;
        PlayMovie(movieName);
    }

    public void PlayMovie(string filename) => StartRoutine(Play(filename.Replace("movie", "")));

    /// <summary>However it ends, that is said once.</summary>
    public void SkipClick()
    {
        if (isSkipMovie) return;
        isSkipMovie = true;
        Node.Get<AudioSource>().OrNull()?.Stop();
        UIManager.GetInstance().Close("playmovieobj");
        MsgDispatch.SendMsg(LocalMsgType.PLAY_MOVIE_OVER, movieName);
    }

    protected override void OnCreate() => Global.uiMsgReceive.OrNull()?.LoginMusicSlowDown();

    /// <summary>Only the opening can be ended by a touch.</summary>
    protected override void OnUpdate()
    {
        if (movieName == Opening && Ui.Input.Fingers.Count > 0) SkipClick();
    }

    private IEnumerator Play(string number)
    {
        skip_lbl.Node.SetActive(movieName == Opening);
        for (var i = 1; JsonDB.Get_words_configDB($"MOVIE_{number}_{i}")?._content.Split('|') is [var painting, var words]; i++)
        {
            CommonTexture.Change(picture_tex, painting);
            words_lbl.Text = words;
            Motion.Fade(scene_spr, 1, FadeSeconds);
            yield return Wait.RealSeconds(PictureSeconds);
            Motion.Fade(scene_spr, 0, FadeSeconds);
            yield return Wait.RealSeconds(FadeSeconds);
        }
        yield return null;
        yield return null;
        SkipClick();
    }
}
