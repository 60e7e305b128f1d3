using System.Collections;

namespace Lantern;

/// <summary>Attributes that have risen float in from the left, stand for a moment and leave one by one.</summary>
public sealed partial class AttributeChangePanelData : Component
{
    private const int LineHeight = 30;
    private const int RestX = 500;
    private const float FlightSeconds = 0.3f;
    private const float Pause = 0.3f;

    /// <summary>Those that have not been sent off yet; gains that overlap share it.</summary>
    public readonly List<AttributeChangeItemData> itemList = [];

    /// <summary>What rises while a panel lies over their place is added up until that is closed.</summary>
    private Dictionary<string, int> waiting = [];

    private bool IsUnderPanel => tran.GetAbove<Lane>()!.IsUnderPanel;

    public void OnAttributeChange(object? param)
    {
        if (Global.mInterClient.OrNull()?.isEnterGameOver != true || !Node.Active) return;
        if (param is not Dictionary<string, int> gains) return;
        if (waiting.Count == 0 && !IsUnderPanel) StartRoutine(DelayShow(gains));
        else foreach (var (word, value) in gains) waiting[word] = waiting.GetValueOrDefault(word) + value;
    }

    protected override void OnCreate()
    {
        this.Listen<object?>(LocalMsgType.SHOW_ATTRIBUTE_CHANGE, OnAttributeChange);
        this.Listen(LocalMsgType.ResetGameData, () => waiting.Clear());
        Every(Pause, Pause, ShowWaiting);
    }

    private void ShowWaiting()
    {
        // A guide may come while they still stand there.
        var hidden = IsUnderPanel;
        tran.LocalScale = hidden ? default : System.Numerics.Vector3.One;
        if (hidden || waiting.Count == 0) return;
        StartRoutine(DelayShow(waiting));
        waiting = [];
    }

    /// <summary>The routines end with the node, and nobody would send the rest off.</summary>
    protected override void OnDisable()
    {
        waiting.Clear();
        itemList.Clear();
        foreach (var item in tran.Children.ToArray()) item.Destroy();
    }

    private IEnumerator DelayShow(Dictionary<string, int> gains)
    {
        foreach (var (word, value) in gains)
        {
            var item = Global.AddWidget<AttributeChangeItemData>(tran, item_pref)!;
            var y = -LineHeight * itemList.Count;
            item.Node.SetActive(true);
            item.Node.QXSetY(y);
            item.Init(word, value);
            Motion.Move(item.Node, new(RestX, y, 0), FlightSeconds);
            itemList.Add(item);
            yield return DelayWaitCache.Delay_01;
        }
        yield return DelayWaitCache.Delay_2;
        StartRoutine(PlayDestroyAni());
    }

    private IEnumerator PlayDestroyAni()
    {
        yield return null;
        var leaving = itemList.ToArray();
        itemList.Clear();
        foreach (var item in leaving)
        {
            item.Play();
            yield return DelayWaitCache.Delay_01;
        }
    }
}

public sealed partial class AttributeChangeItemData : Component
{
    private const int ValueShift = 39;
    private const int LeaveBy = 300;
    private const float LeaveSeconds = 0.4f;

    public bool isDestroying;

    public void Init(string word, int value)
    {
        spriteWord.SpriteName = word;
        spriteWord.MakePixelPerfect();
        labelValue.Node.QXSetX(spriteWord.Width - ValueShift);
        labelValue.Text = value.ToString();
    }

    public void Play()
    {
        if (isDestroying) return;
        isDestroying = true;
        Motion.Kill(Node);
        TweenPosition.Begin(Node, LeaveSeconds, Node.LocalPosition with { X = Node.LocalPosition.X + LeaveBy });
        TweenAlpha.Begin(Node, LeaveSeconds, 0).Finished = OnFinish;
    }

    public void OnFinish() => Node.Destroy();
}
