/*
 * Runs the parts that effects are made of on a single node and reads back places, materials or
 * visible children. Time moves only when a test calls Scene.Frame, mostly through Frames in
 * quarters of a second, so the expected values can be worked out by hand. Several tests switch the
 * node off before they add a part, set its fields and then switch it on, so that the part begins
 * with its fields filled in. Dispose clears the static scene.
 */
using System.Numerics;
using Lantern.Engine;
using static Lantern.EffectFunction;

namespace Lantern.Tests.World;

public sealed class EffectPartTests : IDisposable
{
    private readonly Node effect = new("effect");

    public void Dispose() => Scene.Clear();

    /// <summary>Where something is after so many quarters of a pass along four metres.</summary>
    [Theory]
    [InlineData(EffectFunctionPlayMode.Once, false, 2, 2)]
    [InlineData(EffectFunctionPlayMode.Once, false, 9, 4)]
    [InlineData(EffectFunctionPlayMode.Once, true, 1, 3)]
    [InlineData(EffectFunctionPlayMode.Loop, false, 5, 1)]
    [InlineData(EffectFunctionPlayMode.PingPong, false, 5, 3)]
    [InlineData(EffectFunctionPlayMode.PingPong, false, 9, 1)]
    public void Movers_go_once_again_or_to_and_fro(EffectFunctionPlayMode mode, bool backwards, int quarters, float place)
    {
        // A pass takes one second unless told otherwise, so a quarter is one metre of the four.
        // Nine quarters stop at 4 when played once. In a loop, five leave 1. To and fro, five are
        // one metre back, which is 3, and nine are on the way out again at 1.
        var mover = effect.Add<EffectFunctionPosition>();
        (mover.mPlayMode, mover.mReverse, mover.toPosition) = (mode, backwards, new Vector3(4, 0, 0));
        Frames(quarters);
        Assert.Equal(place, effect.LocalPosition.X, 0.001f);
    }

    [Fact]
    public void What_moved_once_moves_again_when_it_is_switched_on_again()
    {
        // The node stands at 7, which is not on the way from 0 to 4. Switching off must bring this
        // place back, and switching on must start the pass at 0 again, so two quarters later it is
        // at 2.
        effect.LocalPosition = new Vector3(7, 0, 0);
        effect.Add<EffectFunctionPosition>().toPosition = new Vector3(4, 0, 0);
        Frames(6);
        effect.SetActive(false);
        Assert.Equal(7, effect.LocalPosition.X);
        effect.SetActive(true);
        Frames(2);
        Assert.Equal(2, effect.LocalPosition.X, 0.001f);
    }

    [Fact]
    public void Delayed_parts_wait_anew_whenever_they_are_switched_on()
    {
        // The part switches its own node off while it waits, so the wait has to go on although the
        // node is not active.
        effect.Add<Delay>();
        Assert.False(effect.Active);
        Frames(3);
        // Three quarters of the first wait are gone, but this begins a new one of a full second.
        // Three more quarters are not enough, and the fourth is.
        effect.SetActive(true);
        Frames(3);
        Assert.False(effect.Active);
        Frames(1);
        Assert.True(effect.Active);
        effect.SetActive(false);
        effect.SetActive(true);
        Assert.False(effect.Active);
    }

    [Fact]
    public void A_part_that_waits_does_not_come_when_the_effect_has_gone()
    {
        var part = new Node("part", effect);
        effect.Add<DelayPlayEffect>().obj = part;
        effect.SetActive(false);
        effect.SetActive(true);
        Frames(1);
        // The wait is still running here. If it were not called off, it would switch the part on
        // during the two seconds that follow.
        effect.SetActive(false);
        Frames(8);
        // ActiveSelf is asked because Active would be false anyway under a parent that is off.
        Assert.False(part.ActiveSelf);
    }

    /// <summary>
    /// The sheet has 4 columns and 2 rows, and the height counts from the bottom, so the top row
    /// lies at 0.5. Numbers past the last cell begin again: 9 is 9 - 8 = 1, the second cell of the
    /// top row.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0.5f)]
    [InlineData(3, 0.75f, 0.5f)]
    [InlineData(4, 0, 0)]
    [InlineData(9, 0.25f, 0.5f)]
    public void Pictures_of_a_sheet_are_counted_from_the_top_left(int cell, float right, float up) =>
        Assert.Equal(new SheetWindow(new Vector2(right, up), new Vector2(0.25f, 0.5f)), SheetWindow.Of(4, 2, cell));

