namespace Lantern;

/// <summary>A row of the ranking that scripts fill. The template <c>ranking-script-row</c>.</summary>
public sealed partial class RankData : Component
{
    /// <summary>Carries the <see cref="RankingData"/> that hears of its clicks.</summary>
    public Node? mtarget;

    public void init(Node target) => mtarget = target;

    public void OnClick()
    {
        if (mtarget.OrNull()?.Get<RankingData>() is not { } ranking) return;
        ranking.Select(Node);
        ranking.RankingName_Click(new Getnameandpos { name = playerName.Text });
    }

    public void Select() => ShowBG(false);

    public void UnSelect() => ShowBG(true);

    public void ShowBG(bool plain)
    {
        BG1.Node.SetActive(!plain);
        BG2.Node.SetActive(!plain);
        BG3.Node.SetActive(true);
    }
}

/// <summary>An entry of that ranking.</summary>
public sealed class RankDate
{
    public int num;
    public string name = "";
    public int date;
}
