using System.Numerics;
using Lantern.Engine;

namespace Lantern;

public enum FindCountryType
{
    FindCountryType_None,
}

/// <summary>Where the character is on his way to, also over several maps.</summary>
public partial class RoadData(string map_id = "", string target_id = "", Vector2 target_pos = default, FindCountryType country_type = default)
{
    public string map_id = map_id;
    public string target_id = target_id;
    public Vector2 target_pos = target_pos;
    public FindCountryType country_type = country_type;
}

/// <summary>The strip that says what the character does by himself.</summary>
public partial class AutoActTipView : Component
{
    public void HideAutoTips() => Node.SetActive(false);

    public void ShowFlyShoesTips(int seconds) => Node.SetActive(true);
}

/// <summary>Flies to where the road leads.</summary>
public partial class FlyShoeButton : Component
{
    public static FlyShoeButton? Instance;

    public void ShowFlyButton() => Node.SetActive(true);

    public void HideFlyButton()
    {
        DisplayMap.mFlyToFight = false;
        Node.SetActive(false);
    }

    protected override void OnCreate() => Instance = this;
}

/// <summary>The small map on the main screen.</summary>
public partial class LittleMapData : Component
{
    public void SetLeaveServerBtnState(bool state) { }

    public void NeedHelpButtonCountDown() { }
}
