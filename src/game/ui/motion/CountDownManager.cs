/*
 * The manager makes the count-down node at the first play and uses it again while it lives;
 * CountDownData on that node does the counting. PlayAni starts the text and books Close, which
 * hides the node and calls the callback. After Scene.Ended the next Instance() makes a new
 * manager.
 */
namespace Lantern;

/// <summary>The large count-down before a boss.</summary>
public sealed class CountDownManager
{
    private static CountDownManager? instance;

    static CountDownManager() => Scene.Ended += () => instance = null;

    public Node? CountDownAni { get; private set; }

    public static CountDownManager Instance() => instance ??= new CountDownManager();

    public void PlayCountDownAni(DataCallLogic? finishCallback, float delayTime)
    {
        if (!CountDownAni)
        {
            if (UIMsgReceive.instance.OrNull()?.Windows is not { } windows) return;
            if (Resources.Load<Node>("CountDownEffect/BossCountDown") is not { } template) return;
            CountDownAni = Global.AddWidget<CountDownData>(windows, template)!.Node;
        }
        UIManager.GetInstance().ChangeSpecificLayer(CountDownAni, UILayerType.Foreground);
        CountDownAni.Get<CountDownData>()!.PlayAni(finishCallback, delayTime);
    }

    public void CloseCountDownAni()
    {
        if (CountDownAni) CountDownAni.Get<CountDownData>()!.Close();
    }
}

/// <summary>Counts, closes, and tells it once.</summary>
public sealed partial class CountDownData : Component
{
    public DataCallLogic? mfinishCallback;

    private DelayedCall? closing;

    public void PlayAni(DataCallLogic? finishCallback, float delayTime)
    {
        // Otherwise the Close booked by an earlier play would cut this one short.
        closing?.Cancel();
        mfinishCallback = finishCallback;
        Node.QXHideShow();
        Countdown.Start(seconds_lbl, delayTime, null, left => left.ToString());
        closing = After(delayTime, Close);
    }

    public void Close()
    {
        closing?.Cancel();
        Node.QXHide();
        var finished = mfinishCallback;
        // Cleared before the call, so a second Close tells nobody, and a callback that starts
        // another count-down does not lose the new one.
        mfinishCallback = null;
        finished?.Invoke(null);
    }
}
