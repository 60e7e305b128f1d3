using System.Numerics;
using Lantern.Engine;
using Lantern.Forge;

namespace Lantern.Studio;

public delegate void TakePicture(Stage stage, string file, string[] names);

public static class Pictures
{
    public static readonly SortedDictionary<string, TakePicture> All = new()
    {
        ["figures"] = Figures,
        ["poses"] = (stage, file, names) => PoseSheet.Take(stage, file, Outfits.Jobs[int.Parse(names[0])], names[1..]),
    };

    private static void Figures(Stage stage, string file, string[] names)
    {
        for (int i = 0; i < 8; i++)
        {
            var outfit = Outfits.Jobs[i];
            var node = FigurePrefab.Build("figure", outfit);
            var clips = FigureMotions.Bake(new BodyFrame(outfit.Body), FigureMotions.OfPerson(outfit.Weapon));
            node.Get<Animator>()!.Controller =
                new AnimatorController("person", OtherGraphs.PersonParameters, OtherGraphs.Person, [], clips);
            node = node.Copy();
            node.Position = new Vector3((3.5f - i) * 0.93f - 0.18f, 0, 0);
            Weapons.Give(node, outfit);
        }
        Stage.Wait(0.5f);
        stage.Look(new Vector3(0.1f, 1.2f, 9.4f), new Vector3(0.1f, 1.12f, 0), 27);
        stage.Save(file);
    }
}
