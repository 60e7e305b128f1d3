/*
 * Passes each action on the notice window to the logic by method name, then announces it as a
 * message for scripts. OnCreate loads and binds that logic before anything else is forwarded. Each
 * list row is a BullebtinItemView, which keeps its notice and index and hands both back to the
 * window when clicked; the window's logic then decides what to show.
 */
namespace Lantern;

/// <summary>Notices of the publisher. What it does lies in <see cref="LogicLibrary.BullentinControllerLogic"/>.</summary>
public sealed partial class BullentinControllerView : CustomBehavior
{
    /// <summary>Of the titles in the list.</summary>
    public Colour selectColor, unSelectColor;

    public override void Init(object? param)
    {
        CallMethodOneParam("Init", param);
        Tell("Init", new Dictionary<string, object?> { ["this"] = this, ["param"] = param });
    }

    public void ShowDetail_Click(int id, BullentinData? notice = null)
    {
        // The logic needs only the index; the notice itself travels just in the message to
        // scripts.
        CallMethodOneParam("ShowDetail_Click", id);
        Tell("ShowDetail_Click", new Dictionary<string, object?> { ["this"] = this, ["id"] = id, ["param"] = notice });
    }

    public void DestroyPrefabs()
    {
        CallMethodNoParam("DestroyPrefabs");
        Tell("DestroyPrefabs", this);
    }

    // For scripts that add such tabs

    public void GongGao_Click() => Tell("GongGao_Click", this);

    public void FAQ_Click() => Tell("FAQ_Click", this);

    public void About_Click() => Tell("About_Click", this);

    public void PlaySound()
    {
        Global.OpenCloseSound();
        Tell("PlaySound", this);
    }

    public void Close()
    {
        UIManager.GetInstance().Close("bullentinpanel");
        Tell("Close", null);
    }

    protected override void OnCreate()
    {
        // Bind stores this view in the logic, and the logic's other methods work on it, so load
        // and bind must come first, in this order.
        LoadLogic("BullentinControllerLogic");
        CallMethodOneParam("Bind", this);
        PopupFrame.Show(pubParent, Global.GetTip("LOGIN_NOTICES"), Close, 880, 500);
    }

    protected override void OnDestroy() => Tell("OnDestroy", this);

    /// <summary>For scripts, which hear of each step.</summary>
    private static void Tell(string step, object? param) => MsgDispatch.SendMsg("BullentinController_" + step, param, true);
}

/// <summary>One notice in the list.</summary>
public sealed partial class BullebtinItemView : Component
{
    public BullentinControllerView? mTarget;
    public BullentinData? mData;
    public int mId;

    /// <summary>
    /// Notices mark a line break as [br]: "a[br]b" gives two lines. Only this lower-case spelling
    /// is replaced.
    /// </summary>
    public static string TipStringHander(string text) => text.Replace("[br]", "\n");

    /// <summary>For scripts: empty for a path without a folder.</summary>
    public static string GetFileName(string path) => path.Contains('/') ? path[(path.LastIndexOf('/') + 1)..] : "";

    public void SetData(BullentinControllerView panel, BullentinData notice, int index)
    {
        (mTarget, mData, mId) = (panel, notice, index);
        name_lbl.Text = notice.Title;
        // Only these four types have a mark: "2" picks img_gg_xbq2. With another value the mark is
        // hidden and its old sprite name is left alone.
        var known = notice.Tpye is "1" or "2" or "3" or "4";
        state_spr.Node.SetActive(known);
        if (!known) return;
        state_spr.SpriteName = "img_gg_xbq" + notice.Tpye;
        state_spr.MakePixelPerfect();
    }

    /// <summary>
    /// Does nothing until SetData has set the target, or once the window is gone.
    /// </summary>
    public void CheckDetail_Click() => mTarget.OrNull()?.ShowDetail_Click(mId, mData);
}
