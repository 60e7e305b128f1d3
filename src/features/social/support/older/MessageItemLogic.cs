/*
 * Fills one cell of the older panel's list and acts when it is chosen. SetData copies the question
 * out of the message and writes title, status and time on the cell. SeletItem marks the cell, has
 * the panel show its texts and leaves its id and status there.
 */
using Lantern;

namespace LogicLibrary;

public sealed class MessageItemLogic
{
    public CustomerServicePanelData mTarget = null!;
    public string mTitle = "";
    public string mContent = "";
    public string mReplyContent = "";
    public int mType;
    public int mStatus;
    public int mTime;

    private readonly HostMessages<MessageItemData> host = new("MessageItemData");

    public MessageItemLogic()
    {
        host.Hear("SetData", SetData);
        host.Hear("SeletItem", SeletItem);
    }

    public MessageItemData DataClass => host.Host!;

    public void SetData(object? param)
    {
        mTarget = BusParam.Get<CustomerServicePanelData>(param, "Target")!;
        var item = BusParam.Get<EmailItemParam>(param, "itemParam")!;
        (DataClass.mId, mTitle, mContent, mReplyContent) = (item.id, item.title, item.content, item.reply);
        (mType, mStatus, mTime) = (item.type, item.status, item.time);
        DataClass.Text.Text = Global.GetTip("M_I_L_10720", mTitle);
        ServiceMarks.Show(mStatus, DataClass.state_lbl, DataClass.State_Icon, "img_hongsebiao3", "img_lvsebiao3");
        SetTime();
        // The cell must be in ItemList before SetData runs, since an empty list throws here. The
        // first cell meets its own id, set above, and so is chosen as soon as it is filled.
        if (mTarget.ItemList[0].mId == DataClass.mId) SeletItem(null);
    }

    public void SetTime() => DataClass.Date.Text = $"{TimeFormatHelper.GetDateTimeFrom1970Ticks(mTime):yyyy-M-d  HH:mm:ss}";

    public void SeletItem(object? param)
    {
        SeletMessage();
        SendContent();
        (mTarget.mNowStatus, mTarget.mNowId) = (mStatus, DataClass.mId);
    }

    /// <summary>
    /// Walks the whole list, so that the cell chosen before loses its mark.
    /// </summary>
    public void SeletMessage() => mTarget.ItemList.ForEach(cell => cell.Effect.SetActive(cell.mId == DataClass.mId));

    public void SendContent() => mTarget.ShowContent(mContent, mType, mStatus, mReplyContent);
}
