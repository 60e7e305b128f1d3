using System.Collections;

namespace Lantern;

/// <summary>The end of an event or a dungeon, shown from a map of values.</summary>
public abstract class EventResultView : ResultView
{
    /// <summary>The id of a quiz's result.</summary>
    protected const int Quiz = 1142;

    protected const string DefenceWon = "word_shoufangsheng";
    private const string PlaceTitle = "_diyiming";

    public bool hasReward;

    /// <summary>
    /// False for a quiz or a sweep: it is shown wherever the player stands, takes him nowhere, and leaves his fighting alone.
    /// </summary>
    public bool clickLeaveNeedSendMsg = true;

    protected Routine? Counting { get; set; }

    protected EffectSet Effects { get; } = new();

    public override void Init(object? param)
    {
        Counting?.Stop();
        if (param is not IDictionary)
        {
            LoggerHelper.Info("param type error!!! param type = " + param?.GetType().Name);
            Close(false);
            return;
        }
        try
        {
            Show(param);
        }
        catch (Exception error)
        {
            // A half-drawn result would cover the screen for good.
            LoggerHelper.Info(error.Message);
            Close(false);
        }
        if (configId != Quiz && clickLeaveNeedSendMsg) MsgDispatch.SendMsg("hook", null, true);
    }

    /// <summary>With a message he leaves the place as well.</summary>
    public abstract void Close(bool sendmsg);

    protected abstract void Show(object param);

    /// <summary>A picture in place of the verdict: a place in a ranking, or who won a war.</summary>
    /// <param name="ground">What lies behind a place.</param>
    /// <param name="holder">Where the effect plays.</param>
    protected void ShowPicture(string? title, Sprite picture, Node ground, Node holder)
    {
        var isPlace = title?.Contains(PlaceTitle) == true;
        picture.Node.SetActive(title is not null);
        ground.SetActive(isPlace);
        if (title is null) return;
        picture.SpriteName = !isPlace ? title
            : title[^1] switch { '1' => "word_yi", '2' => "word_er", '3' => "word_san", _ => picture.SpriteName };
        picture.MakePixelPerfect();
        Effects.Play(title == DefenceWon ? "shoufangshengli_effect" : "tongyong_effect", holder);
    }
}
