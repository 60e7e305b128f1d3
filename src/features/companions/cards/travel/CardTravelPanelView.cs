using CardSystem;
using DataLibrary;

namespace Lantern;

/// <summary>The journeys that bring cards.</summary>
public sealed partial class CardTravelPanelView : CustomBehavior
{
    public readonly List<cardPlayItemView> itemList = [];
    public s_c_card_jhTrain_data? info;

    private KeptPanel<GetTheCardPanelView> getCardView = null!;

    private static CardSystemViewData Model => ModelManager.Instance.Get<CardSystemViewData>();

    public override void Init(object? param) => Model.GetGouAnimState = false;

    public void GouClick()
    {
        Global.OpenCloseSound();
        Model.GetGouAnimState = !Model.GetGouAnimState;
    }

    protected override void OnCreate()
    {
        getCardView = new("getthecardpanel", Node);
        gou_go.OnClick(GouClick);
        this.Listen<s_c_card_jhTrain_data>(CardSystemViewData.CardTravel_OpenInfo, Update_OpenInfo);
        this.Listen<s_c_card_jhTrain_lottery>(CardSystemViewData.CardTravel_PlayInfo, Result_PlayInfo);
        this.Listen<object?>(CardSystemViewData.CardGetCardCloseBtn, _ => getCardView.Hide());
        this.Listen(CardSystemViewData.Card_RefreshGouAnimState, () => gou_spr.Node.SetActive(Model.GetGouAnimState));
        Model.Send_CardTravelOpenPanel();
    }

    protected override void OnDestroy() => getCardView.Close();

    private void Update_OpenInfo(s_c_card_jhTrain_data told)
    {
        info = told;
        foreach (var (slot, kind) in cells_tf.Children.Zip(told.list))
        {
            if (slot.GetBelow<cardPlayItemView>().OrNull() is not { } cell)
            {
                cell = Global.AddWidget<cardPlayItemView>(slot, cardPlayItem_pref)!;
                cell.Node.SetActive(true);
                itemList.Add(cell);
            }
            cell.SetInfo(kind);
        }
    }

    private void Result_PlayInfo(s_c_card_jhTrain_lottery told)
    {
        if (told.newInfo is { } kind) itemList.Find(cell => cell.Info?.tp == kind.tp).OrNull()?.SetInfo(kind);
        getCardView.Show(view => view.SetInfo(told, null));
    }
}
