/*
 * Checks ObjectPool, its access by name through PoolManager, the timed return of a copy and the
 * reuse of numbers. The pool is registered under the name of its node, hits, and makes its idle
 * copies when OnLoadGameAssetDone hands it the template. New or Spawn takes a copy out, and
 * Recycle, RecycleAll or AutoRecyclePool brings it back. Dispose clears the scene after each test.
 */
using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests.Core;

public sealed class PoolTests : IDisposable
{
    private readonly ObjectPool pool = new Node("hits").Add<ObjectPool>();

    public PoolTests()
    {
        // Both numbers are set before a test hands over the template, since that call already
        // makes copies.
        pool.mPreLoadCount = 5;
        pool.mLimitCacheCount = 3;
    }

    public void Dispose() => Scene.Clear();

    [Fact]
    public void Copies_are_handed_out_and_come_back_up_to_the_limit()
    {
        pool.OnLoadGameAssetDone(Node.Template("hit"), null);
        // A preload count of 5 leaves 4 idle copies. The limit of 3 does not cut them, as it acts
        // only on copies that come back.
        Assert.Equal(4, pool.CacheCount);
        var parent = new Node("parent");
        var copies = Enumerable.Range(0, 5).Select(_ => PoolManager.Instance().Spawn("hits", parent)!).ToArray();
        Assert.All(copies, copy => Assert.True(copy.Active && copy.Parent == parent));

        copies[0].DestroyNow();
        PoolManager.Instance().Recycle("hits", copies[1]);
        // Returned twice on purpose: it may count only once, or the pool could hand one copy to
        // two users.
        PoolManager.Instance().Recycle("hits", copies[1]);
        Assert.Equal(1, pool.CacheCount);
        PoolManager.Instance().RecycleAll("hits");
        Scene.Frame(0.02f);
        Assert.Equal((3, 0), (pool.CacheCount, pool.UsingCount));
        Assert.False(copies[1].Active);
        // Copies 2, 3 and 4 join copy 1, four for three places, so the last one is destroyed. The
        // copy destroyed outside the pool no longer counts as used.
        Assert.True(copies[4].Destroyed);
    }

    [Fact]
    public void Hidden_by_scale_they_stay_switched_on()
    {
        pool.UseScaleMode = true;
        pool.OnLoadGameAssetDone(Node.Template("hit"), null);
        var idle = pool.Node.Children[0];
        // In this mode an idle copy is scaled to zero and stays active. New has to give the scale
        // back.
        Assert.True(idle.Active && idle.LocalScale == Vector3.Zero);
        Assert.Equal(Vector3.One, pool.New()!.LocalScale);
    }

    [Fact]
    public void A_copy_returns_by_itself_after_the_last_delay()
    {
        pool.OnLoadGameAssetDone(Node.Template("hit"), null);
        var back = 0;
        var copy = pool.New()!;
        copy.Add<AutoRecyclePool>().SetAutoRecycle("hits", 1, () => back++);
        Scene.Frame(0.6f);
        // Starts the delay afresh after 0.6 seconds. At 1.2 the first delay would be over but the
        // second is not, and at 1.8 the callback has run once, not twice.
        copy.Get<AutoRecyclePool>()!.SetAutoRecycle("hits", 1, () => back++);
        Scene.Frame(0.6f);
        Assert.Equal(0, back);
        Scene.Frame(0.6f);
        Assert.Equal((1, 0), (back, pool.UsingCount));
    }

    [Fact]
    public void Numbers_that_came_back_are_given_out_first()
    {
        var ids = new GameOnlyIDObject();
        Assert.Equal([1, 2, 3], new[] { ids.NewIndex(), ids.NewIndex(), ids.NewIndex() });
        ids.Recycle(2);
        // The returned 2 goes out before the next unused number, 4.
        Assert.Equal([2, 4], new[] { ids.NewIndex(), ids.NewIndex() });
    }
}
