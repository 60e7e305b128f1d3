using System.Numerics;

namespace Lantern;

/// <summary>The figure of somebody in a chart, and the way to his details.</summary>
internal static class ChartFigure
{
    private const int Near = 100, Far = 400;

    /// <param name="wingID">None: he is shown without wings.</param>
    public static PlayerSculptParam Dressed(
        Node place, int job, int gender, int clothID, int lWeaponID, int? wingID, int hardenEffectId, int cloakId)
    {
        var figure = new PlayerSculptParam
        {
            job = job, gender = gender, clothID = clothID, lWeaponID = lWeaponID, cloakId = cloakId,
            hardenSuitEffectId = hardenEffectId, systemUId = Functions.Rankings,
            centerSprite = place.Get<Sprite>(), pos = Vector3.UnitZ * Near,
        };
        figure.wingID = wingID ?? figure.wingID;
        return figure;
    }

    public static PlayerSculptParam Other(int modelID, Node place) =>
        new() { systemUId = Functions.Rankings, instanceID = modelID, centerSprite = place.Get<Sprite>(), pos = Vector3.UnitZ * Far };

    public static void LookAt((long Id, string Name) who, int rank, int type = 0) =>
        SystemOpenUtil.OpenPanel(Functions.PlayerDetails, new Ranking3DDetailData.OpenParam
        {
            type = type, roleid = who.Id, playerName = who.Name, rank = rank,
        });
}
