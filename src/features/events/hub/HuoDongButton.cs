namespace Lantern;

/// <summary>
/// What the number of a state makes of a button on an event's page. Without a caption there is a stamp in its place, or nothing.
/// </summary>
public readonly record struct HuoDongButton(RewardState State, string Caption, string Stamp = "", bool IsClickable = true)
{
    private const string Claimed = "img_flylqzhang", NotReached = "img_weidacheng", Reached = "img_yidacheng";

    public static HuoDongButton Of(int state, bool isFreeOffer) => state switch
    {
        1 => new(RewardState.Ready, Global.GetTip("H_D_C_D_11388")),
        2 when isFreeOffer => new(RewardState.Waiting, Global.GetTip("B_X_I_1")),
        2 => new(RewardState.Claimed, "", Claimed, false),
        3 => new(RewardState.Go, Global.GetTip("H_D_C_D_11389")),
        4 or 6 => new(RewardState.Waiting, "", NotReached, false),
        5 => new(RewardState.Waiting, "", Reached, false),
        7 => new(RewardState.Waiting, Global.GetTip("H_D_C_D_11390")),
        8 => new(RewardState.Ready, Global.GetTip("H_D_C_D_11390")),
        9 => new(RewardState.Waiting, Global.GetTip("H_D_C_D_11391"), IsClickable: false),
        10 => new(RewardState.Go, Global.GetTip("H_D_C_D_11392")),
        11 => new(RewardState.Go, Global.GetTip("H_D_C_D_11393")),
        12 => new(RewardState.Go, Global.GetTip("VIPT_1")),
        13 => new(RewardState.Go, Global.GetTip("H_D_C_D_11394")),
        _ => new(RewardState.Waiting, Global.GetTip("H_D_C_D_11388")),
    };

    public void Show(Node button, Sprite stamp)
    {
        StateButton.Show(button, State, redPoint: button.Find("red"), caption: Caption);
        button.SetActive(Caption.Length > 0);
        stamp.Node.SetActive(Stamp.Length > 0);
        if (Stamp.Length == 0) return;
        stamp.SpriteName = Stamp;
        stamp.MakePixelPerfect();
    }
}
