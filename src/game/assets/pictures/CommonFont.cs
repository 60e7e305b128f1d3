namespace Lantern;

/// <summary>Labels of a panel that are written with a drawn font.</summary>
[Serializable]
public sealed class CommonFontData
{
    public string fontName = "";
    public string path = "";
    public List<Label> LableList = [];
}

/// <summary>Gives the labels of a panel their shared fonts.</summary>
public sealed class CommonFont : Component
{
    public List<CommonFontData> FontDataList = [];
    public List<CommonUnLoadAtlas> UnloadAsset = [];

    /// <summary>One that is missing is not looked for again.</summary>
    public static Font? LoaUIFont(string fontName, string path)
    {
        if (Global.FontDic.TryGetValue(fontName, out var font)) return font;
        return Global.FontDic[fontName] = Resources.Load<Font>($"{path}/{fontName}");
    }

    public static void SetInitText(Label label)
    {
        if (AssetsManager.FinishParseJsonDB && label.mAwakeTextKey.Length > 0) label.Text = Global.GetTip(label.mAwakeTextKey);
    }

    protected override void OnCreate()
    {
        foreach (var entry in FontDataList.Where(entry => entry.fontName.Length > 0))
        {
            var font = LoaUIFont(entry.fontName, entry.path);
            foreach (var label in entry.LableList)
            {
                if (!label || label.BitmapFont == font) continue;
                label.BitmapFont = font;
                SetInitText(label);
            }
        }
    }

    protected override void OnDestroy() => CommonAtlas.Release(UnloadAsset);
}
