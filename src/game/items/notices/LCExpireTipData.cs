/*
 * Queues the card named by an expiry report and shows it for some seconds. OnUpdate ticks once a
 * second: while isPlay is false it takes a card from idList and starts ShowObj, and it counts
 * ShowingTime down to HideObj. isPlay is set on taking a card and cleared by HideObj, so a new
 * card waits until the notice before it is leaving. Clear puts the node away after the shrink, and
 * the next showing has to undo that.
 */
using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>Slides onto the main screen when the time of a spirit pet has run out, with the card that brings it back.</summary>
public sealed partial class LCExpireTipData : Component
{
    /// <summary>Carries the bytes of a <see cref="spiritPet.S_C_ExpireWindow"/>.</summary>
    public const string Expired = "S_C_ExpireWindow";

    private const int SpiritPets = 1175;
    private const int Stay = 10;
    private const int FrameSize = 68;
    private const float SlideIn = 0.2f;
    private const float AnimDura = 0.1f;

    private static readonly Vector3 Inside = new(-279, 405, 0);
    private static readonly Vector3 Outside = new(110, 405, 0);
    private static readonly Wait BetweenShakes = Wait.Seconds(5);

    public readonly Queue<int> idList = [];

    /// <summary>Seconds until it leaves.</summary>
    public int ShowingTime;
    public bool isPlay;
    public int mTypeId;

    /// <summary>The spirit pet that is shown.</summary>
    public int lcID;

    /// <summary>The one whose card waits in the queue.</summary>
    private int waitingPet;
    private float time;

    /// <summary>Only the latest report waits.</summary>
    public void ExpireWindow(object? param)
    {
        // Cleared before the report is read, so a report that names an unknown pet also drops the
        // card that waited.
        idList.Clear();
        var report = Global.ProtoDeserialize<spiritPet.S_C_ExpireWindow>(param is byte[] bytes ? new MemoryStream(bytes) : param as Stream);
        if (report is null || JsonDB.Get_spirit_petDB(report.typeID) is not { } pet) return;
        // Kept apart from lcID, because the notice on screen still opens its own pet until ShowObj
        // takes this one over.
        waitingPet = pet._id;
        idList.Enqueue(pet._act_card_id._key);
    }

    public IEnumerator ShowObj(int id)
    {
        // The notice before may still be shrinking.
        Motion.Kill(mObj, complete: true);
        // Follows the kill, since a shrink ends in Clear, which switches the node off.
        mObj.SetActive(true);
        (ShowingTime, mTypeId, lcID) = (Stay, id, waitingPet);
        // Without an item row nothing slides in, but ShowingTime is already set, so the countdown
        // still reaches HideObj and frees isPlay.
        if (InterClient.mItemDesp2.GetValueOrDefault(id)?._DB is not { } row) yield break;
        mName.Text = $"{TipParts.NameOf(row)}[-]";
        ButtonFont.Text = Global.GetTip("F_look");
        BGLabel.Text = Global.GetTip("LCE_T_D_11422");
        EquipUtil.AddItemEffect(mQua, row._quality, FrameSize);
        Icon.Set(mIcon, row._icon_id.ToString());
        yield return null;
        // HideObj may have run during the frame waited; sliding in then would bring a closed
        // notice back.
        if (isPlay) PlayTweenScale(true);
    }

    /// <summary>It slides in, and shrinks away.</summary>
    public void PlayTweenScale(bool show)
    {
        Motion.Kill(mObj);
        if (!show)
        {
            Motion.Scale(mObj, Vector3.Zero, AnimDura).Then(Clear);
            return;
        }
        // Clear leaves the scale at zero, with which the slide would be invisible.
        mObj.LocalScale = Vector3.One;
        Motion.Move(mObj, Inside, SlideIn).Then(() => StartRoutine(PlayDoShake()));
    }

    public IEnumerator PlayDoShake()
    {
        Global.DoShake(item);
        yield return BetweenShakes;
        Global.DoShake(item);
    }

    public void HideObj()
    {
        (ShowingTime, isPlay) = (0, false);
        PlayTweenScale(false);
    }

    public void ClickShowLog() => SystemOpenUtil.OpenPanel(SpiritPets, lcID); // may be absent

    public void ClickItem() =>
        MsgDispatch.SendMsg(DataLibrary.ItemTipsViewData.ShowTips, new Dictionary<string, object> { ["typeid"] = mTypeId }, true);

    public void Close()
    {
        Global.OpenCloseSound();
        HideObj();
    }

    protected override void OnCreate()
    {
        this.Listen<object?>(Expired, ExpireWindow);
        Clear();
    }

    protected override void OnUpdate()
    {
        if ((time += Clock.Delta) < 1) return;
        // Takes off one second instead of starting at zero: at 1.02 the 0.02 carries over, so the
        // countdown does not lag.
        time--;
        if (!isPlay && idList.TryDequeue(out var id))
        {
            isPlay = true;
            StartRoutine(ShowObj(id));
        }
        if (ShowingTime <= 0) return;
        // From 10 the label reads 9 down to 1, and the tenth step hides the notice.
        if (--ShowingTime < 1) HideObj();
        else ButtonFont.Text = $"{Global.GetTip("F_look")} ({ShowingTime})";
    }

    private void Clear()
    {
        mObj.PlaceLocally(Outside, Vector3.Zero, Vector3.Zero);
        mObj.SetActive(false);
        BGLabel.Text = mName.Text = ButtonFont.Text = "";
        mQua.SpriteName = "wupink_0";
        Icon.Clear(mIcon);
    }
}
