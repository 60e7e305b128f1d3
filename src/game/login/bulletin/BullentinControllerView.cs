namespace Lantern;

/// <summary>Notices of the publisher. What it does lies in <see cref="LogicLibrary.BullentinControllerLogic"/>.</summary>
public sealed partial class BullentinControllerView : CustomBehavior
{
    private const string Logic = "BullentinControllerLogic";

    /// <summary>Of the titles in the list.</summary>
    public Colour selectColor, unSelectColor;

    public override void Init(object? param) => CallMethodOneParam("Init", param);

    public void ShowDetail_Click(int id) => CallMethodOneParam("ShowDetail_Click", id);

    public void DestroyPrefabs() => CallMethodNoParam("DestroyPrefabs");

    // For scripts that add such tabs

    public void GongGao_Click() => MsgDispatch.SendMsg("BullentinController_GongGao_Click", this, true);

    public void FAQ_Click() => MsgDispatch.SendMsg("BullentinController_FAQ_Click", this, true);

    public void About_Click() => MsgDispatch.SendMsg("BullentinController_About_Click", this, true);

    public void PlaySound() => Global.OpenCloseSound();

    public void Close() => UIManager.GetInstance().Close("bullentinpanel");

    protected override void OnCreate()
    {
        LoadLogic(Logic);
        CallMethodOneParam("Bind", this);
        var frame = PubBgPrefabView.BuildPubBgPrefabParam(Global.GetTip("LOGIN_NOTICES"), pubParent, Close, PubBgPrefabType.BgType1, 880, 500);
        MsgDispatch.SendMsg(LocalMsgType.SHOW_PUBBGPREFAB, frame, true);
    }
}

/// <summary>One notice in the list.</summary>
public sealed partial class BullebtinItemView : Component
{
    public BullentinControllerView? mTarget;
    public BullentinData? mData;
    public int mId;

    public static string TipStringHander(string text) => text.Replace("[br]", "\n");

    /// <summary>For scripts: empty for a path without a folder.</summary>
    public static string GetFileName(string path) => path.Contains('/') ? path[(path.LastIndexOf('/') + 1)..] : "";

    public void SetData(BullentinControllerView panel, BullentinData notice, int index)
    {
        (mTarget, mData, mId) = (panel, notice, index);
        name_lbl.Text = notice.Title;
        var known = notice.Tpye is "1" or "2" or "3" or "4";
        state_spr.Node.SetActive(known);
        if (!known) return;
        state_spr.SpriteName = "img_gg_xbq" + notice.Tpye;
        state_spr.MakePixelPerfect();
    }

    public void CheckDetail_Click() => mTarget.OrNull()?.ShowDetail_Click(mId);
}
