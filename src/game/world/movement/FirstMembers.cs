using Lantern.Engine;

namespace Lantern;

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
