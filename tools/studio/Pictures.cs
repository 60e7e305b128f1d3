using System.Numerics;
using Lantern.Engine;
using Lantern.Forge;

namespace Lantern.Studio;

public static class Pictures
{
    public static readonly SortedDictionary<string, Action<Stage, string>> All = new()
    {
        ["figures"] = Figures,
    };

    private static void Figures(Stage stage, string file)
    {
        for (int i = 0; i < 8; i++)
        {
            var node = FigurePrefab.Build("figure", Outfits.Jobs[i]).Copy();
            node.Position = new Vector3((3.5f - i) * 0.93f - 0.18f, 0, 0);
        }
        stage.Look(new Vector3(0.1f, 1.2f, 9.4f), new Vector3(0.1f, 1.12f, 0), 27);
        stage.Save(file);
    }
}
