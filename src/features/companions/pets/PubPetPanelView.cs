using DataLibrary;
using HousePet;
using static DataLibrary.PetSystemViewData;

namespace Lantern;

/// <summary>
/// The house pets for scripts: pages of theirs stand beside the list, get this panel as their parameter and follow its choice by
/// the events.
/// </summary>
public sealed partial class PubPetPanelView : PetHostView
{
    private const int BasePage = 1319, StarPage = 131901, WashPage = 131902;
    private const int Away = 1000;

    /// <summary>These may be absent: then the list stands alone.</summary>
    private static readonly Dictionary<int, string> Pages = new()
    {
        [BasePage] = "petbasepanel", [StarPage] = "petstarpanel", [WashPage] = "petwashpanel",
    };

    public Colour selectBtnLblColor = Colour.White;
    public Colour unSelectBtnLblColor = Colour.White;

    public Node? selectPanelGo;
    public Node? selectBtnGo;

    private readonly Dictionary<int, Node> roots = [];

    public int SelectBtnId { get; set; }

    public Node? baseGo => roots.GetValueOrDefault(BasePage);

    public Node? starGo => roots.GetValueOrDefault(StarPage);

    public Node? washGo => roots.GetValueOrDefault(WashPage);

    public override void Init(object? param)
    {
        SelectBtnId = param?.ToString().QXToInt() ?? BasePage;
        ShowPage();
    }

    /// <summary>Opens the pages the first time, and brings the chosen one into view.</summary>
    public void SetShowPanel()
    {
        if (selectPanelGo) selectPanelGo.QXSetY(Away);
        else
        {
            foreach (var (id, name) in Pages.Where(page => PanelTemplates.Has(page.Value)))
            {
                UIManager.GetInstance().Open(name, this, 0, panel_tf, (opened, _) =>
                {
                    roots[id] = opened;
                    opened.QXSetY(Away);
                    if (id == SelectBtnId) ShowPage();
                });
            }
        }
        ShowPage();
    }

    /// <summary>For the buttons that scripts put beside it: marks one, and remembers its page.</summary>
    public void OnClickBtnItem(Node button)
    {
        Mark(selectBtnGo, unSelectBtnLblColor, false);
        Mark(selectBtnGo = button, selectBtnLblColor, true);
        SelectBtnId = button.Name.QXToInt();

        static void Mark(Node? button, Colour colour, bool on)
        {
            if (!button) return;
            if (button.Find("btnName") is { } name) name.Get<Label>()!.Colour = colour;
            button.Find("selectGo").OrNull()?.SetActive(on);
            if (button.Find("icon").OrNull()?.Get<Sprite>() is { SpriteName: { Length: > 0 } picture } icon)
            {
                icon.SpriteName = picture[..^1] + (on ? "2" : "1");
            }
        }
    }

    public void CloseClick() => UIManager.GetInstance().CloseAll("");

    protected override string Fated(housePet_baseDB pet) => JsonDB.Get_housePet_levelDB(1)?._attr ?? "";

    protected override void SetFate(PetBaseItemView partner) => MsgDispatch.SendMsg(Pet_SelectItemFate, partner);

    /// <summary>The first choice is told as a tap is.</summary>
    protected override void Choose(PetBaseItemView cell)
    {
        MsgDispatch.SendMsg(Pet_SelectItem, cell);
        if (!SelectPetItem) MsgDispatch.SendMsg(Pet_RefreshPanel, cell);
    }

    protected override void ShowChosen(UtilPetParam pet, Dictionary<int, long> values)
    {
        SetFade();
        MsgDispatch.SendMsg(Pet_SelectItemBaseInfo, values);
    }

    protected override void CheckHints() => haveLvUp = HasFood();

    protected override void Result_Active(s_c_housePet_active answer) => Celebrate(answer.newInfo);

    protected override void Result_lvUpInfo(s_c_housePet_levelup answer) => Celebrate(answer.newInfo);

    protected override void Result_StarUp(s_c_housePet_upgrade_star answer) => Celebrate(answer.newInfo);

    protected override void Result_SaveWashInfo(s_c_housePet_refine_save answer)
    {
        base.Result_SaveWashInfo(answer);
        StartCreateItem();
    }

    private void Celebrate(HousePetInfo? pet)
    {
        OpenUnlock(pet);
        RefrestInfo(pet);
    }

    private void ShowPage()
    {
        if (!roots.TryGetValue(SelectBtnId, out var page) || !page) return;
        selectPanelGo = page;
        page.QXSetY(0);
    }
}
