using System.Numerics;
using Lantern.Engine;

namespace Lantern;

/// <summary>What there is to see, by name.</summary>
internal static class FigureScenes
{
    public static readonly SortedDictionary<string, Func<FigureStrip, IEnumerable<float>>> All = new()
    {
        ["walk"] = Walk,
        ["combo"] = Combo,
        ["death"] = Death,
    };

    private static Player3DMain Own => FigureStrip.Own;

    /// <summary>Starts, turns and stops.</summary>
    private static IEnumerable<float> Walk(FigureStrip strip)
    {
        strip.Eye = new Vector3(0, 3, -6.5f);
        yield return 0.1f;
        Own.MovePixel(Own.GetTransformX() - 2, Own.GetTransformZ());
        for (var i = 0; i < 5; i++) yield return 0.1f;
        Own.MovePixel(Own.GetTransformX(), Own.GetTransformZ() + 1.6f);
        for (var i = 0; i < 6; i++) yield return 0.1f;
    }

    /// <summary>The button pressed again and again.</summary>
    private static IEnumerable<float> Combo(FigureStrip strip)
    {
        for (var i = 0; i < 18; i++)
        {
            Own.PlayerAttackAndSkill(new UtilUseSkillParam
            {
                skillType = 1, buttontrigger = true, job = Own.mGhostJob, gender = Own.mGender, eff = new Eff { ownerID = Own.mParam }, angle = Own.GetAngleForServer(),
            });
            yield return 0.12f;
        }
    }

    private static IEnumerable<float> Death(FigureStrip strip)
    {
        Own.Die();
        for (var i = 0; i < 6; i++) yield return 0.2f;
        Own.Relive();
        for (var i = 0; i < 6; i++) yield return 0.1f;
    }
}
