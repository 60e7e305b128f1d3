namespace Lantern;

/// <summary>Somebody of a team at the end of the peak fight.</summary>
public sealed partial class FeiShenRankItemView : Component
{
    public void SetData(int _rankNum, string _roleName, string _rankFactor)
    {
        (rankNum_lbl.Text, rankFactor_lbl.Text) = (_rankNum.ToString(), _rankFactor);
        roleName_lbl.Text = StringHelper.GetShortName(_roleName) ?? "";
    }

    public void PlaySound() => Global.OpenCloseSound();

    // For scripts.

    public void AddUIListeners() { }

    public void AddListeners() { }

    public void RemoveListeners() { }

    protected override void OnCreate()
    {
        AddUIListeners();
        AddListeners();
    }

    protected override void OnDestroy() => RemoveListeners();
}
