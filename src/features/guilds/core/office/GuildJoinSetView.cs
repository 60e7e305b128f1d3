namespace Lantern;

/// <summary>Whom the guild takes in.</summary>
public sealed partial class GuildJoinSetView : Component
{
    /// <summary>1: everybody who asks is in.</summary>
    public uint auto;

    private TickBox box = null!;

    public int mLv { get; private set; }

    /// <summary>Emptied, the field shows the level of now again.</summary>
    public void InputChange()
    {
        if (GuildInput.KeepDigits(mInput, int.MaxValue) is { } level) mLv = (int)level;
        else if (mInput.Value.Length == 0) mLv = My.Character.mGuildLimitLevel;
    }

    /// <summary>Whoever may not change them hears it from the server.</summary>
    public void OnClickSure()
    {
        if (GuildUtil.Rights is { _canApprovalJoin: 1 }) Global.Alert("GUILD_TERMS_SAVED", true);
        My.Session.ChangeGuildSet(My.Character.mGuildName, auto, mLv, 0);
        Close();
    }

    protected override void OnCreate()
    {
        PopupFrame.Show(bg_tf, Global.GetTip("u_32"), Close);
        box = TickBox.On(gou_go, gouGo_go, on => auto = on ? 1u : 0);
        box.IsOn = My.Character.mGuildSet == 1;
        auto = box.IsOn ? 1u : 0;
        mLv = My.Character.mGuildLimitLevel;
        mInput.DefaultText = $"{mLv}";
    }

    private static void Close() => UIManager.GetInstance().Close("guildjoinset");

    private void SureClick() => OnClickSure();

    private void CancelClick() => Close();
}
