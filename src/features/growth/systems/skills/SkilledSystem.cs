using LogicLibrary;

namespace Lantern;

/// <summary>Who judges the skills of a growth system, who raises them, and how its tiers are called.</summary>
/// <param name="Condition">The text that names the tier a skill asks for.</param>
internal sealed record SkilledSystem(SkilledSystemLogic Logic, string Condition, string Request)
{
    public static SkilledSystem? Of(int system) => system switch
    {
        100 => new(ModelManager.Instance.Get<WingSystemLogic>(), "ID_WING_SKILL_INFO", "wing"),
        300 => new(ModelManager.Instance.Get<FaZhenSystemLogic>(), "ID_FAZHEN_SKILL_INFO", "matrix"),
        401 => new(ModelManager.Instance.Get<TraceSystemLogic>(), "ID_TRACE_SKILL_INFO", "step"),
        410 => new(ModelManager.Instance.Get<FaZhenSystemLogic>(), "ID_HunHuan_SKILL_INFO", "HunHuan"),
        _ => null,
    };
}
