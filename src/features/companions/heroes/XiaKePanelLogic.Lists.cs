using hero;
using Lantern;

namespace LogicLibrary;

// The order of the roster and of attributes, and the colours of stars.
public sealed partial class XiaKePanelLogic
{
    public void InitAllXiaKeData() => allXiaKeDatas = MakeRoster();

    /// <summary>Every hero of the game. Whoever can be called comes first, then those who can grow.</summary>
    public List<XiaKeData> MakeRoster() => XiaKeSort([.. JsonDB.HeroCfgDBDict.Values.Select(row =>
    {
        var hero = Find(row._heroId);
        return new XiaKeData
        {
            heroId = row._heroId, aptitude = row._aptitude, heroQuality = row._quality,
            heroDataNode = hero, activeState = StateOf(row._heroId, hero),
        };
    })]);

    public int StateOf(int heroId, HeroDataNode? hero) => !IsActive(heroId) ? IsCanActive(heroId) ? XiaKeData.CanActivate : XiaKeData.Locked
        : IsCanUpStar(hero) || IsCanUpOneLevel(hero) ? XiaKeData.CanGrow : XiaKeData.Active;

    public List<XiaKeData> XiaKeSort(List<XiaKeData> heroes)
    {
        heroes.Sort((one, other) => Place(other).CompareTo(Place(one)));
        return heroes;

        static (int, int, int) Place(XiaKeData hero) => (hero.activeState, hero.aptitude, hero.heroId);
    }

    /// <summary>In the order in which attributes are shown. Unknown ones are left out, and of two in one place the second.</summary>
    public List<AttrNode> AttrSort(List<AttrNode> attributes) =>
    [
        .. attributes.Select(value => (Value: value, Row: JsonDB.Get_character_attributeDB(value.nAttrKey)))
            .Where(entry => entry.Row is not null).DistinctBy(entry => entry.Row!._sort)
            .OrderBy(entry => entry.Row!._sort).Select(entry => entry.Value),
    ];

    public int GetStarIconLevel(int starNum) => StarColours.GradeOf(starNum);

    /// <summary>Beyond the last colour there are simply more.</summary>
    public int GetStarShowNum(int starNum) =>
        starNum > StarColours.Most ? starNum - StarColours.Most + StarColours.Each : StarColours.LitOf(starNum);

    public string GetXingXingIconName(int starLevel) => StarColours.PictureOf(starLevel);
}
