using Lantern.Engine;

namespace Lantern.Tests;

public sealed class ModelTests : IDisposable
{
    private readonly PackagedAssets assets = new();

    public ModelTests()
    {
        JsonDB.ani_dicDBDict.Clear();
        JsonDB.global_configDBDict.Clear();
        UtilPlayer3DHelper.JobBaseClothDic.Clear();
    }

    public void Dispose() => assets.Dispose();

    /// <summary>What is asked for, and the package that should be read for it.</summary>
    [Theory]
    [InlineData("cloth 0 0 0", "30201")] // a monster without a body
    [InlineData("cloth 61001 1 201", "610010002")]
    [InlineData("cloth 61001 1 0", "61001")]
    [InlineData("cloth 0 1 200", "610010001")]
    [InlineData("cloth -2 1 200", null)]
    [InlineData("weapon 0 1 0", "500020012")]
    [InlineData("weapon 12345 0 0", "12345")]
    [InlineData("weapon 0 0 0", null)]
    [InlineData("weapon -100 1 0", null)]
    [InlineData("weapon -2 1 0", null)]
    [InlineData("other 37005 0 0", "37005")]
    [InlineData("other -2 0 0", null)]
    public void Numbers_name_packages(string request, string? expected)
    {
        if (expected is not null) assets.AddModel(expected);
        Node? loaded = null;
        Load(request, model => loaded = model);
        PackagedAssets.Frames();
        Assert.Equal(expected is null ? [] : [expected], assets.Read);
        Assert.Equal(expected, loaded.OrNull()?.Name);
    }

    [Fact]
    public void Whoever_is_gone_gets_no_model()
    {
        assets.AddModel("7");
        var asker = new Node("asker");
        var called = false;
        Model3DLoader.Instance.LoadOther(7, ModelLayer.Game, (_, _) => called = true, asker);
        asker.DestroyNow();
        PackagedAssets.Frames();
        Assert.False(called);
        Assert.Equal(["7"], assets.Read);
    }

    [Theory]
    [InlineData(ModelLayer.Pane, false)]
    [InlineData(ModelLayer.STORY, false)]
    [InlineData(ModelLayer.Game, true)]
    public void Whoever_is_on_a_panel_or_in_a_scene_and_the_player_come_before_the_crowd(ModelLayer layer, bool isOwn)
    {
        foreach (var (id, where, stays) in new[] { (1, ModelLayer.Game, false), (2, ModelLayer.Game, false), (3, layer, isOwn) })
        {
            assets.AddModel(id.ToString());
            Model3DLoader.Instance.LoadOther(id, where, null, DontDestroy: stays);
        }
        PackagedAssets.Frames();
        Assert.Equal(["3", "1", "2"], assets.Read);
    }

    [Fact]
    public void Effects_keep_their_layer_in_the_world_and_lose_it_on_panels()
    {
        var model = new Node("model");
        var effect = new Node("effect", new Node("hand", model)) { Layer = Layers.NumberOf("Effect") };
        Assert.Equal(Layers.NumberOf("Effect"), Model3DLoader.Clone(model, ModelLayer.Game, null)!.FindDeep(effect.Name)!.Layer);
        Assert.Equal(Layers.NumberOf("UIMODE"), Model3DLoader.Clone(model, ModelLayer.UIMODE, null)!.FindDeep(effect.Name)!.Layer);
    }

    private static void Load(string request, Action<Node> done)
    {
        var parts = request.Split(' ');
        var (id, job, sex) = (int.Parse(parts[1]), int.Parse(parts[2]), int.Parse(parts[3]));
        void Done(Node model, object? param) => done(model);
        if (parts[0] == "cloth") Model3DLoader.Instance.LoadCloth(id, job, sex, ModelLayer.Game, Done);
        else if (parts[0] == "weapon") Model3DLoader.Instance.LoadWeapon(id, job, ModelLayer.Game, Done);
        else Model3DLoader.Instance.LoadOther(id, ModelLayer.Game, Done);
    }
}
