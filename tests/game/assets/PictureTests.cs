/*
 * Checks how texture widgets get their pictures by path from UITextureManager: when one is shared,
 * replaced, dropped or read again. A test makes widgets with Widget, hands their requests over
 * with Ask and then calls PackagedAssets.Frames, since a picture that is not loaded yet arrives
 * only later. The assets field offers the pictures and keeps in Read what was read, in order, so a
 * test can tell a cached picture from one read again. Disposing it ends each test.
 */
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class PictureTests : IDisposable
{
    private readonly PackagedAssets assets = new PackagedAssets().AddPicture("data/CommonTex/a").AddPicture("data/CommonTex/b");

    public void Dispose() => assets.Dispose();

    [Fact]
    public void Widgets_share_a_picture()
    {
        var (first, second) = (Widget(), Widget());
        Ask(first, "a");
        Ask(second, "a");
        PackagedAssets.Frames();
        Assert.NotNull(first.MainTexture);
        Assert.Same(first.MainTexture, second.MainTexture);
        Assert.Equal(["a"], assets.Read);

        // The second widget still holds the picture, so the loss of the first must not give it
        // back.
        first.Node.DestroyNow();
        var third = Widget();
        Ask(third, "a");
        Assert.Same(second.MainTexture, third.MainTexture); // at once, since it is in use
    }

    [Fact]
    public void Only_the_latest_request_fills_a_widget()
    {
        var widget = Widget();
        var done = new List<string>();
        Ask(widget, "a", request => request.loadDoneAction = (_, _) => done.Add("a"));
        // This request comes before any frame has run, so the one for a is still under way and its
        // loadDoneAction must not be called.
        Ask(widget, "b", request => request.loadDoneAction = (_, _) => done.Add("b"));
        PackagedAssets.Frames();
        Assert.Equal(["b"], done);
        Assert.Equal("data/CommonTex/b", widget.Node.Get<UITextureController>()!.texturePath);
    }

    [Fact]
    public void A_widget_that_was_emptied_stays_empty_when_its_picture_arrives()
    {
        var widget = Widget();
        Ask(widget, "a");
        UITextureManager.Instance.ClearTexture(widget);
        PackagedAssets.Frames();
        Assert.Null(widget.MainTexture);
    }

    [Fact]
    public void The_old_picture_can_stay_until_the_new_one_is_there()
    {
        var widget = Widget();
        Ask(widget, "a");
        PackagedAssets.Frames();
        var old = widget.MainTexture;
        Ask(widget, "b", request => request.clearNow = false);
        Assert.Same(old, widget.MainTexture);
        PackagedAssets.Frames();
        Assert.NotSame(old, widget.MainTexture);
    }

    [Fact]
    public void The_last_paintings_outlive_their_panels_and_older_ones_are_given_back()
    {
        string[] others = [.. Enumerable.Range(1, 8).Select(i => $"other{i}")];
        foreach (var name in others) assets.AddPicture("data/CommonTex/" + name, 1280, 720);

        // One panel is open at a time, so between two rounds no widget uses a picture. The three
        // first rounds read a once, the eight others push it out, and the last round reads it
        // again: ten reads for twelve panels.
        foreach (var name in (string[])["a", "a", "a", .. others, "a"])
        {
            var panel = new Node("panel");
            panel.Add(new CommonTexture { name = name });
            PackagedAssets.Frames();
            panel.DestroyNow();
        }

        Assert.Equal(["a", .. others, "a"], assets.Read);
    }

    private static TexturePicture Widget() => new Node("widget").Add<TexturePicture>();

    private static void Ask(TexturePicture widget, string name, Action<UITextureParam>? more = null)
    {
        var request = new UITextureParam(widget.Node) { texturePath = "data/CommonTex/" + name, texture = widget };
        // Runs before LoadTexture, so that a callback or clearNow is set when the manager takes
        // the request.
        more?.Invoke(request);
        UITextureManager.Instance.LoadTexture(request, true);
    }
}
