namespace Lantern;

/// <summary>What the player hears of bodies: his own steps, and blows that he gives or takes.</summary>
public sealed class BodySounds : Component
{
    /// <summary>Two steps in each round of the run.</summary>
    private const float BetweenSteps = 0.32f;

    /// <summary>Many are struck by one blow, and it sounds once.</summary>
    private const float BetweenBlows = 0.08f;

    private double nextStep;
    private double nextBlow;
    private bool left;

    protected override void OnCreate()
    {
        this.Listen<uint>("mHeroSound_Walk", Step);
        this.Listen<cNotifyUseSkill>(InterProtocol.cNotifyUseSkill, Swing);
        this.Listen<cNotifyInjury>(InterProtocol.cNotifyInjury, Land);
    }

    private static bool IsOwn(uint id) => DisplayMap.mTarget is { Destroyed: false } player && player.mParam == id;

    private static void Play(string sound) => MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, sound, true);

    private void Step(uint who)
    {
        if (Clock.Now < nextStep || !IsOwn(who) || DisplayMap.mTarget is { onMount: true } or { checkIdSwim: true }) return;
        nextStep = Clock.Now + BetweenSteps;
        left = !left;
        Play(left ? "step" : "step2");
    }

    /// <summary>The player's own skills have voices of their own.</summary>
    private void Swing(cNotifyUseSkill use)
    {
        if (IsOwn(use.paramID) && !IsOwn(use.srcid)) Play("blow");
    }

    private void Land(cNotifyInjury blow)
    {
        var own = IsOwn(blow.srcid);
        if (!own && !IsOwn((uint)blow.attacker) || Clock.Now < nextBlow) return;
        nextBlow = Clock.Now + BetweenBlows;
        Play(own ? "injure" : "hit");
    }
}
