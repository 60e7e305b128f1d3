namespace Lantern;

/// <summary>A button that fetches a reward; who places it says how.</summary>
public sealed class AwardpanelData : Component
{
    public int m_State;
    public int id;
    public DataCallLogic? GetrewardLogic;

    /// <summary>For scripts.</summary>
    public void GetrewardClick() => GetrewardLogic?.Invoke(id);

    public void PlaySound() => Global.OpenCloseSound();
}
