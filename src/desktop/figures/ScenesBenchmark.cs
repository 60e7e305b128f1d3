using System.Numerics;
using Lantern.Engine;

namespace Lantern;

/// <summary>
/// Sixteen players against forty monsters on every ground, where its scene is first seen and looking four ways from its middle;
/// then once more with all of the players in their finest.
/// </summary>
internal sealed class ScenesBenchmark : GuestBenchmark
{
    private const string Prefix = "scene_";
    private const int Players = 15;

    /// <summary>Maps whose rows are lent to each ground in turn, since not every ground has a map that one may just enter.</summary>
    private static readonly string[] Lent = ["secret1", "secret2"];

    private static readonly int[] Kinds = [20011, 20013, 20016, 20020];

    private static readonly Vector3 Middle = new(60, 0, 62);

    private static readonly float[] Quarters = [0, 90, 180, 270];

    protected override IEnumerable<Player3D> Invite() => [];

    protected override Measurement Measure()
    {
        var files = Directory.GetFiles(Path.Combine(new ClientSetup().Packaged, "and", "ab"), Prefix + "*.assetbundle");
        var lines = new List<string>();
        Setting3DStatic.hideOtherAttendants = false;
        // The lent maps bring monsters of their own, and on a strange ground some of them stand in a wall.
        var output = Log.Output;
        Log.Output = null;
        foreach (var file in files.Order(StringComparer.Ordinal))
        {
            // Some effects have such a name too.
            if (Package.Open(file).Main is not Node template || template.Find("view") is not { } view) continue;
            var scene = Path.GetFileNameWithoutExtension(file);
            var ground = scene[Prefix.Length..];
            // Client and server each have their own.
            foreach (var row in Lent.SelectMany(map => new[] { JsonDB.Get_mapinfoDB(map)!, Server.Find(map)!.Row }))
            {
                (row._ostraname, row._vdm) = (scene, ground);
            }
            var ahead = Vector3.Normalize(Vector3.Transform(Vector3.UnitZ, view.LocalRotation) with { Y = 0 });
            var hero = view.LocalPosition + ahead * 8;
            Visit(Lent[0], hero.X, hero.Z, () => [.. Enumerable.Range(0, 55).Select(number => Guest(number, hero, ahead))]);
            if (DisplayMap.mMapName != ground) throw new InvalidOperationException($"The client has not come to {ground}.");
            var arriving = Fullest(float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z)));
            Visit(Lent[1], Middle.X, Middle.Z,
                () => [.. Enumerable.Range(0, 55).Select(number => Guest(number, Middle - Vector3.UnitZ * 5, Vector3.UnitZ))]);
            var around = Fullest(Quarters);
            foreach (var (number, player) in Crowd.Take(Players).Index()) Guests.Adorn(player, number);
            Pass(3);
            lines.Add($"\n    {ground,-14} arriving {arriving}   around {around}   adorned {Fullest(Quarters)}");
        }
        Log.Output = output;
        return new("16 players against 40 monsters in each scene", string.Concat(lines), "below 600 draws, 400,000 triangles");
    }

    private string Fullest(params float[] turns)
    {
        var (calls, triangles) = (0, 0L);
        foreach (var turn in turns)
        {
            var view = CameraController.instance!;
            view.QuickMoveCamera(view.angleX3D, turn, view.scaleDistance3D);
            Pass(0.5f);
            var most = Most(Step, WorldDrawing.Draw, frames: 40);
            (calls, triangles) = (Math.Max(calls, most.Calls), Math.Max(triangles, most.Triangles));
        }
        return $"{calls} draws, {triangles:N0}";
    }

    private static Player3D Guest(int number, Vector3 hero, Vector3 ahead)
    {
        var at = hero + ahead * (1 + number / 8 * 2) + new Vector3(ahead.Z, 0, -ahead.X) * (number % 8 - 3.5f) * 1.4f;
        return number < Players ? Guests.Player(number, at.X, at.Z) : Guests.Monster(number, Kinds[number % Kinds.Length], at.X, at.Z);
    }
}
