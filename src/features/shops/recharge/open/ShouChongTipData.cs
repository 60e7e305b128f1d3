using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>The note below the icon of the first purchase, with a light of the player's school. It goes by itself.</summary>
public sealed partial class ShouChongTipData : Component
{
    private const int Seconds = 10;

    private static readonly Dictionary<int, string> Showcases = new()
    {
        [100] = "500021002_2", [101] = "500021012_2", [102] = "500021021_2", [103] = "500021033_2",
    };

    public Node EffectParent = null!;
    public Node? mEffect;
    public Routine? cc;
    public int lefttime;
    public float counttime;

    /// <summary>Begins its time anew.</summary>
    public void InitObj()
    {
        StopCounting();
        lefttime = Seconds;
        cc = StartRoutine(CountDown(Seconds));
    }

    public IEnumerator CountDown(int time)
    {
        LoadEffect();
        counttime = 0;
        yield return null;
        while (lefttime > 0)
        {
            counttime += Clock.Delta;
            lefttime = Math.Max(0, time - (int)counttime);
            yield return null;
        }
        CloseT();
    }

    public void LoadEffect()
    {
        EffectParent.DestroyChildren();
        if (Global.mInterClient.OrNull()?.mMainCharacter is { } me && Showcases.TryGetValue(me.mJob, out var effect))
        {
            UIEffectManager.Instance.LoadUIEffect(new UIEffectParam
            {
                effectName = effect, parentTf = EffectParent, uiCenterSprite = EffectParent.Get<Sprite>(),
                loadDoneAction = made => mEffect = made,
            }, InterSource.StaticData.SourceLoderType.EFECT);
        }
        EffectParent.LocalScale = new(0.6f, 0.6f, 0.6f);
        EffectParent.LocalPosition = new Vector3(-28, -26, 0);
    }

    public void CloseT() => Node.SetActive(false);

    protected override void OnDisable() => StopCounting();

    private void StopCounting()
    {
        cc?.Stop();
        cc = null;
    }
}
