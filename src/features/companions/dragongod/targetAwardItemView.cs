using DataLibrary;
using DragonGodTarget;

namespace Lantern;

/// <summary>A reward of the dragon gods: a step of the track, which is claimed by a tap, or a thing on a pass.</summary>
public sealed partial class targetAwardItemView : Component
{
    private const int Ready = 1, Claimed = 2;

    private AwardNode? node;
    private bool isFar, isClaimed;

    /// <summary>A step of the track, after so many tasks.</summary>
    /// <param name="done">As many as the player has done.</param>
    public void SetDbInfo(DBVector3 step, int type, int done)
    {
        num_lbl.Text = $"{step._value_x}";
        num_go.SetActive(true);
        ItemCell.Show(item_tf, new UtilItemParam
        {
            mTypeID = step._value_y, mZipNum = step._value_z, ShowSelect = false,
            BgClick = _ => Tap(step._value_y, type, done >= step._value_x),
        });
        SetMask(step._value_x > done);
    }

    public void SetInfo(AwardNode told)
    {
        node = told;
        SetState(told.nState);
        rp_go.SetActive(told.nState == Ready);
    }

    /// <summary>Nothing but a thing.</summary>
    public void SetOtherInfo(DBVector3 thing)
    {
        num_go.SetActive(false);
        ItemCell.Show(item_tf, thing._value_x, thing._value_y);
    }

    public void SetState(int state)
    {
        isClaimed = state == Claimed;
        tag_spr.Node.SetActive(state is Ready or Claimed);
        if (state is Ready or Claimed) tag_spr.SpriteName = isClaimed ? "img_ylql" : "img_lsmb_klq";
        mask_go.SetActive(isFar || isClaimed);
    }

    /// <summary>It is not reached yet.</summary>
    public void SetMask(bool far)
    {
        isFar = far;
        mask_go.SetActive(isFar || isClaimed);
    }

    private void Tap(int item, int type, bool canGet)
    {
        if (canGet && node is { nState: Ready }) ModelManager.Instance.Get<DragonGodTargetViewData>().Send_GetExpReward(type, node.nId);
        else Global.ShowItemTips(item);
        Global.OpenCloseSound();
    }
}