    /// <summary>
    /// A cell is 0.25 wide and a frame moves by 0.1. The third step reaches 0.3, which is 0.05 too
    /// far, and that rest is counted from the margin on the other side: -0.1 + 0.05 = -0.05. A
    /// margin of 1 is cut to one cell, which gives -0.25 + 0.05 = -0.2.
    /// </summary>
    [Theory]
    [InlineData(1, new[] { 0.1f, 0.2f, -0.2f, -0.1f, 0 })]
    [InlineData(0.1f, new[] { 0.1f, 0.2f, -0.05f, 0.05f, 0.15f })]
    public void A_picture_that_drifts_out_of_its_cell_comes_in_again_on_the_other_side(float margin, float[] places)
    {
        var card = effect.Add<Card>();
        card.SharedMaterial = EffectMaterials.Paint;
        var drift = effect.Add<UVTranslater>();
        (drift._tileX, drift._tileY, drift._uvOffsetSpeed, drift._margin) = (4, 1, new Vector2(0.4f, 0), new Vector2(margin));
        var seen = new List<float>();
        for (var i = 0; i < 5; i++)
        {
            Frames(1);
            // The third number of _MainTex_ST is the sideways offset; the first two are the scale.
            seen.Add(MathF.Round(card.Material!.Values.Vector("_MainTex_ST")!.Value.Z, 3));
        }
        Assert.Equal(places, seen);
    }

    [Fact]
    public void A_vortex_turns_what_flies_around_its_axis()
    {
        var system = effect.Add<ParticleSystem>();
        (system.StartLifetime, system.Duration) = (10, 10);
        effect.Add<Vortex>().direction = Vector3.UnitY;
        system.SetParticles([new() { Position = new(2, 0, 0), Velocity = new(5, 1, 0), RemainingLifetime = 9, StartLifetime = 10 }, new() { Velocity = Vector3.One, RemainingLifetime = 9, StartLifetime = 10 }], 2);
        // A frame of no length lets the part work without moving the particles, so the positions
        // used are those set above.
        Scene.Frame(0);
        var after = new Particle[2];
        system.GetParticles(after);
        // The speed along the axis, 1, is kept, the 5 away from it is dropped, and the turn is the
        // position crossed with the axis: (2, 0, 0) x (0, 1, 0) = (0, 0, 2). A particle on the
        // axis has nothing to turn around and keeps its speed.
        Assert.Equal([new(0, 1, 2), Vector3.One], after.Select(particle => particle.Velocity));
    }

    [Fact]
    public void A_path_is_followed_around_its_corners_looking_ahead()
    {
        var path = new Node("path").Add<WaypointCircuit>();
        foreach (var corner in new[] { Vector3.Zero, new(0, 0, 2), new(2, 0, 2) }) new Node("corner", path.Node).LocalPosition = corner;
        effect.Add<EffectFunctionPath>().circuit = path;
        Frames(3);
        // The path is 2 + 2 = 4 metres long and is not closed, so three quarters of a second lead
        // 3 metres along it: to the corner and one metre on, already facing along the second side.
        Assert.Equal(new Vector3(1, 0, 2), effect.Position);
        Assert.Equal(1, effect.Forward.X, 0.001f);
    }

    [Fact]
    public void More_rocks_than_there_are_sizes_all_rise_and_sink_again()
    {
        for (var i = 0; i < 32; i++) _ = new Node("rock", effect);
        effect.Add<CreateRocks>();
        var most = 0;
        for (var i = 0; i < 120; i++)
        {
            Scene.Frame(1 / 60f);
            // Counts rocks that are fully grown in the same frame, and keeps the highest count,
            // since they have sunk again when the two seconds are over.
            most = Math.Max(most, effect.Children.Count(rock => rock.Active && rock.LocalScale.X >= 0.99f));
        }
        Assert.Equal((32, 0), (most, effect.Children.Count(rock => rock.Active)));
    }

    [Fact]
    public void A_tab_lights_up_once_and_goes()
    {
        var card = new Node("quad", effect).Add<Card>();
        card.SharedMaterial = EffectMaterials.Light;
        effect.SetActive(false);
        var tab = effect.Add<TabEffect>();
        tab.childQuad = card.Node;
        tab.PlayEffect();
        var seen = new List<float>();
        // The limit of 60 frames ends the loop even if the effect does not switch itself off, and
        // the last comparison then fails.
        for (var i = 0; i < 60 && effect.Active; i++)
        {
            Scene.Frame(1 / 60f);
            seen.Add(card.Material!.Values.Vector("_MainColor")!.Value.W);
        }
        // The last number of the colour is its opacity. It has to reach 1 and be back at 0 in the
        // frame in which the node goes, or the light would be cut off.
        Assert.Equal((1, 0, false), (seen.Max(), seen[^1], effect.Active));
    }

