namespace Lantern.Engine;

/// <summary>
/// A small script on a state of an animator; each animator has its own. It runs whether or not the model can be seen,
/// because requests to the server hang on it.
/// </summary>
public abstract class StateBehaviour
{
    /// <summary>The state has begun; its pose fades in from now on.</summary>
    public virtual void OnStateEnter(Animator animator, AnimatorState state) { }

    public virtual void OnStateUpdate(Animator animator, AnimatorState state) { }

    /// <summary>Called before the next state is entered.</summary>
    public virtual void OnStateExit(Animator animator, AnimatorState state) { }

    internal StateBehaviour Copy() => (StateBehaviour)MemberwiseClone();
}
