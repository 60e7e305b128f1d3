using LogicLibrary;

namespace Lantern;

/// <summary>A hero on his card, with his motto and what he is worth to two nations.</summary>
public partial class HeroCardView : Component
{
    public CompanionCardView card = null!;

    protected static XiaKePanelLogic Logic => ModelManager.Instance.Get<XiaKePanelLogic>();

    /// <summary>A hero without a row leaves the card as it is.</summary>
    public void Show(HeroCfgDB? row, int stars)
    {
        if (row is not null)
        {
            ShowFigure(card, row);
            kaPaiInfo1_lbl.Text = row._Introduction;
            Show(row._addHeroInfluence.ElementAtOrDefault(0), home_spr, country1_lbl);
            Show(row._addHeroInfluence.ElementAtOrDefault(1), friend_spr, country2_lbl);
        }
        card.ShowStars(stars);
    }

    /// <summary>His card says who is on it.</summary>
    internal static void ShowFigure(CompanionCardView card, HeroCfgDB row)
    {
        card.Show(row._quality, row._name, $"companion-{JsonDB.Get_itemdefDB(row._actConsumeCard._key)?._avatar_id}");
        card.ShowLetter(row._letterName);
    }

    private static void Show(DBVector2 influence, Sprite nation, Label value)
    {
        nation.Node.SetActive(influence._key != 0);
        nation.SpriteName = $"nation-{influence._key}";
        value.Text = influence._value.ToString();
    }
}
