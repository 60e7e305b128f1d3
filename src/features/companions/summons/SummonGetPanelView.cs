using Summon;

namespace Lantern;

/// <summary>A call that the player may follow. Closed without an answer, it can be opened again by its notice.</summary>
public sealed partial class SummonGetPanelView : CustomBehavior
{
    private const int Refuse = 1, Accept = 2;

    private S_C_UseSummonRet? summonRet;

    public override void Init(object? param)
    {
        if (param is not S_C_UseSummonRet call) return;
        summonRet = call;
        tips_lbl.Text = StringHelper.GetShortName(call.str1) ?? "";
        content_lbl.Text = call.str2 ?? "";
        ItemCell.Show(itemParent_tf, call.nItemId);
    }

    public void SureClick() => Answer(Accept);

    public void CancelClick() => Answer(Refuse);

    public void CloseClick() => UIManager.GetInstance().Close("summongetpanel");

    private void Answer(int answer)
    {
        if (summonRet is null) return;
        ToServer.Summon.AcceptOrRefuseSummons(new() { nType = answer, nUserId = summonRet.nUserId, nItemId = summonRet.nItemId });
        CloseClick();
    }
}
