using Lantern.Engine;
using LogicLibrary;

namespace Lantern;

/// <summary>Announces a skill that the player has just learnt, and slips away by itself.</summary>
public sealed partial class ActivateTipsData : CustomBehavior
{
    public ChatMessage? _ChatMessage;

    private ActivateTipsLogic Logic => GetLogic<ActivateTipsLogic>()!;

    public override void Init(object? param) => Logic.QXUIInit(param);

    protected override void OnCreate()
    {
        LoadLogic(nameof(ActivateTipsLogic));
        Logic.Bind(this);
    }

    protected override void OnFirstFrame() => Logic.Start();

    protected override void OnDestroy() => Logic.OnDestroy();
}
