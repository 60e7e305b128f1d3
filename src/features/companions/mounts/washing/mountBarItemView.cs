using DataLibrary;
using Mount;

namespace Lantern;

/// <summary>How much of an attribute the owner of a mount gets, beside what a wash would make of it.</summary>
public sealed partial class mountBarItemView : Component
{
    private WashingMarrowNode? node;
    private bool isLock;

    public WashingMarrowNode? Rate
    {
        get => node;
        set
        {
            if (value is not null) SetAttriType(value.nAttrType);
            node = value;
        }
    }

    public bool IsLock
    {
        get => isLock;
        set
        {
            isLock = value;
            SetLock();
        }
    }

    public void SetInfo(WashingMarrowNode node, WashingMarrowNode? nextNode)
    {
        Rate = node;
        SetBar(node, nextNode);
    }

    public void SetBar(WashingMarrowNode now, WashingMarrowNode? next)
    {
        var (old, rolled) = (Share(now), Share(next ?? now));
        var change = (next?.nExp ?? now.nExp) - now.nExp;
        bar_spr.FillAmount = Math.Min(old, rolled);
        diff_spr.SpriteName = change > 0 ? "img_jindu_zqlv" : "img_jindu_zqh";
        diff_spr.FillAmount = change == 0 ? 0 : Math.Max(old, rolled);
        value_lbl.Text = next is null ? $"{MountValues.Rate(now.nExp)} / {MountValues.Rate(now.nMax)}"
            : $"{MountValues.Rate(now.nExp)} → {MountValues.Rate(next.nExp)}";
        change_lbl.Text = change == 0 ? "" : (change > 0 ? "[2F7D6B]+" : "[A51614]-") + MountValues.Rate(Math.Abs(change));
    }

    public void SetAttriType(int type) => name_lbl.Text = Global.GetDBAttriTypeName(type, false);

    public void SetLock() => lock_spr.SpriteName = isLock ? "btn_jia_sd" : "btn_jia_js";

    public void LockClick() => MsgDispatch.SendMsg(MountBasePanelViewData.MountWash_Locktem, this);

    private static float Share(WashingMarrowNode rate) => rate.nMax < 1 ? 0 : Math.Clamp((float)rate.nExp / rate.nMax, 0, 1);
}
