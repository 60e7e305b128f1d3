using Lantern.Engine;

namespace Lantern.Tests;

public sealed class SettingsFileTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("lantern").FullName;

    private string Settings => Path.Combine(folder, "settings.json");

    public void Dispose()
    {
        Preferences.Store = new MemoryPreferences();
        Directory.Delete(folder, recursive: true);
        Scene.Clear();
    }

    [Fact]
    public void What_could_not_be_saved_is_saved_later_and_at_the_end_at_once()
    {
        var settings = new FilePreferences(Settings);
        void Change(string value, bool thereIsRoom)
        {
            // Where the new file has to go.
            if (thereIsRoom) Directory.Delete(Settings + ".new");
            else Directory.CreateDirectory(Settings + ".new");
            settings.Write("name", value);
            settings.Flush(last: false);
        }
        string? Saved() => new FilePreferences(Settings).Read("name");

        Change("Lin", thereIsRoom: false);
        Change("Mo", thereIsRoom: true);
        Assert.Null(Saved());
        Scene.Frame(10);
        settings.Flush(last: false);
        Assert.Equal("Mo", Saved());

        Change("Su", thereIsRoom: false);
        Change("Mei", thereIsRoom: true);
        Assert.Equal("Mo", Saved());
        Preferences.Store = settings;
        Application.ReportEnd();
        Assert.Equal("Mei", Saved());
    }

    [Fact]
    public void Damaged_settings_are_kept_beside_the_new_ones()
    {
        foreach (var text in new[] { "{ \"name\"", "[]" })
        {
            File.WriteAllText(Settings, text);
            var settings = new FilePreferences(Settings);
            settings.Write("name", "Lin");
            settings.Flush(last: false);
            Assert.Equal("Lin", new FilePreferences(Settings).Read("name"));
        }
        Assert.Equal(["{ \"name\"", "[]"], new[] { ".damaged", ".damaged2" }.Select(end => File.ReadAllText(Settings + end)));
    }
}
