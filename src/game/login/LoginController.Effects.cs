using System.Collections;
using System.Numerics;
using static InterSource.StaticData;

namespace Lantern;

/// <summary>A channel may have something move before the login's picture, and animals come and go in it.</summary>
public partial class LoginController
{
    private const string WithAnimals = "login_effect";
    private const int Animals = 5;
    private const int Highest = 300;

    private static readonly Vector3 AnimalSize = new(215, 156, 156);

    public Node? loginEffect;
    public readonly List<Node> animalList = [];
    public readonly List<Routine> coroutineList = [];

    /// <summary>What the channel brings is known only after the update.</summary>
    public bool isCheckUpdate;
    public bool isPlayLoginEffect;

    public void PlayLoginEffect(bool isPlay)
    {
        if (!isPlay)
        {
            StopLoginEffect();
            return;
        }
        if (!isCheckUpdate || isPlayLoginEffect) return;
        if (AssetsManager.instance.GetChannelAssetsConfig("login") is not { effect.Length: > 0 } own) return;
        isPlayLoginEffect = true;
        UIEffectManager.Instance.LoadUIEffect(new UIEffectParam
        {
            effectName = own.effect,
            parentTf = loginEffect_go,
            uiCenterSprite = loginEffect_go.Get<Sprite>(),
            loadDoneAction = effect => TakeEffect(effect, own.effect),
        }, SourceLoderType.EFECT);
    }

    public void OnLoadAnimalModelDone(object? model, object? param)
    {
        if (!loginEffect || animalList.Count > 0 || model is not Node template) return;
        for (var i = 0; i < Animals; i++)
        {
            var holder = new Node("animalParent", loginEffect) { LocalScale = Vector3.One };
            animalList.Add(holder);
            var animal = template.Copy(holder);
            animal.SetActive(false);
            coroutineList.Add(StartRoutine(WaitForPlayAnim(animal, i == 0)));
        }
    }

    public IEnumerator WaitForPlayAnim(Node animal, bool isFirst)
    {
        while (true)
        {
            if (!isFirst) yield return Wait.Seconds(Chance.Source.NextSingle() * 5);
            isFirst = false;
            animal.LocalScale = AnimalSize * (0.5f + Chance.Source.NextSingle() / 2);
            animal.Parent!.LocalPosition = new Vector3(0, Chance.Source.NextSingle() * Highest, 0);
            animal.SetActive(true);
            yield return DelayWaitCache.Delay_5;
            animal.SetActive(false);
        }
    }

    /// <summary>One that comes late, or a second one, has to go.</summary>
    private void TakeEffect(Node effect, string name)
    {
        if (loginEffect || !isPlayLoginEffect)
        {
            effect.Destroy();
            return;
        }
        loginEffect = effect;
        if (name == WithAnimals) Global.netload.LoadGameAsset("login_animal_model", OnLoadAnimalModelDone);
    }

    private void StopLoginEffect()
    {
        if (!isPlayLoginEffect) return;
        isPlayLoginEffect = false;
        foreach (var routine in coroutineList) routine.Stop();
        coroutineList.Clear();
        animalList.Clear();
        loginEffect.OrNull()?.Destroy();
        loginEffect = null;
    }
}
