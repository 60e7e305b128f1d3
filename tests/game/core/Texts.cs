using Lantern.Engine;

namespace Lantern.Tests.Core;

/// <summary>A few texts and settings in place of the tables; gone when it is disposed.</summary>
internal sealed class Texts : IDisposable
{
    public Texts(params (string Key, string Text)[] words)
    {
        foreach (var (key, text) in words) JsonDB.words_configDBDict[key] = new words_configDB { _content = text };
        AssetsManager.FinishParseJsonDB = true;
    }

    public void Set(string key, string value) => JsonDB.global_configDBDict[key] = new global_configDB { _var = value };

    public void Dispose()
    {
        JsonDB.words_configDBDict.Clear();
        JsonDB.global_configDBDict.Clear();
        AssetsManager.FinishParseJsonDB = false;
        Scene.Clear();
    }
}
