using LogicLibrary;

namespace Lantern;

/// <summary>What a head icon costs, and what to do once it is activated.</summary>
public sealed record HeadIconParam(int _iconId, int _propId, int _needPropNum, Action? _clickItemMethod);

/// <summary>Activates a head icon with its material. The server says why when it refuses.</summary>
public sealed partial class AttributeBuyTipPanelView : CustomBehavior
{
    public const string PanelName = "attributebuytippanel";

    private const int Success = 1;
    private const int Width = 520, Height = 360;

    private HeadIconParam? offer;

    public override void Init(object? param)
    {
        PopupFrame.Around(this, Global.GetTip("ROLE_ACTIVATE_TITLE"), Width, Height);
        if ((offer = param as HeadIconParam) is null) return;
        Icon.Set(head_spr, Global.GetPlayerHeadIconName(offer._iconId, My.Character.mGender, My.Character.mJob));
        name_lbl.Text = JsonDB.Get_headiconDB(offer._iconId)?._get_way.Replace('#', ' ') ?? "";
        cost_lbl.Text = JsonDB.Get_itemdefDB(offer._propId)?._name ?? "";
        ItemCell.ShowCost(cost_tf, offer._propId, offer._needPropNum);
    }

    protected override void OnCreate() => this.Listen<headIcon.S_C_ActHeadIconResult>(AttributeBuyTipLogic.ActiveResult, Answered);

    private void Activate()
    {
        if (offer is not null) ToServer.headIcon.ActivateHeadIcon(new() { headIconID = offer._iconId });
    }

    private void Answered(headIcon.S_C_ActHeadIconResult result)
    {
        if (result.nResult != Success || result.headIconID != offer?._iconId) return;
        offer._clickItemMethod?.Invoke();
        UIManager.GetInstance().Close(PanelName);
    }
}
