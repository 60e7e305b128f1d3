namespace Lantern;

/// <summary>An effect that a character has now and then: loaded when it is first wanted, afterwards only shown and hidden.</summary>
/// <param name="place">Puts the copy where it belongs.</param>
/// <param name="arrived">Told when it has come, and hands it on to <see cref="Arrive"/>.</param>
internal sealed class HeldEffect(LoadCallback arrived, Action<Node> place)
{
    private bool loading;
    private bool wanted;

    public Node? Model { get; private set; }

    /// <summary>Its bearer is not drawn.</summary>
    public bool Hidden
    {
        get;
        set
        {
            field = value;
            if (Model) Model.SetActive(wanted && !value);
        }
    }

    public void Show(bool on, string name)
    {
        wanted = on;
        if (Model) Model.SetActive(on && !Hidden);
        else if (on && !loading && name.Length > 0)
        {
            loading = true;
            SkillEffect3DLoader.LoadEffect(name, arrived, null, false, always: true);
        }
    }

    /// <summary>From its beginning.</summary>
    public void Replay(string name)
    {
        if (Model) Model.QXHideShow();
        else Show(true, name);
    }

    public void Arrive(object? template)
    {
        loading = false;
        if (template is not Node { Destroyed: false } effect || Model) return;
        Model = effect.Copy();
        place(Model);
        // What it was for may be over.
        Model.SetActive(wanted && !Hidden);
    }
}
