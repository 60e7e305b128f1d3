namespace Lantern;

/// <summary>Shows an icon by its name, wherever its picture lies.</summary>
public static class Icon
{
    /// <summary>From the common atlas, else loaded onto the pages that all icons share. The last icon asked for stays.</summary>
    public static void Set(Sprite sprite, string name)
    {
        if (SpriteAtlas.Common.Has(name))
        {
            DynamicIconAtlasManager._instance.Forget(sprite);
            sprite.Atlas = SpriteAtlas.Common;
            sprite.SpriteName = name;
        }
        else if (name.Length > 0)
        {
            // A cell that scrolls round would wear the picture of another thing until its own has come.
            if (sprite.SpriteName != name) Clear(sprite);
            DynamicIconAtlasManager._instance.SetSprite(name, sprite);
        }
        else
        {
            Clear(sprite);
        }
    }

    /// <summary>Shows nothing, also when an icon is still on its way.</summary>
    public static void Clear(Sprite sprite)
    {
        DynamicIconAtlasManager._instance.Forget(sprite);
        sprite.SpriteName = null;
    }

    /// <summary>
    /// For layouts with two widgets in one place: the sprite shows what its atlas has, the other one a picture of its own from
    /// that folder.
    /// </summary>
    public static void Set(Sprite sprite, TexturePicture texture, string name, string folder = AssetsManager.data_GoodIconPath)
    {
        var known = sprite.Atlas?.Has(name) == true;
        // The sprite remembers which picture was asked for last.
        if (!known && (sprite.SpriteName != name || texture.MainTexture is null))
        {
            UITextureManager.Instance.ClearTexture(texture);
            var picture = new UITextureParam(texture.Node) { texturePath = folder + name, texture = texture };
            UITextureManager.Instance.LoadTexture(picture, true);
        }
        sprite.SpriteName = name;
        sprite.Node.SetActive(known);
        texture.Node.SetActive(!known);
    }
}
