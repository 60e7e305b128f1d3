namespace Lantern;

/// <summary>A question in the list of the customer service.</summary>
public sealed partial class MessageItemNewView : Component, IServiceCell
{
    public const string stateSprName_1 = "img_weichuli";
    public const string stateSprName_2 = "img_yichuli";

    public int mType;
    public int mStatus;
    public int mTime;
    public string mTitle = "";
    public string mContent = "";
    public string mReplyContent = "";

    public Colour selectLabColor_1, selectLabColor_2, unSelectLabColor_1, unSelectLabColor_2;

    public CustomerServicePanelView mTarget = null!;

    public string mId { get; set; } = "";

    public void SetData(int index, IServicePanel target, EmailItemParam itemParam)
    {
        mTarget = (CustomerServicePanelView)target;
        (mId, mTitle, mContent, mReplyContent) = (itemParam.id, itemParam.title, itemParam.content, itemParam.reply);
        (mType, mStatus, mTime) = (itemParam.type, itemParam.status, itemParam.time);
        title_lbl.Text = Global.GetTip("M_I_L_10720", mTitle);
        ServiceMarks.Show(mStatus, state_lbl, state_spr, stateSprName_1, stateSprName_2);
        SetTime();
        if (mTarget.ItemList[0].mId == mId) SeletItem();
    }

    public void SetTime()
    {
        var written = TimeFormatHelper.GetDateTimeFrom1970Ticks(mTime);
        (dateTime_lbl.Text, dayTime_lbl.Text) = ($"{written:yyyy/M/d}", $"{written:HH:mm:ss}");
    }

    public void SeletItem()
    {
        SeletMessage();
        SendContent();
        (mTarget.mNowStatus, mTarget.mNowId) = (mStatus, mId);
    }

    public void Remove() => Node.Destroy();

    public void SeletMessage()
    {
        foreach (var cell in mTarget.ItemList)
        {
            var chosen = cell.mId == mId;
            cell.effect_spr.Node.SetActive(chosen);
            cell.select_spr.Node.SetActive(chosen);
            cell.dateTime_lbl.Colour = chosen ? selectLabColor_1 : unSelectLabColor_1;
            cell.dayTime_lbl.Colour = cell.title_lbl.Colour = chosen ? selectLabColor_2 : unSelectLabColor_2;
        }
    }

    public void SendContent() => mTarget.ShowContent(mContent, mType, mStatus, mReplyContent);
}

/// <summary>How a question stands, in a word and a picture.</summary>
internal static class ServiceMarks
{
    public static void Show(int status, Label word, Sprite picture, string waiting, string answered)
    {
        if (status is not (1 or 2)) return;
        word.Text = Global.GetTip(status == 2 ? "MessageItemTips" : "MessageItemTips_1");
        picture.SpriteName = status == 2 ? answered : waiting;
    }
}
