/*
 * Draws each chosen skill effect, together with a figure that performs it, and joins the pictures
 * into one sheet. Take selects the looks and copies the pixels that Draw returns into a grid at
 * most six wide. Draw sets up figure and effect on the shared stage, plays them to the blow, and
 * removes both again before the next. The stage's window must be Width by Height, since Take
 * reckons with that size when it copies.
 */
using System.Numerics;
using Lantern.Engine;
using Lantern.Forge;

namespace Lantern.Studio;

/// <summary>All skills at the moment of their blow, two rows for each school.</summary>
internal static class SkillSheet
{
    public const int Width = 213;
    public const int Height = 200;

    private const string Prefix = "skillstand";

    /// <summary>
    /// Indexed by the number of the look's school, so the order must follow that enum.
    /// </summary>
    private static readonly string[] Bodies = ["SwordWoman", "BladesWoman", "MageWoman", "GreatMan"];

    /// <param name="numbers">Skills to show; none for all 48.</param>
    public static void Take(Stage stage, string file, string[] numbers)
    {
        var looks = EffectStep.Skills(new SourceTree("."))
            .Where(look => look.Name.StartsWith(Prefix) && (numbers.Length == 0 || numbers.Contains(look.Name[Prefix.Length..]))).ToList();
        var columns = Math.Min(looks.Count, 6);
        // Rounded up: eight looks make six columns and two rows.
        var rows = (looks.Count + columns - 1) / columns;
        var sheet = new byte[columns * Width * rows * Height * 4];
        for (var i = 0; i < looks.Count; i++)
        {
            var pixels = Draw(stage, looks[i]);
            var (row, column) = Math.DivRem(i, columns);
            for (var y = 0; y < Height; y++)
            {
                // Counted in pixels, hence the factor 4 for bytes. Look 7 of eight lies in row 1,
                // column 1, and its top line starts at pixel (200 * 6 + 1) * 213.
                var to = ((row * Height + y) * columns + column) * Width;
                pixels.AsSpan(y * Width * 4, Width * 4).CopyTo(sheet.AsSpan(to * 4));
            }
        }
        File.WriteAllBytes(file, new Image(columns * Width, rows * Height, sheet).ToPng());
        Console.WriteLine(file);
    }

    private static byte[] Draw(Stage stage, EffectLook look)
    {
        var recipe = (FigureRecipe)Cast.All[Bodies[(int)look.School]];
        var template = recipe.Build("body");
        template.Get<Animator>()!.Controller = recipe.Controller("hero");
        var figure = template.Copy();
        PoseSheet.Arm(figure, recipe.Outfit);
        // The last two digits choose the movement: 1 to 4 are attack1 to attack4, and from 5 on it
        // is skill1 and up, so 107 plays skill3.
        var skill = int.Parse(look.Name[Prefix.Length..]) % 100;
        var effect = EffectCast.Build(look).Copy();
        foreach (var part in effect.Children)
        {
            if (part.Name is "goal" or "hit") part.LocalPosition = new Vector3(0, 0, 2.9f);
            if (part.Name == "flight") part.LocalPosition = new Vector3(0, 1.2f, 1);
            if (look.Family == "bolt" && part.Name == "caster") part.LocalPosition = new Vector3(0, 1.15f, 0.5f);
            // Flight and hit wait for the blow; the other parts run from the start.
            if (part.Name is not ("flight" or "hit")) part.SetActive(true);
        }
        Scene.Frame(0.001f);
        figure.Get<Animator>()!.Play(skill <= 4 ? $"attack{skill}" : $"skill{skill - 4}");
        Stage.Wait(look.Blow);
        if (effect.Find("flight") is { } flight)
        {
            flight.SetActive(true);
            effect.Find("hit")!.SetActive(true);
            // Seven steps of 0.27 carry the flight from 1 to 2.89, almost to the hit at 2.9.
            for (var step = 0; step < 7; step++)
            {
                flight.Position += new Vector3(0, 0, 0.27f);
                Scene.Frame(1 / 60f);
            }
        }
        Stage.Wait(0.07f);
        stage.Look(new Vector3(6, 3.6f, 5.6f), new Vector3(0, 1.2f, 1.45f), 38);
        // Light shows best at dusk.
        var dusk = Colour.Parse("16222E");
        stage.Camera.Clear = dusk;
        WorldDrawing.Shared.Set("fogColour", dusk);
        WorldDrawing.Shared.Set("fogGlow", dusk);
        // The camera is about 7.7 from the point it looks at, so the fog starts behind the figure.
        WorldDrawing.Shared.Set("fogRange", new Vector4(9, 19, 1, 0));
        var pixels = stage.Picture();
        // The pixels are read by now, and the next look is drawn on the same stage.
        figure.DestroyNow();
        effect.DestroyNow();
        return pixels;
    }
}
