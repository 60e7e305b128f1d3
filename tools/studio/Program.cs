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
using var stage = new Stage(args[0] == "poses" ? PoseSheet.Height * (args.Length - 3) : 720);
take(stage, args.Length > 1 ? args[1] : $"build/{args[0]}.png", args.Skip(2).ToArray());
return 0;
