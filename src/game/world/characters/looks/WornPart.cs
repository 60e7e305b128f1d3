namespace Lantern;

/// <summary>
/// One thing that a character wears or has beside him: asked for by its number, copied when the model comes, put where it belongs
/// on every new body, and seen for as long as his state allows it.
/// </summary>
/// <param name="hang">Puts the copy where it belongs.</param>
/// <param name="fits">Whether it may be seen now.</param>
/// <param name="keeps">Taking it off only hides it.</param>
internal sealed class WornPart(Player3DLoadRenderComponent wearer, Action<Node> hang, Func<bool> fits, bool keeps = false)
{
    /// <summary>Seconds after which a model that did not come is asked for again.</summary>
    private const double Patience = 10;

    private double askedAt = double.MinValue;
    private int wornId;
    private bool wanted = true;

    public int Id { get; private set; }

    public Node? Model { get; private set; }

    public Player3DAnimator? Animator { get; private set; }

    /// <summary>What was asked for has not come in its time, whether or not an older model stands in for it.</summary>
    public static bool IsOverdue(int asked, int worn, double askedAt) => asked != worn && Clock.Now - askedAt >= Patience;

    public void Dress(int id, LoadModelCallBack arrived)
    {
        if (id == Id && (id < 1 || !IsOverdue(id, Model ? wornId : 0, askedAt)))
        {
            // Somebody may have hidden it for a while that is over now.
            if (id > 0) Show(true);
            return;
        }
        (Id, askedAt) = (id, Clock.Now);
        if (id > 0) Model3DLoader.Instance.LoadOther(id, ModelLayer.Game, arrived, id, wearer.mPlayer3d.mIsMain);
        else if (keeps) Show(false);
        else Remove();
    }

    /// <summary>False for one that is no longer wanted.</summary>
    public bool Arrive(Node? template, object? param)
    {
        if (param is int id && id != Id || Model3DLoader.Clone(template, ModelLayer.Game, null) is not { } copy) return false;
        if (Model) Model.Destroy();
        (Model, Animator, wornId) = (copy, copy.Get<Player3DAnimator>(), Id);
        Hang();
        if (Animator) Animator.SetBodyShadow(true);
        if (copy.Get<ParticleEffectControl>() is { } effects) effects.InitSet(wearer.mPlayer3d.mIsMain, copy.Layer, true);
        Show(true);
        return true;
    }

    public void Hang()
    {
        if (Model) hang(Model);
    }

    public void Show(bool on)
    {
        wanted = on;
        Refresh();
    }

    public void Refresh()
    {
        if (Model) Model.SetActive(wanted && !(keeps && Id < 1) && fits());
    }

    public void Remove()
    {
        if (Model) Model.Destroy();
        (Model, Animator, Id) = (null, null, 0);
    }
}
