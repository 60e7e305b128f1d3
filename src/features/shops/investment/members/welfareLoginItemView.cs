/*
 * Draws one login reward and sends the claim for it. SetInfo takes the days the player has come
 * and the server's entry, lets SetNode draw the state, looks up the table row and has CreateAward
 * fill the item cells from it. A click sends mDay, which SetInfo stored; the new state comes back
 * through the panel, which calls SetInfo again.
 */
using BlueDiamond;
using DataLibrary;

namespace Lantern;

/// <summary>What so many days bring.</summary>
public sealed partial class welfareLoginItemView : Component
{
    private const string Enough = "[0eac00]", TooFew = "[d32f1d]";
    private const int Soon = 0, Ready = 1, Claimed = 2;
    private const float Size = 0.85f;

    public LogInAwardNode? Award;
    public BlueDiamondLogInAwardsDB? DB;
    public int mDay;
    public string dayCol = "";

    public void SetInfo(int mDays, LogInAwardNode node)
    {
        SetNode(node);
        name_lbl.Text = Global.GetTip("P&C_B_W_P&6", node.nDays);
        dayCol = mDays < node.nDays ? TooFew : Enough;
        // The count stops at the goal: 9 days of 7 read "7/7" in the first colour, 3 days of 7
        // read "3/7" in the second.
        day_lbl.Text = $"{dayCol}{Math.Min(mDays, node.nDays)}/{node.nDays}";
        (DB, mDay) = (JsonDB.Get_BlueDiamondLogInAwardsDB(node.nDays), node.nDays);
        CreateAward();
    }

    public void SetNode(LogInAwardNode node)
    {
        Award = node;
        go_lbl.Text = Global.GetTip(node.nState switch { Soon => "W_S_T_D_11570", Ready => "B_P_Get", _ => "B_X_I_1" });
        (ground_spr.SpriteName, go_go.Get<Sprite>()!.SpriteName) = node.nState switch
        {
            Ready => ("row-gold", "button-red"),
            Claimed => ("row-off", "button-red"),
            _ => ("row", "button-grey"),
        };
        // Set in both cases, so that a button greyed by an earlier state gets its colour back.
        Global.SetGreyRecursively(go_go, node.nState == Claimed);
    }

    public void CreateAward()
    {
        // A day without a table row leaves the cells as they were.
        if (DB is null) return;
        ItemCell.Fill(loginItem_tf, DB._awards.Select(award =>
            new UtilItemParam { mTypeID = award._value_x, mZipNum = award._value_y, mLocalScale = new(Size, Size, Size) }));
    }

    public void PlaySound() => Global.OpenCloseSound();

    /// <summary>In every state: the server says why not.</summary>
    protected override void OnCreate() => go_go.OnClick(() =>
    {
        ModelManager.Instance.Get<CustomBuiltWelfareData>().Send_GetLoginAward(mDay);
        PlaySound();
    });
}
