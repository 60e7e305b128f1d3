using LogicLibrary;
using MarrySystem;

namespace Lantern;

/// <summary>Hangs a notice into the marriage hall. A dearer one hangs above the others.</summary>
public sealed partial class MarryEditNoticePanelDataView : CustomBehavior
{
    private const int Plain = 1, Promoted = 2;

    private ExpectedAnswer answer;

    public override void Init(object? param)
    {
        PopupFrame.Show(Node, Global.GetTip("M_E_N_P_D_11526"), Close);
        editorInput.Value = Global.GetTip("TIP_MARRY_DEFAULT_INPUT_NOTICE");
        if (JsonDB.Get_marriageDB(1) is { } terms)
        {
            ShowPrice(goldIcon_spr, goldNum_lbl, terms._normal_need);
            ShowPrice(diamondIcon_spr, diamondNum_lbl, terms._up_need);
        }
        OnInputChange();
    }

    public void OnInputChange() => InputLimit.Keep(editorInput, fontNum_lbl, "M_E_N_P_D_11527");

    public void GoldClick() => Post(Plain);

    public void DiamondClick() => Post(Promoted);

    public void UpdateEditNoticeStatus(S_C_MarrySeekingResult? result)
    {
        answer.Came();
        if (result is { bResult: true }) Close();
    }

    public void Close() => UIManager.GetInstance().Close("marryeditnoticepanel");

    protected override void OnCreate() =>
        this.Listen<S_C_MarrySeekingResult?>(MarrySystemLogic.SET_EDIT_NOTICE_STATUS, UpdateEditNoticeStatus);

    private static void ShowPrice(Sprite icon, Label amount, DBVector2 price) =>
        (icon.SpriteName, amount.Text) = (Global.GetMoneyTypeSpriteName(price._key), $"{price._value}");

    private void Post(int money)
    {
        if (editorInput.Value.Length == 0) Global.Alert("ALERT_MARRY_NO_INPUT_NOTICE", true);
        else if (!answer.IsDue)
        {
            answer.Expect();
            ToServer.marrySystem.PostPartnerNotice(new() { strLable = editorInput.Value, nMoneyType = money });
        }
    }
}
