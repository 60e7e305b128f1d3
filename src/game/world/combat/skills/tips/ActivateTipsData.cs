namespace Lantern;

/// <summary>Announces a skill that the player has just learnt, and slips away by itself.</summary>
public sealed partial class ActivateTipsData : CustomBehavior
{
    public ChatMessage? _ChatMessage;

    public override bool StandsAside => true;

    public override void Init(object? param) => Post("QXUIInit", new Dictionary<string, object?> { ["this"] = this, ["param"] = param });

    protected override void OnCreate()
    {
        typeObj = HotInterface.InitObject("LogicLibrary.ActivateTipsLogic");
        Post("Awake", this);
    }

    protected override void OnFirstFrame() => Post("Start", this);

    protected override void OnDestroy() => Post("OnDestroy", this);

    private static void Post(string what, object param) => MsgDispatch.SendMsg("activateTips_" + what, param, true);
}
