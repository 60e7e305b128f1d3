namespace Lantern;

/// <summary>The help that panels open for what the player is looking at. One for the whole run.</summary>
public sealed partial class PubHelpData : QXBaseData
{
    public void Close_Click() => MsgDispatch.SendMsg("PubHelp_Close_Click", null, true);

    protected override void OnCreate()
    {
        LoadLogic("PubHelpLogic");
        MsgDispatch.SendMsg("PubHelp_Awake", this, true);
    }

    protected override void OnDestroy() => MsgDispatch.SendMsg("PubHelp_OnDestroy", this, true);
}
