using InterSource;
using Lantern.Engine;

namespace Lantern.Tests;

/// <summary>Effects take their time to load, and the panel goes on meanwhile.</summary>
public sealed class PanelEffectTests : PanelStage
{
    private readonly Action<string, StaticData.SourceLoderType> packages = UIEffectManager.Fetch;
    private readonly List<string> fetched = [];
    private readonly EffectSet effects = new();

    public PanelEffectTests() => UIEffectManager.Fetch = (name, _) => fetched.Add(name);

    /// <summary>Each effect that can be seen, and where.</summary>
    private static string Seen => string.Join(", ", Ui.Root.GetAllBelow<UIEffectController>(inactive: false)
        .Select(effect => $"{effect.effectName} on {effect.Node.Parent!.Name}"));

    public override void Dispose()
    {
        UIEffectManager.Fetch = packages;
        base.Dispose();
    }

    [Fact]
    public void One_load_serves_all_who_wait_and_a_failed_one_may_be_tried_again()
    {
        Ask("first");
        UIEffectManager.Instance.LoadCompleted(null, "glow");
        Ask("second");
        Ask("third");
        Arrive("glow");
        Ask("fourth");
        Assert.Equal(["glow", "glow"], fetched);
        Assert.Equal("glow on second, glow on third, glow on fourth", Seen);

        static void Ask(string place) =>
            UIEffectManager.Instance.LoadUIEffect(new UIEffectParam { effectName = "glow", parentTf = new Node(place, Ui.Root) }, default);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_set_shows_one_copy_where_it_was_wanted_last(bool firstPlaceIsGone)
    {
        var first = new Node("first", Ui.Root);
        effects.Play("glow", first);
        if (firstPlaceIsGone) first.DestroyNow();
        else effects.HideAll();
        effects.Play("glow", new Node("second", Ui.Root));
        Arrive("glow");
        Assert.Equal("glow on second", Seen);
        effects.Hide("glow");
        Assert.Equal("", Seen);
    }

    [Fact]
    public void A_carrier_repeats_its_own_effect_and_not_one_that_came_too_late()
    {
        var carrier = new Node("carrier", Ui.Root).Add<UIEffectNode>();
        carrier.SetEffect("glow", 0, 0, 0, false, null);
        carrier.SetEffect("sparks", 2, 1, 0, false, null);
        Arrive("sparks");
        Arrive("glow");
        foreach (var (seconds, seen) in new[] { (1, "sparks on carrier"), (1.6f, ""), (1, "sparks on carrier") })
        {
            Pass(seconds);
            Assert.Equal(seen, Seen);
        }
    }

    [Fact]
    public void The_time_of_the_effect_before_does_not_end_the_next_one()
    {
        var ended = 0;
        var carrier = new Node("carrier", Ui.Root).Add<UIEffectNode>();
        carrier.SetEffect("glow", 1, 0, 0, false, null);
        Arrive("glow");
        Pass(0.5f);
        carrier.SetEffect("sparks", 1, 0, 0, false, () => ended++);
        Pass(1);
        Assert.Equal(0, ended);
    }

    private static void Arrive(string name) => UIEffectManager.Instance.LoadCompleted(Node.Template(name), name);
}
