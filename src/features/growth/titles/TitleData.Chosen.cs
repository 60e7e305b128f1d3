/*
 * Holds the chosen title and draws what depends on it: picture, name, attributes, time left and
 * the operation button. Click_Title is the way in: it sets curSelectTitle and curSelectTitleObj
 * together, and the drawing methods it then calls read their input from these fields.
 * Click_OperationBtn sends a request that depends on the title's state and changes nothing of the
 * title itself; the server's news comes back through Receive_UpTitleData, which runs Click_Title
 * again. The totals of all titles take a separate path, through Receive_TitleSysAttributeChange.
 */
namespace Lantern;

// The chosen title, its button, and what all titles give together.
public sealed partial class TitleData
{
    /// <summary>
    /// In seconds, both limits and divisors for TimeLeft. The division drops the rest: 90000
    /// seconds show as 1 with the text T_D_11225, 3599 as 59 with T_D_11227.
    /// </summary>
    private const int Minute = 60, Hour = 3600, Day = 86400;

    public string SelectBgSprName = "btn_jsch1_bq1", UnSelectBgSprName = "btn_jsch2_bq2";
    public Colour SelectLblColor, UnSelectLblColor;
    public TouchArea sprite_UseButtonCollider = null!;
    public TitleDate? curSelectTitle;
    public TitleObjData? curSelectTitleObj;

    /// <summary>
    /// The countdown that writes to label_time; SetTime stops it before starting another.
    /// </summary>
    private Countdown? countdown;

    /// <summary>
    /// Sets the state before any choice: with no title, SetOperationButton leaves the button grey
    /// and untouchable.
    /// </summary>
    public void InitDefault()
    {
        (curSelectTitle, curSelectTitleObj) = (null, null);
        (label_TotalTitle.Text, label_time.Text) = (Global.GetTip("T_D_11223", 0), "");
        ShowValues(totalParam_sv, []);
        ShowValues(singleParam_sv, []);
        SetOperationButton();
    }

    public void Click_Title(object? param)
    {
        var entry = BusParam.Get<TitleObjData>(param, "titleobj");
        // Both the entry and its title are needed; if one is missing, the former choice stays.
        if (!entry || BusParam.Get<TitleDate>(param, "titledate") is not { } title) return;
        (curSelectTitleObj, curSelectTitle) = (entry, title);
        // Dress compares with curSelectTitleObj, so the fields are set first. Going through all
        // groups also takes the chosen look from the former entry.
        foreach (var one in entries.SelectMany(group => group)) Dress(one);
        FreshCurParam();
        ShowTitleTex(title._DB._t_id);
        // Has to follow ShowTitleTex, which writes the configured name to the same label.
        if (title is { IsCustom: true, customName.Length: > 0 }) titleName_lbl.Text = title.customName;
        SetOperationButton();
    }

    /// <summary>Gives an entry the look of the chosen one, or of the others.</summary>
    public void Dress(TitleObjData entry) => (entry.sprite_bg.SpriteName, entry.label_Font.Colour) =
        entry == curSelectTitleObj ? (SelectBgSprName, SelectLblColor) : (UnSelectBgSprName, UnSelectLblColor);

    public void ShowTitleTex(int titleId)
    {
        if (JsonDB.Get_titleDB(titleId) is not { } row) return;
        titleName_lbl.Node.SetActive(row._ty_pic != 0);
        titleName_lbl.Text = row._t_title;
        // A title without a _ty_pic has a picture under its own id, and its name label is hidden.
        // Title 12 with _ty_pic 0 loads picture 12; with _ty_pic 7 it loads picture 7 and shows
        // the name.
        TitlePicture.Load(tex_CurTitleTex, row._ty_pic != 0 ? row._ty_pic : titleId);
    }

