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
        var mover = effect.Add<EffectFunctionPosition>();
        (mover.mPlayMode, mover.mReverse, mover.toPosition) = (mode, backwards, new Vector3(4, 0, 0));
        Frames(quarters);
        Assert.Equal(place, effect.LocalPosition.X, 0.001f);
    }

    [Fact]
    public void What_moved_once_moves_again_when_it_is_switched_on_again()
    {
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
        effect.Add<Delay>();
        Assert.False(effect.Active);
        Frames(3);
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
        effect.SetActive(false);
        Frames(8);
        Assert.False(part.ActiveSelf);
    }

    [Theory]
    [InlineData(0, 0, 0.5f)]
    [InlineData(3, 0.75f, 0.5f)]
    [InlineData(4, 0, 0)]
    [InlineData(9, 0.25f, 0.5f)]
    public void Pictures_of_a_sheet_are_counted_from_the_top_left(int cell, float right, float up) =>
        Assert.Equal(new SheetWindow(new Vector2(right, up), new Vector2(0.25f, 0.5f)), SheetWindow.Of(4, 2, cell));

    [Fact]
    public void A_picture_that_drifts_out_of_its_cell_comes_in_again_on_the_other_side()
    {
        var card = effect.Add<Card>();
        card.SharedMaterial = EffectMaterials.Paint;
        var drift = effect.Add<UVTranslater>();
        (drift._tileX, drift._tileY, drift._uvOffsetSpeed) = (4, 1, new Vector2(0.4f, 0));
        var seen = new List<float>();
        for (var i = 0; i < 5; i++)
        {
            Frames(1);
            seen.Add(MathF.Round(card.Material!.Values.Vector("_MainTex_ST")!.Value.Z, 3));
        }
        Assert.Equal([0.1f, 0.2f, -0.2f, -0.1f, 0], seen);
    }

    [Fact]
    public void A_vortex_turns_what_flies_around_its_axis()
    {
        var system = effect.Add<ParticleSystem>();
        (system.StartLifetime, system.Duration) = (10, 10);
        effect.Add<Vortex>().direction = Vector3.UnitY;
        system.SetParticles([new() { Position = new(2, 0, 0), Velocity = new(5, 1, 0), RemainingLifetime = 9, StartLifetime = 10 }, new() { Velocity = Vector3.One, RemainingLifetime = 9, StartLifetime = 10 }], 2);
        Scene.Frame(0);
        var after = new Particle[2];
        system.GetParticles(after);
        Assert.Equal([new(0, 1, 2), Vector3.One], after.Select(particle => particle.Velocity));
    }

    private static void Frames(int quarters)
    {
        for (var i = 0; i < quarters; i++) Scene.Frame(0.25f);
    }
}
