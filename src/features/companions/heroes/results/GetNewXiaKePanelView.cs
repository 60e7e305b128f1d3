/*
 * Plays the presentation of newly won heroes: Init reads them from the results and starts a
 * routine that shows each for a moment on one reused card, then passes the same results on to the
 * results panel.
 */
using System.Collections;

namespace Lantern;

/// <summary>Presents new heroes one after the other and hands them on to the panel that shows them all.</summary>
public sealed partial class GetNewXiaKePanelView : CustomBehavior
{
    private const string Light = "xiake_huodexiake_effect";
    private const float Seconds = 0.8f;

    private readonly EffectSet effects = new();

    public GetNewXiaKeItemView? newGetItem;
    private Routine? showCo;

    public override void Init(object? param)
    {
        if (HeroResults.Read(param) is not { } heroes) return;
        // A second set stops the running one, so two routines do not fight over the one card.
        showCo?.Stop();
        showCo = StartRoutine(ShowItem(heroes, param!));
    }

    private IEnumerator ShowItem(List<(HeroCfgDB? Hero, int Stars)> heroes, object results)
    {
        foreach (var (hero, _) in heroes)
        {
            effects.Play(Light, effect_tf);
            if (!newGetItem) newGetItem = Global.AddWidget<GetNewXiaKeItemView>(getNewXiaKeItem_grid, newXiaKeItem)!;
            newGetItem.Node.SetActive(true);
            newGetItem.InitShowInfo(hero);
            yield return Wait.Seconds(Seconds);
        }
        // The last hero stays twice as long: three heroes take 3.2 seconds in all.
        yield return Wait.Seconds(Seconds);
        HeroResults.Show(results);
    }
}
