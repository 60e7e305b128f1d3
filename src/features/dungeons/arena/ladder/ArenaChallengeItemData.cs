using Arena;
using LogicLibrary;

namespace Lantern;

/// <summary>Somebody on the ladder, as a figure on a pedestal.</summary>
public sealed partial class ArenaChallengeItemData : QXBaseData
{
    /// <summary>Its place among the cards that are shown.</summary>
    public int ModeIndex;

    public new Label Name = null!;

    public void UpdateInfo(sArenaPlayerInfo param) => MsgDispatch.SendMsg(
        "ArenaChallengeItem_Update", new Dictionary<string, object?> { ["this"] = this, ["param"] = param }, true);

    /// <summary>As if the button were tapped.</summary>
    public void Challenge() => GetLogic<ArenaChallengeItemLogic>()?.ChallengeButtonHandle();

    protected override void OnCreate()
    {
        LoadLogic(nameof(ArenaChallengeItemLogic));
        Tell("ArenaChallengeItem_Awake");
    }

    protected override void OnEnable() => Tell("ArenaChallengeItem_OnEnable");

    protected override void OnFirstFrame() => Tell("ArenaChallengeItem_Start");

    protected override void OnDisable() => Tell("ArenaChallengeItem_OnDisable");

    protected override void OnDestroy() => Tell("ArenaChallengeItem_OnDestroy");

    private void Tell(string what) => MsgDispatch.SendMsg(what, this, true);
}
