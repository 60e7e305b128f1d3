using Lantern.Engine;
using LogicLibrary;

namespace Lantern;

/// <summary>One row of the list of quests; what it says and does is up to <see cref="MiniTaskItemLogic"/>.</summary>
public sealed partial class MiniTaskItemData : QXBaseData
{
    /// <summary>Plays on the mark of the row that is followed; empty for none.</summary>
    public string selectEffectName = "";

    public void ResetTask(bool active) => CallMethodOneParam("LogicOnReset", active);

    public void OnItemClick() => CallMethodNoParam("LogicOnItemClick");

    public void FlyShoesClick() => CallMethodNoParam("LogicFlyShoesClick");

    public void OneKeyClick() => CallMethodNoParam("LogicOneKeyClick");

    public void OnHelpCLick() => CallMethodNoParam("LogicOnHelpClick");

    public void OnItemClickEndGuide()
    {
        if (ModelManager.Instance.Get<GuideManagerLogic>() is { isGuiding: true } guide) guide.EndGuide(1, 0, false);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        LoadLogic(nameof(MiniTaskItemLogic));
        CallMethodOneParam("Awake", this);
    }

    protected override void OnFirstFrame()
    {
        if (selectEffectName.Length > 0) Global.LoadEffect(selectEffectName, effect_spr);
    }

    /// <summary>By a finger, and not by a guide or another feature.</summary>
    private void Tapped()
    {
        PlaySound();
        OnItemClickEndGuide();
        OnItemClick();
    }
}