    public void FreshCurParam()
    {
        if (curSelectTitle is not { _DB: var row } title) return;
        // A custom title not yet owned: the heading changes, and the first item of its cost is
        // shown if it has one.
        var unmade = title is { IsCustom: true, t_state: TitleDate.Missing or TitleDate.Earned };
        cutAttrTitle_lbl.Text = Global.GetTip(unmade ? "T_D_11228" : "T_P_1");
        activeItem_tf.SetActive(unmade && row._consume.Length > 0);
        if (activeItem_tf.ActiveSelf) ItemCell.ShowCost(activeItem_tf, row._consume[0]._key, row._consume[0]._value);
        // An owned custom title gives just the attributes picked for it, and none if attrKey is
        // null. Other titles list all they have.
        var given = row._attribute
            .Where(pair => title is not { IsCustom: true, IsOwned: true } || title.attrKey?.Contains(pair._key) == true);
        ShowValues(singleParam_sv, given.Select(pair => KeyValuePair.Create(pair._key, (long)pair._value)));
        label_CurTitelContent.Text = row._t_content;
        label_time.Node.SetActive(row._t_time >= 1 && title.IsOwned);
        SetTime();
    }

    public void SetTime()
    {
        // Stopped before the label is cleared, or the countdown of the former title would go on
        // writing into it.
        countdown.OrNull()?.Stop();
        label_time.Text = "";
        // Just owned titles with a time limit go further; with no seconds left the text for run
        // out appears at once.
        if (curSelectTitle is not { _DB._t_time: not 0, IsOwned: true } title) return;
        if (title.t_ostime > 0) countdown = Countdown.Start(label_time, title.t_ostime, RunOut, TimeLeft);
        else RunOut();

        void RunOut() => label_time.Text = Global.GetTip("T_D_11224");
    }

    public void SetOperationButton()
    {
        var title = curSelectTitle;
        tex_CurTitleTex.Colour = ColorFormatHelper.GetColor(title is null or { IsOwned: true } ? "white" : "black");
        label_btnLbael.Text = Global.GetTip(title?.t_state switch
        {
            TitleDate.Owned => "T_D_11220",
            TitleDate.Worn => "T_D_11221",
            _ => "A_Activite_true",
        });
        Global.SetGrey(sprite_UseButton, label_btnLbael, title is not ({ CanActivate: true } or { t_state: TitleDate.Owned }));
        // Wider than the rule for grey: a worn title has a grey button that still takes touches,
        // though Click_OperationBtn has no case for it.
        sprite_UseButtonCollider.Enabled = title is { CanActivate: true } or { IsOwned: true };
    }

    public void Click_OperationBtn()
    {
        Global.OpenCloseSound();
        switch (curSelectTitle)
        {
            case { t_state: TitleDate.Owned } title:
                ToServer.title.WearTitle(title._DB._t_id);
                break;
            // Stands before the plain Earned case, which would otherwise catch an earned custom
            // title. It asks the server for the state first; the name and attributes are picked in
            // a window of their own.
            case { IsCustom: true, t_state: TitleDate.Missing or TitleDate.Earned } title:
                isJihuoClick = true;
                ToServer.title.MayCustomTitleBeActivated(new() { nTitleId = title._DB._t_id });
                break;
            case { t_state: TitleDate.Earned } title:
                isJihuoClick = true;
                ToServer.title.ActivateTitle(title._DB._t_id);
                break;
        }
    }

    public void Receive_TitleSysAttributeChange()
    {
        // The message carries no values; they are read from the character, so OnFirstFrame can
        // call this too without any message.
        var totals = My.Character.mTitleAttributeDic;
        mPubPowerData.OrNull()?.SetPower(BusParam.Get<long>(totals, "powerNum"), false);
        label_TotalTitle.Text = Global.GetTip("T_D_11223", BusParam.Get<int>(totals, "titlenum"));
        if (totals.GetValueOrDefault("AttributeDatas") is Dictionary<int, long> values) ShowValues(totalParam_sv, values);
    }

    private static void ShowValues(ScrollView list, IEnumerable<KeyValuePair<int, long>> values)
    {
        AttributeLines.Fill(list.Node.GetBelow<Grid>()!, values.Select(pair =>
            new AttributeLine(Global.GetAttributeNameWithSpace(pair.Key, false, 0, false), Global.GetAttributeNum(pair.Key, pair.Value))));
        list.ResetPosition();
    }

    /// <summary>The last minute is not counted down.</summary>
    private string TimeLeft(int seconds) => seconds switch
    {
        >= Day => seconds / Day + Global.GetTip("T_D_11225"),
        >= Hour => seconds / Hour + Global.GetTip("T_D_11226"),
        >= Minute => $"{seconds / Minute:00}{Global.GetTip("T_D_11227")}",
        _ => label_time.Text,
    };
}
