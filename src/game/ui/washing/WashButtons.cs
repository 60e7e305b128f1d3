namespace Lantern;

/// <summary>Wash, keep and discard.</summary>
public sealed partial class WashButtons : Component
{
    private bool mustDecide;

    /// <param name="cancel">With it a roll has to be kept or discarded; without, the next wash replaces it.</param>
    public void On(Action wash, Action save, Action? cancel = null)
    {
        wash_go.OnClick(() =>
        {
            // The second tap of two would discard or replace a roll that nobody has seen.
            readFirst.Begin(ReadFirst.UntilAnswered);
            wash();
        });
        save_go.OnClick(save);
        cancel_go.OnClick(() =>
        {
            // The second tap of two would pay for the next wash.
            readFirst.Begin();
            cancel?.Invoke();
        });
        mustDecide = cancel is not null;
    }

    public void ShowPending(bool pending)
    {
        // On a slow line the roll comes together with that tap.
        if (pending) readFirst.Begin();
        save_go.SetActive(pending);
        cancel_go.SetActive(pending && mustDecide);
        wash_go.SetActive(!cancel_go.ActiveSelf);
    }
}
