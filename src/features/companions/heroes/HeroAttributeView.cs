using hero;

namespace Lantern;

/// <summary>An attribute, and what the next step adds to it.</summary>
public partial class HeroAttributeView : Component
{
    protected const string None = "0";

    /// <param name="gain">Nothing where no step follows.</param>
    protected void Show(int attribute, string value, string? gain)
    {
        attrName_lbl.Text = Global.GetAttributeName(attribute);
        attrValue_lbl.Text = value;
        gain_lbl.Text = gain is null ? "" : "+" + gain;
        upIcon.SetActive(gain is not null);
    }

    protected static int ValueOf(DBVector2[]? values, int attribute) =>
        (values ?? []).FirstOrDefault(pair => pair._key == attribute)._value;
}

/// <summary>What all heroes give together.</summary>
public sealed class LeftUpAttrItemXKView : HeroAttributeView
{
    public void InitShowInfo(AttrNode attrNode) =>
        Show(attrNode.nAttrKey, "+" + Global.GetAttributeNum(attrNode.nAttrKey, attrNode.nAttrVal), null);
}

/// <summary>What the position of the player gives.</summary>
public sealed class LeftDownAttrItemXKView : HeroAttributeView
{
    /// <param name="attrNextInfos">The same value at the next position; at the last one, this one again.</param>
    public void InitShowInfo(DBVector2 attrInfos, DBVector2 attrNextInfos)
    {
        var gain = attrNextInfos._value - attrInfos._value;
        Show(attrInfos._key, Global.GetAttributeNum(attrInfos._key, attrInfos._value), Global.GetAttributeNum(attrInfos._key, gain));
    }
}

/// <summary>What a hero gives, and what his next star adds.</summary>
public sealed class DetailFightAttrItemView : HeroAttributeView
{
    public int attrId;

    /// <summary>For one who has not been won.</summary>
    public void RefreshShowInfo(DBVector2 attrData, HeroUpStarDB? heroUpStarDB) => Show(attrData._key, attrData._value, heroUpStarDB);

    public void RefreshShowInfo(AttrNode attrData, HeroUpStarDB? heroUpStarDB) => Show(attrData.nAttrKey, attrData.nAttrVal, heroUpStarDB);

    private void Show(int attribute, long value, HeroUpStarDB? star)
    {
        attrId = attribute;
        var next = star is null ? null : JsonDB.Get_HeroUpStarDB(star._cfgId + 1);
        var gain = next is null || next._id != star!._id ? None
            : Global.GetAttributeNum(attribute, ValueOf(next._attr, attribute) - ValueOf(star._attr, attribute));
        Show(attribute, Global.GetAttributeNum(attribute, value), gain == None ? null : gain);
    }
}

/// <summary>What a hero gives with his stars, and what his next level adds.</summary>
public sealed class XK_UpLevelAttrItemView : HeroAttributeView
{
    public void RefreshShowInfo(DBVector2 attrInfos, int heroId, int curLevel, int curStarNum)
    {
        var attribute = attrInfos._key;
        var star = HeroRules.Star(heroId, curStarNum) ?? HeroRules.Star(heroId, JsonDB.Get_HeroCfgDB(heroId)?._initStar ?? 0);
        var next = HeroRules.Level(heroId, curLevel + 1)?._attr;
        var gain = Global.GetAttributeNum(attribute, next is null ? 0 : ValueOf(next, attribute) - attrInfos._value);
        Show(attribute, Global.GetAttributeNum(attribute, attrInfos._value + ValueOf(star?._attr, attribute)), gain == None ? null : gain);
    }
}