    [Fact]
    public void Light_flows_over_all_who_share_the_material()
    {
        // The part changes the shared material itself, so a copy keeps EffectMaterials.Light as it
        // is for other tests.
        var shared = EffectMaterials.Light.Copy();
        effect.Add<Card>().SharedMaterial = shared;
        effect.SetActive(false);
        var flow = effect.Add<UVAnimationLiuGuang>();
        (flow.using1, flow.uvOffsetSpeed) = (true, new Vector2(1.2f, -1.3f));
        effect.SetActive(true);
        Frames(4);
        // After one second the offset is (1.2, -1.3), of which only the fraction is kept, with its
        // sign: (0.2, -0.3).
        Assert.True(Vector4.Distance(new Vector4(1, 1, 0.2f, -0.3f), shared.Values.Vector("_MainTex_ST")!.Value) < 0.001f);
    }

    [Fact]
    public void Numbered_pictures_play_a_round_pause_and_play_on()
    {
        var sprite = new Node("sprite", effect).Add<Sprite>();
        var film = effect.Add<TipsEffectUV>();
        (film.mEffectSprites, film.mHead, film.mCount, film.mSpeed) = ([sprite], "f", 2, 0.25f);
        (film.mEffectPlayTimeCount, film.mDelay, film.mDelayTime) = (1, true, 0.5f);
        var seen = new List<string?>();
        for (var i = 0; i < 7; i++)
        {
            Frames(1);
            seen.Add(sprite.Node.Active ? sprite.SpriteName : "-");
        }
        // mCount is the last number and not how many there are, so 2 plays f0, f1 and f2. The
        // round ends on f0 again, and the pause of half a second shows as one dark sample before
        // the next f0.
        Assert.Equal(["f0", "f1", "f2", "f0", "-", "f0", "f1"], seen);
    }

    [Fact]
    public void A_delayed_move_begins_anew_whenever_it_is_switched_on()
    {
        effect.SetActive(false);
        var move = effect.Add<SkillAnimationPosition>();
        (move.to, move.delay) = (new Vector3(4, 0, 0), 0.5f);
        // The second round shows that switching off leaves nothing behind: the place is 0 again
        // and the half second is waited anew before two quarters lead to 2.
        for (var round = 0; round < 2; round++)
        {
            effect.SetActive(true);
            Frames(2);
            Assert.Equal(0, effect.LocalPosition.X);
            Frames(2);
            Assert.Equal(2, effect.LocalPosition.X, 0.001f);
            effect.SetActive(false);
        }
    }

    [Theory]
    [InlineData(true, 1, true, 4)]
    [InlineData(false, 3, true, 0)]
    [InlineData(false, 1, false, 1)]
    [InlineData(false, 2, false, 2)]
    [InlineData(false, 3, false, 4)]
    public void Effects_of_others_show_as_many_tiers_as_the_settings_allow(bool own, int quality, bool hidden, int tiers)
    {
        var before = (Setting3DStatic.mQualityLevel, Setting3DStatic.hideOtherSkillEffect);
        (Setting3DStatic.mQualityLevel, Setting3DStatic.hideOtherSkillEffect) = (quality, hidden);
        var control = effect.Add<ParticleEffectControl>();
        // The parts become children in the order of the tiers, which lets the comparison at the
        // end match them by their index.
        Node[] Tier() => [new Node("part", effect)];
        (control.EffectsLayer0, control.EffectsLayer1, control.EffectsLayer2, control.EffectsLayer3) = (Tier(), Tier(), Tier(), Tier());
        control._EffectType = ParticleEffectControl.ParticleEffectType.Skill;
        // His own effects show all four tiers whatever the settings say. For others, hiding wins
        // over quality, and quality 3 gives 4 tiers, not 3.
        control.InitSet(own, effect.Layer, true);
        (Setting3DStatic.mQualityLevel, Setting3DStatic.hideOtherSkillEffect) = before;
        // A tier that is not shown stays active but is moved to another layer, so the layer is
        // compared. The settings are put back before this, so a failed comparison does not leave
        // them changed.
        Assert.Equal(Enumerable.Range(0, 4).Select(tier => tier < tiers), effect.Children.Select(part => part.Layer == effect.Layer));
    }

    private static void Frames(int quarters)
    {
        for (var i = 0; i < quarters; i++) Scene.Frame(0.25f);
    }
}
