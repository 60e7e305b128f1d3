/*
 * Builds a package from each scene table and checks those tables for mistakes. Plan makes one job
 * for each file, in which Build sorts the rows: actor rows become Actors, the others Cues, and
 * both lists go to components on the root node. MapOf picks the map whose ground the heights are
 * counted from. Run only reports, but Build relies on what it demands: a scene needs an actor that
 * is a known map.
 */
using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>
/// Scenes of the story, a package for each <c>NAME.scene.csv</c> of a feature. Heights count from the ground of the scene's map.
/// </summary>
internal sealed class StoryStep : IForgeStep, ICheck
{
    private const string Ending = ".scene.csv";
    private const string Place = "scene_";

    private static readonly string[] Kinds = ["actor", "look", "go", "pose", "say", "tell", "boss", "darken", "lighten", "sound"];

    public IEnumerable<string> Code => ["tools/forge/stories", "tools/forge/places", "src/engine/prefabs"];

    public IEnumerable<Job> Plan(SourceTree sources) =>
        from file in Files(sources)
        let name = NameOf(file)
        select Job.Package($"ab/{name}.assetbundle", [file], package => new PrefabWriter(package).Write(Build(name, sources.Rows(file))));

    public IEnumerable<string> Run(SourceTree sources)
    {
        foreach (var file in Files(sources))
        {
            var rows = sources.Rows(file).Rows;
            // Gathered before the rows are checked, so an actor may stand below the rows that move
            // it.
            var actors = rows.Where(row => row["kind"] == "actor").Select(row => row["who"]).ToHashSet();
            if (MapOf(rows) is null) yield return $"{file}: no actor is a {Place}… of a map";
            foreach (var row in rows)
            {
                var (kind, who) = (row["kind"], row["who"]);
                if (!Kinds.Contains(kind)) yield return $"{row.Place}: a scene knows no '{kind}'";
                if (kind is "go" or "pose" && !actors.Contains(who)) yield return $"{row.Place}: nobody acts as '{who}'";
            }
        }
    }

    private static IEnumerable<string> Files(SourceTree sources) => sources.Files("src/features", "*" + Ending);

    /// <summary>
    /// The folder is dropped: src/features/a/ferry.scene.csv becomes ab/ferry.assetbundle, so two
    /// features must not share a file name.
    /// </summary>
    private static string NameOf(string file) => Path.GetFileName(file).Replace(Ending, "");

    /// <summary>
    /// Goes through the actors in file order, cuts off scene_ and takes the first rest that names a
    /// known map. Null when none does.
    /// </summary>
    private static string? MapOf(IEnumerable<CsvRow> rows) => rows.Where(row => row["kind"] == "actor" && IsPlace(row))
        .Select(row => row["value"][Place.Length..]).FirstOrDefault(MapPlans.All.ContainsKey);

    private static bool IsPlace(CsvRow actor) => actor["value"].StartsWith(Place, StringComparison.Ordinal);

    private static Node Build(string name, CsvFile file)
    {
        var ground = MapPlans.All[MapOf(file.Rows)!]().Lay([]);
        var root = Node.Template(name);
        root.Add<TimelinePlayer>();
        List<Actor> actors = [];
        List<Cue> cues = [];
        foreach (var row in file.Rows)
        {
            if (row["kind"] == "actor")
            {
                actors.Add(ActorOf(row, ground));
                continue;
            }
            // Several look rows can share a camera: only the first row with a name makes it.
            if (row["kind"] == "look" && !root.Find(row["who"])) AddCamera(root, row["who"]);
            cues.Add(CueOf(row, ground));
        }
        root.Add(new NamedComponent { Class = "StoryActors", Values = { ["actors"] = actors } });
        root.Add(new NamedComponent { Class = "StoryScript", Values = { ["cues"] = cues } });
        return root;
    }

    /// <summary>
    /// In an actor row, from is the place and to the rotation. An actor that is a map stays at the
    /// origin, whatever from says.
    /// </summary>
    private static Actor ActorOf(CsvRow row, MapPlan ground) => new()
    {
        trackName = row["who"],
        actorName = row["value"],
        actorPos = IsPlace(row) ? default : ground.Above(Point(row["from"])),
        actorRot = Point(row["to"]),
    };

    private static Cue CueOf(CsvRow row, MapPlan ground)
    {
        var cue = new Cue
        {
            who = row["who"],
            kind = row["kind"],
            start = row.Number("start"),
            length = row.Number("length"),
            value = row["value"],
        };
        // With an empty from, both ends stay zero and to is not read.
        if (row["from"].Length > 0) (cue.from, cue.to) = (ground.Above(Point(row["from"])), ground.Above(Point(row["to"])));
        if (cue.kind == "look") (cue.fromAim, cue.toAim) = (ground.Above(Point(row["from_aim"])), ground.Above(Point(row["to_aim"])));
        return cue;
    }

    /// <summary>
    /// The camera starts switched off. Its node bears the name from the look row, by which Build
    /// finds it again.
    /// </summary>
    private static void AddCamera(Node root, string name)
    {
        var eye = Node.Template(name);
        eye.SetParent(root);
        var camera = eye.Add<Camera>();
        (camera.FieldOfView, camera.ArrangedFor) = (40, Ui.DesignWidth / Ui.DesignHeight);
        eye.SetActive(false);
    }

    /// <summary>
    /// Needs exactly three numbers: "1 0 -2" gives (1, 0, -2), while an empty cell or "1 0" gives
    /// zero. Three parts that are not numbers throw.
    /// </summary>
    private static Vector3 Point(string text) =>
        text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var x, var y, var z]
            ? new Vector3(float.Parse(x), float.Parse(y), float.Parse(z)) : default;

    /// <summary>The fields of the client's <c>ActorData</c>.</summary>
    [Serializable]
    private sealed class Actor
    {
        public string trackName = "";
        public string actorName = "";
        public Vector3 actorPos;
        public Vector3 actorRot;
    }

    /// <summary>The fields of the client's <c>StoryCue</c>.</summary>
    [Serializable]
    private sealed class Cue
    {
        public string who = "";
        public string kind = "";
        public float start;
        public float length;
        public string value = "";
        public Vector3 from;
        public Vector3 to;
        /// <summary>
        /// Both aims are filled for look cues and stay zero for the rest.
        /// </summary>
        public Vector3 fromAim;
        public Vector3 toAim;
    }
}
