/*
 * Checks the order in which materials are drawn, the silhouette of the own figure and the second
 * drawing of a model after the camera's effects. Tests work on copies of Toon.Figure, because it
 * is shared.
 */
using Lantern.Engine;

namespace Lantern.Tests.World;

public sealed class MaterialTests : IDisposable
{
    public void Dispose() => Scene.Clear();

    /// <summary>
    /// The bands begin at 1000, 2000, 2450, 3000 and 4000. The order is added to the beginning of
    /// the band and not to the present queue, so 2449 becomes 2009 and then 2005, not 2014.
    /// </summary>
    [Theory]
    [InlineData(1999, 1005)]
    [InlineData(2449, 2005)]
    [InlineData(2450, 2455)]
    [InlineData(3100, 3005)]
    [InlineData(4200, 4005)]
    public void An_order_counts_from_the_beginning_of_its_band_however_often_it_is_given(int queue, int ordered)
    {
        var material = Toon.Figure.Copy();
        material.Queue = queue;
        MaterialChanger.OverrideQueue(material, 9);
        MaterialChanger.OverrideQueue(material, 5);
        Assert.Equal(ordered, material.Queue);
    }

    [Fact]
    public void Only_the_own_figure_shows_through_walls_and_only_once()
    {
        var own = Toon.Figure.Copy();
        // Done twice, because a second call must not add a second silhouette.
        for (var i = 0; i < 2; i++) UtilGameShaderManager.SetMainOcclusion(own, ismain: true, referQueue: true);
        Assert.Single(own.Passes, Toon.Silhouette);
        // The copy needs a list of passes of its own, or the silhouette would appear on everybody.
        Assert.DoesNotContain(Toon.Silhouette, Toon.Figure.Passes);
        Assert.Equal(Toon.MainQueue, own.Queue);

        UtilGameShaderManager.SetMainOcclusion(own, ismain: false, referQueue: true);
        Assert.Equal(Toon.Figure.Passes, own.Passes);
        Assert.Equal(Toon.FigureQueue, own.Queue);
    }

    [Fact]
    public void A_model_is_drawn_again_by_one_camera_only_and_no_longer_than_it_lives()
    {
        var (first, second) = (new Node("first").Add<Camera>(), new Node("second").Add<Camera>());
        var again = new Node("model").Add<RenderAfterPostEffect>();
        again.StartRender(first);
        // A later camera takes the model over, so it has to leave the first one's list.
        again.StartRender(second);
        Assert.Equal((0, 1), (first.Afterwards.Count, second.Afterwards.Count));

        again.Node.Destroy();
        // Destroy does not work at once, so a frame has to pass before the list is looked at.
        Scene.Frame(0.1f);
        Assert.Empty(second.Afterwards);
    }
}
