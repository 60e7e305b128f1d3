using Lantern.Studio;

// studio NAME [FILE [...]]    takes the picture of that name; without one it says which there are
var pictures = Pictures.All;
if (args.Length == 0 || !pictures.TryGetValue(args[0], out var take))
{
    Console.Error.WriteLine("studio NAME [FILE], with one of: " + string.Join(' ', pictures.Keys));
    return 2;
}
// Classes of the game are not here, and nobody needs to hear it.
Lantern.Engine.Log.Output = null;
Lantern.Engine.Log.Written += (text, kind, _) =>
{
    if (kind == Lantern.Engine.LogKind.Error) Console.Error.WriteLine(text);
};
using var stage = args[0] switch
{
    "poses" => new Stage(height: PoseSheet.Height * (args.Length - 3)),
    "skills" => new Stage(SkillSheet.Width, SkillSheet.Height, ground: 0x44604E),
    "gallery" => new Stage(Gallery.Width, Gallery.Height, ground: 0x66786A),
    "places" => new Stage(960, 540),
    "effects" => new Stage(ground: 0x86A85E),
    _ => new Stage(),
};
take(stage, args.Length > 1 ? args[1] : $"build/{args[0]}.png", args.Skip(2).ToArray());
return 0;
