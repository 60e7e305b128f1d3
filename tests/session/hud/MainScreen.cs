using InterSource;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>A player in the world, with his hands on the main screen and a server that can be made to say things.</summary>
public abstract class MainScreen : IDisposable
{
    private readonly Delivery delivery = new();

    /// <summary>A test may put its own in place of this.</summary>
    private readonly Action<string, StaticData.SourceLoderType> loadsEffects = UIEffectManager.Fetch;

    protected MainScreen()
    {
        Log.Output = null;
        Log.Written += Note;
        World = delivery.Start();
        Assert.Null(PlayAlone.Play(World, Stages.To("world")));
        Hands = new Hands(World);
        Hands.Wait(1);
    }

    protected AloneWorld World { get; }

    protected Hands Hands { get; }

    protected Player Player => World.Server.World.Players.Single(player => player.Client is not null);

    /// <summary>What was thrown and caught: a listener on the bus that fails stops nothing else. The test fails if any is left.</summary>
    protected List<string> Thrown { get; } = [];

    protected static InterClient Session => Global.mInterClient!;

    protected static string Words => string.Join('\n', Hands.Words(Ui.Root));

    public void Dispose()
    {
        Log.Written -= Note;
        UIEffectManager.Fetch = loadsEffects;
        World.Dispose();
        delivery.Dispose();
        GC.SuppressFinalize(this);
        Assert.True(Thrown.Count == 0, string.Join("\n\n", Thrown));
    }

    /// <summary>The page or popup with this view, when it is open.</summary>
    protected static T Seen<T>() where T : Component => Ui.Root.GetBelow<T>(inactive: false)!;

    protected static bool CanTap(Node node) => Hands.Buttons().Exists(button => button.Node == node);

    protected void Tap(Node node) => Hands.Tap(Hands.PlaceOn(node));

    /// <summary>One after the other, each as soon as it can be reached: names of nodes, or words on them.</summary>
    protected void Press(params string[] buttons)
    {
        foreach (var button in buttons)
        {
            Hands.WaitFor(() => Hands.Buttons().Exists(shown =>
                $"/{shown.Node}".EndsWith("/" + button, StringComparison.Ordinal) || shown.Words.Contains(button)), 5);
            Hands.Tap(button);
            Hands.Wait(0.5f);
        }
    }

    /// <summary>The help of each page begins like this.</summary>
    protected void AssertExplained(params (int Page, string Begin)[] pages)
    {
        foreach (var (page, begin) in pages)
        {
            UIManager.GetInstance().CloseAll();
            Hands.Wait(0.3f);
            SystemOpenUtil.OpenPanel(page);
            Hands.Wait(1);
            Assert.Contains($"[381414]{begin}", ReadHelp());
        }
    }

    /// <summary>What the open page explains behind its question marks, from the left.</summary>
    protected string ReadHelp()
    {
        var texts = new List<string>();
        foreach (var mark in Hands.Buttons().Where(button => button.Node.Get<Sprite>() is { SpriteName: "help" }).OrderBy(mark => mark.Place.X))
        {
            Hands.Tap(mark.Place);
            Hands.Wait(0.3f);
            texts.Add(Seen<PubHelpData>().mContent.Text);
            Seen<PubHelpData>().Close_Click();
        }
        return string.Join('\n', texts);
    }

    protected void Tell(int window, int talk, ProtoRecord record)
    {
        Player.Tell(window, talk, record);
        Hands.Wait(0.3f);
    }

    protected void Command(string text)
    {
        World.Server.World.Get<Lantern.Practice.Commands>().Obey(Player, text);
        Hands.Wait(0.3f);
    }

    /// <summary>Exactly so many of a thing or a kind of money, whatever his growth has brought him.</summary>
    protected void Have(int type, int count)
    {
        var more = count - Player.Count(type);
        if (more < 0) Assert.True(Player.Pay(new Pile(type, -more)));
        else Player.Reward(new Pile(type, more));
        Hands.Wait(0.3f);
    }

    /// <summary>The client of the tests comes without pictures. From now on it has that of a thing, until the scene ends.</summary>
    protected static Texture PictureOf(int type) => PictureAt(AssetsManager.data_GoodIconPath + JsonDB.Get_itemdefDB(type)!._icon_id);

    protected static Texture PictureAt(string path)
    {
        var picture = new Texture(0, 1, 1, _ => { });
        UITextureManager.Instance.LoadCompleted(picture, new UITextureParam(Ui.Root) { texturePath = path });
        UITextureManager.Instance.ClearTexture(path);
        return picture;
    }

    /// <summary>Near enough to be spoken to.</summary>
    protected Person GoTo(string name)
    {
        var person = Player.Place!.Things.OfType<Person>().Single(person => person.Name == name);
        World.Server.World.Get<Travel>().Go(Player, Player.Place.Id, person.X, person.Y - 2);
        Hands.Wait(1);
        return person;
    }

    protected void LogInAgain()
    {
        Assert.Null(PlayAlone.Play(World, Stages.To("roles").TakeLast(1)));
        Session.DepotItemDic.Clear();
        Hands.Tap("Enter");
        Hands.Wait(0.6f);
        Assert.True(Hands.WaitFor(() => DisplayMap.mGround is { Destroyed: false, initflag: DisplayGround.Shown }));
    }

    private void Note(string text, LogKind kind, EngineObject? about)
    {
        if (kind == LogKind.Error && text.Contains("\n   at ", StringComparison.Ordinal)) Thrown.Add(text);
    }
}
