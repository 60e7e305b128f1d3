using System.Globalization;
using System.Numerics;
using Lantern.Engine;
using Lantern.Engine.Raylib;

namespace Lantern;

/// <summary>The game played by written steps, one a line. Time stands still between them.</summary>
internal sealed class HandCommand : ICommand
{
    private const string Steps = """
        tap WHAT | tap X Y     a node's name, the end of its path or words on it; or pixels from the upper left
        hold SECONDS WHAT      the same, held
        drag X Y X Y [STAY]    with seconds to stay at the end
        wheel X Y NOTCHES
        key KEY [SECONDS]      w, 1, Escape, F1
        type TEXT
        say TEXT               into the chat; the practice server obeys /level 20, /give 1217 5, /go mistfall 50 40; /help lists all
        lua CODE               as a patch would run it; patch() needs the woven build: Configuration=Release ./run hand
        wait SECONDS
        restart                the practice server ends and begins anew with what it wrote down
        follow SECONDS FOLDER  plays on as a newcomer who does as he is told, with a picture of all that comes up
        notices [NAME]         raises all that comes over the main screen for a moment, or one of them
        lights                 which icons and buttons of the main screen have a red point, and what lights it
        buttons                lists what can be pressed
        shot FILE
        """;

    public string Name => "hand";

    public string Help =>
        "[FILE] [--after STAGE] [--school 102] [--size 1024x768]"
        + "  plays the steps of a file or of the input, such as 'tap Shop', 'key w 2', 'shot a.png'";

    public string Details => Steps;

    public int Run(CommandLine line)
    {
        var file = line.Next();
        if (file is not null && !File.Exists(file)) throw new UsageException($"There is no file '{file}'.");
        using var steps = file is null ? Console.In : File.OpenText(file);
        var size = line["size"] ?? "1280x720";
        var sides = size.Split('x').Select(side => int.TryParse(side, out var pixels) ? pixels : 0).ToArray();
        if (sides is not [> 0 and var width, > 0 and var height]) throw new UsageException($"'{size}' is no size like 1024x768.");
        using var window = new GameWindow(new WindowOptions("Lantern", width, height, Hidden: true));
        window.Show(static _ => { });
        // Else panels and names stand as on another screen until the first picture.
        Camera.Screen = Ui.Pixels = new Vector2(window.Device.Width, window.Device.Height);
        using var world = new AloneWorld();
        if (PlayAlone.Quietly(world, Stages.To(line, "after", "world")) is { } failure) throw new UsageException(failure);
        var hands = new Hands(world);
        var failed = false;
        while (steps.ReadLine() is { } step)
        {
            try
            {
                Take(step.Trim(), world, hands, window);
            }
            catch (Exception error) when (error is UsageException or FormatException)
            {
                Console.Error.WriteLine($"{step}: {error.Message}");
                failed = true;
            }
        }
        return failed ? 1 : 0;
    }

    private static void Take(string step, AloneWorld world, Hands hands, GameWindow window)
    {
        var words = step.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        switch (words)
        {
            case [] or [['#', ..], ..]: break;
            case ["tap", _, ..]: hands.Tap(Target(1)); break;
            case ["hold", _, _, ..]: hands.Tap(Target(2), Number(1)); break;
            case ["drag", _, _, _, _, ..]: hands.Drag(Place(1), Place(3), Number(5)); break;
            case ["wheel", _, _, _]: hands.Turn(Place(1), Number(3)); break;
            case ["key", var key, ..]: hands.Press(KeyOf(key), Number(2)); break;
            case ["type", _, ..]: hands.Type(Rest(1)); break;
            case ["say", _, ..] when Global.mInterClient is { Destroyed: false } session: session.NormalChat(Rest(1), 0); break;
            case ["lua", _, ..]: if (!NewLuaManager.Instance.PatchScript(Rest(1), "hand")) throw new UsageException("It failed."); break;
            case ["wait", _]: hands.Wait(Number(1)); break;
            case ["restart"]: world.Restart(); break;
            case ["follow", _, var folder]:
                Directory.CreateDirectory(folder);
                new Novice(hands, name => Screen.Save(window, Path.Combine(folder, name + ".png"))).Play(Number(1));
                break;
            case ["notices"]: foreach (var notice in PassingNotices.All) notice.Raise(); break;
            case ["notices", ..]: foreach (var notice in PassingNotices.All.Where(one => words.Contains(one.Name))) notice.Raise(); break;
            case ["lights"]: foreach (var icon in JsonDB.main_btn_configDBDict.Values) ListLight(icon); break;
            case ["buttons"]: Hands.Buttons().ForEach(List); break;
            case ["shot", _, ..]: Screen.Save(window, Rest(1)); break;
            default: throw new UsageException("The steps are:\n" + Steps);
        }

        static Key KeyOf(string name) => name is [var letter] ? (Key)letter
            : Enum.TryParse<Key>(name, out var key) ? key : throw new UsageException($"No key is called {name}.");
        string Rest(int first) => string.Join(' ', words[first..]);
        float Number(int at) => at < words.Length ? float.Parse(words[at], CultureInfo.InvariantCulture) : 0;
        Vector2 Place(int at) => new(Number(at), Number(at + 1));
        bool IsPlace(int at) => words.Length == at + 2 && words[at..].All(word => word.All(char.IsAsciiDigit));
        Vector2 Target(int at) => IsPlace(at) ? Place(at) : hands.PlaceOf(Rest(at));
    }

    private static void ListLight(main_btn_configDB icon)
    {
        if (!SystemOpenUtil.CheckUIDOpen(icon._system_id.ToString()) || !RedPointTipsData.HasRedPoint(icon._system_id)) return;
        var parts = RedPointTipsData.Behind(icon._system_id).Where(RedPointTipsData.CheckRedPoint)
            .Select(part => $"{part} {JsonDB.Get_system_openDB(part)?._t_system_name}".Trim());
        Console.WriteLine($"{icon._system_name}: {string.Join(", ", parts)}");
    }

    private static void List(Hands.Reachable button)
    {
        var path = $"{button.Node.Parent!.Name}/{button.Node.Name}";
        Console.WriteLine($"{button.Place.X,4:0} {button.Place.Y,3:0}  {path}  {button.Words.ReplaceLineEndings(" ")}");
    }
}
