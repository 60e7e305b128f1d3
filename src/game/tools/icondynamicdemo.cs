/*
 * Tries icon atlases from the keyboard, with icons named by number. Keys A, S and Q work on an
 * atlas that OnFirstFrame makes here; W and E go through the shared manager and its atlases. A
 * starts a chain in which callddd asks for the next icon each time one is answered, and S deletes
 * the placed icons again. W runs a routine that asks for an icon in every round, E asks for a
 * single one.
 */
using System.Collections;
using InterSource;

namespace Lantern;

/// <summary>Fills an icon atlas from the test server, to see what happens when it is full.</summary>
public sealed class @icondynamicdemo : Component
{
    private const string TestServer = "http://127.0.0.1:8080/clientdownload/v1/win/";

    /// <summary>Shows the whole atlas.</summary>
    public TexturePicture? uidddd;
    public Sprite? uISprite;
    public DynamicIconAtlas? mDynamicIconAtlas;
    public int maxcount = 10000;
    public int indexc;

    /// <summary>The number of the last icon that was asked for.</summary>
    public int dddddd = 1440;
    public List<string> ldddna = [];

    /// <summary>Each icon that found a place asks for the next one.</summary>
    public void callddd(Sprite sprite, DynamicIconSpriteData data)
    {
        // An icon with a negative area is neither listed nor counted, but the next one is still
        // asked for. The chain stops when indexc reaches maxcount.
        if (data.areaId >= 0)
        {
            ldddna.Add(data.spriteName);
            indexc++;
        }
        if (indexc >= maxcount) return;
        Log.Plain(data.spriteName);
        // The name is read as a number to get the next: "1440" leads to "1441". Passing callddd
        // along again is what keeps the chain going.
        if (mDynamicIconAtlas) mDynamicIconAtlas.SetSprite((data.spriteName.QXToInt() + 1).ToString(), sprite, callddd);
    }

    public void calldddeeee(Sprite sprite, DynamicIconSpriteData data) => Log.Plain(data.spriteName);

    public IEnumerator dddd()
    {
        for (var round = 0; round < 2000; round++)
        {
            ShowNext();
            var atlases = DynamicIconAtlasManager._instance.GetDynamicIconAtlas();
            // The picture takes its texture once, from the atlas under key 1, and only while it
            // has none. Until that atlas exists each round looks again.
            if (uidddd && uidddd.MainTexture is null && atlases.TryGetValue(1, out var first)) uidddd.MainTexture = first.mMainTexture;
            yield return DelayWaitCache.Delay_02;
        }
    }

    protected override void OnFirstFrame()
    {
        // The addresses are set before the atlas is made, so that no icon is asked for under the
        // earlier path.
        config.assetsURL = config.assetsURL2 = TestServer;
        Loader.Instance.SetServerPath(
            config.assetsURL + GameConfigManager.PLATFORM_SERVER_PATH, config.assetsURL2 + GameConfigManager.PLATFORM_SERVER_PATH);
        mDynamicIconAtlas = new Node("DynamicIconAtlas").Add<DynamicIconAtlas>();
        mDynamicIconAtlas.Init(222222);
        NetLoadData.dynamicTest = true;
    }

    protected override void OnUpdate()
    {
        if (!mDynamicIconAtlas || !uISprite) return;
        var input = Ui.Input;
        if (input.WentUp((Key)'a'))
        {
            mDynamicIconAtlas.SetSprite("1440", uISprite, callddd);
            ShowAtlas();
        }
        if (input.WentUp((Key)'s') && ldddna.Count > 0)
        {
            // Takes the icon that was placed first. indexc is not lowered, so deleting does not
            // let the chain run any longer.
            mDynamicIconAtlas.DeleteSprite(ldddna[0]);
            ldddna.RemoveAt(0);
        }
        if (input.WentUp((Key)'q'))
        {
            ShowAtlas();
            // Twenty requests in one frame, for two names in turn and for the same sprite. The
            // callback only logs, so no chain starts from here.
            for (var i = 0; i < 10; i++)
            {
                mDynamicIconAtlas.SetSprite("kapai4", uISprite, calldddeeee);
                mDynamicIconAtlas.SetSprite("1440", uISprite, calldddeeee);
            }
        }
        // Each press starts another routine beside those still running; they share dddddd, so
        // together they go through the numbers faster.
        if (input.WentUp((Key)'w')) StartRoutine(dddd());
        if (input.WentUp((Key)'e')) ShowNext();
    }

    private void ShowNext()
    {
        // Counts up before asking, so the first icon is 1441. The number moves on even when there
        // is no sprite to show it.
        dddddd++;
        if (uISprite) DynamicIconAtlasManager._instance.SetSprite(dddddd.ToString(), uISprite);
    }

    private void ShowAtlas()
    {
        if (uidddd && mDynamicIconAtlas) uidddd.MainTexture = mDynamicIconAtlas.mMainTexture;
    }
}
