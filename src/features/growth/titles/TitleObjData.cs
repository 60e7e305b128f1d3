/*
 * Shows one title in the list and reports clicks on it. Click_Title sends Choice as a message,
 * which TitleData takes as the new selection. The entry also hears news of its own title, so it is
 * redrawn even when another title is chosen.
 */
using LogicLibrary;
using TitleSystem;

namespace Lantern;

/// <summary>A title in the list of the panel.</summary>
public sealed partial class TitleObjData : Component
{
    public const string Clicked = "Title_Title_Click";

    public TitleDate? mDate;
    public TitleData? panleData;

    /// <summary>
    /// The keys are those that TitleData.Click_Title reads.
    /// </summary>
    public Dictionary<string, object?> Choice => new() { ["titleobj"] = this, ["titledate"] = mDate };

    public void InitDate(TitleDate date)
    {
        mDate = date;
        SetFont();
    }

    public TitleDate? getDate() => mDate;

    public void Click_Title()
    {
        Global.OpenCloseSound();
        MsgDispatch.SendMsg(Clicked, Choice, true);
    }

    public void SetFont()
    {
        if (mDate is not { } title) return;
        label_Font.Text = title is { IsCustom: true, IsOwned: true } ? title.customName ?? "" : title._DB._t_title;
        dress_go.SetActive(title.t_state == TitleDate.Worn);
        sprite_RedPoint.Node.SetActive(title.CanActivate);
        // Grey is left for titles that are neither owned nor earned.
        Global.SetGrey(sprite_bg, label_Font, !title.IsOwned && title.t_state != TitleDate.Earned);
        panleData.OrNull()?.Dress(this);
    }

    protected override void OnCreate()
    {
        panleData = Node.GetAbove<TitleData>();
        this.Listen<titleInfo>(TitleLogic.upTitle_Data, info =>
        {
            // Takes over just state and time; name and attributes come with Take in the panel.
            if (mDate?._DB._t_id != info.id) return;
            (mDate.t_state, mDate.t_ostime) = (info.state, info.ostime);
            SetFont();
        });
    }
}
