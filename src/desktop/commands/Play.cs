using Lantern.Engine;
using Lantern.Engine.Raylib;

namespace Lantern;

/// <summary>The game in its window, with a practice server of its own unless another one is named.</summary>
internal sealed class Play : ICommand
{
    private const double SecondsBetweenPictures = 5, SecondsToMeanIt = 10;

    public string Name => "play";

    public string Help =>
        "[--server http://HOST:PORT] [--account NAME] [--home FOLDER] [--exts TEXT] [--picture FILE] [--log FILE]"
        + "  the game; --until STAGE [--school 102] [--shot FILE] lets it play by itself";

    public int Run(CommandLine line)
    {
        // Against a server that is named it plays as a person would: in real time, over the network.
        if (line.Has("until") && !line.Has("server")) return new PlayAlone().Run(line);
        var setup = new ClientSetup { Account = line["account"] ?? "player1" };
        if (!line.Has("until")) setup = setup with { Microphone = new SystemMicrophone() };
        if (line["exts"] is { } extras) setup = setup with { Extras = extras };
        if (line.File("home") is { } home) setup = setup with { Persistent = Path.GetFullPath(home) };
        CannotStartException.UnlessWritable(setup.Persistent!, "name another folder with --home FOLDER");
        if (line.File("log") is { } log) Log.Output = new StreamWriter(log) { AutoFlush = true };
        var ended = false;
        using var signals = new EndSignals(() => ended = true);
        using var server = line.Has("server") ? null : ServerProcess.Start();
        setup = setup with { Server = server?.Web ?? WebAddress(line["server"]!) };
        using var window = new GameWindow(new WindowOptions("Lantern"));
        using var speaker = Speaker.Open();
        Audio.Device = speaker;
        setup.Begin();
        var (nextPicture, sparing) = (SecondsBetweenPictures, Fineness.Sparing);
        if (line.File("picture") is { } place)
        {
            Console.WriteLine($"What the game shows, every {SecondsBetweenPictures} s: {Path.GetFullPath(place)}");
        }
        string? failure = null;
        var asked = double.NegativeInfinity;
        if (line.Has("until"))
        {
            // Nothing of a trial is worth saving, and its stages would not stop.
            signals.Dispose();
            failure = PlayAlone.Play(Frame, Stages.To(line, "until", "login"), Console.WriteLine);
        }
        else while (!ended && !((window.WantsToClose && Closes() || Application.QuitRequested) && Application.MayQuit())) Frame();
        if (line.File("shot") is { } shot) Screen.Save(window, shot);
        setup.End();
        var kept = server?.End() ?? true;
        if (failure is not null) Console.WriteLine(failure);
        return kept && failure is null ? 0 : 1;

        // Who plays is asked first; who closes the window again means it.
        bool Closes()
        {
            if (Clock.RealNow - asked < SecondsToMeanIt || !DisplayMap.mTarget) return true;
            asked = Clock.RealNow;
            ChannelAgent.Answer.onExit();
            return false;
        }

        void Frame()
        {
            var pictured = Clock.RealNow >= nextPicture ? line.File("picture") : null;
            Fineness.Sparing = sparing && pictured is null;
            window.Show(seconds =>
            {
                Application.ReportFocus(window.Focused);
                if (window.Input.WentDown(Key.F11, false)) window.FullScreen = !window.FullScreen;
                else if (window.Input.WentDown(Key.Escape, false)) window.FullScreen = false;
                Application.ReportPause(window.Minimized);
                Scene.Frame(seconds);
                Screen.Draw(window.Device);
            });
            Preferences.Save();
            if (pictured is null) return;
            window.SavePicture(pictured);
            nextPicture = Clock.RealNow + SecondsBetweenPictures;
        }
    }

    private static string WebAddress(string text)
    {
        var scheme = Uri.TryCreate(text, UriKind.Absolute, out var address) ? address.Scheme : "";
        if (scheme is "http" or "https") return text.TrimEnd('/');
        throw new UsageException($"--server takes the server's web address, the one that begins with http://, not '{text}'.");
    }
}
