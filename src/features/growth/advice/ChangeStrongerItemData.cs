using ChangeStronger;
using LogicLibrary;

namespace Lantern;

/// <summary>One piece of advice: how far the player is, or how good the way is, and the button that leads there.</summary>
public sealed partial class ChangeStrongerItemData : Component
{
    /// <summary>The <c>showtype</c> of a row with a bar; any other has stars.</summary>
    public const int Progress = 1;

    private const int Percent = 100;

    public BecomeStrong_infoDB? mDB { get; private set; }

    public ChangeStrongerInfo? mInfo { get; private set; }

    private static ChangeStrongerLogic mLogic => ModelManager.Instance.Get<ChangeStrongerLogic>();

    /// <summary>Empty for a function that no level opens.</summary>
    public static string OpeningText(int function) => JsonDB.Get_system_openDB(function) is null ? ""
        : Global.GetTip("TIP_CHANGESTRONG_LEVELTIP",
            Global.GetTotalLevelString(SystemOpenUtil.GetUIDOPenLevel(function), true, false, false));

    public void SetDB(BecomeStrong_infoDB row)
    {
        ClearInfo();
        mDB = row;
        Fresh();
    }

    public void ClearInfo()
    {
        (mDB, mInfo) = (null, null);
        (pro_spr.FillAmount, pro_lbl.Text, state_lbl.Text) = (0, "", "");
    }

    public void Fresh()
    {
        if (mDB is not { } row) return;
        Icon.Set(icon_tex, row._icon);
        (name_lbl.Text, des_lbl.Text) = (row._name, row._des);
        pro_go.SetActive(row._showtype == Progress);
        star_go.SetActive(row._showtype != Progress);
        foreach (var (i, star) in list_Stars.Index()) star.SetActive(i < row._star);

        var keys = row._child_config.Split(';', StringSplitOptions.RemoveEmptyEntries);
        var open = SystemOpenUtil.CheckUIDOpen(row._panel_id.ToString());
        goto_btn.SetActive(keys.Length == 0 && open);
        openlvl_lbl.Text = keys.Length > 0 || open ? "" : OpeningText(row._panel_id);
        foreach (var (i, cell) in cachedSubItems.Index())
        {
            cell.Node.SetActive(i < keys.Length);
            if (i < keys.Length) cell.SetDBKey(keys[i].QXToInt());
        }
    }

    public void SetInfo(ChangeStrongerInfo entry)
    {
        mInfo = entry;
        FreshProInfo();
    }

    /// <summary>A row without a maximum keeps its empty bar.</summary>
    public void FreshProInfo()
    {
        if (mInfo is null || mLogic.GetMaxPower(mDB) is not (> 0 and var most)) return;
        var share = mInfo.nValue / (float)most;
        pro_spr.FillAmount = share;
        pro_lbl.Text = $"{MathF.Round(share * Percent)}%";
        state_lbl.Text = mLogic.GetStateStr((int)(share * Percent));
    }

    public void GotoClick()
    {
        if (mDB is not null) SystemOpenUtil.OpenPanel(mDB._panel_id);
    }
}

/// <summary>One of several ways under a piece of advice. A closed one is grey, and says why when it is pressed.</summary>
public sealed partial class ChangeStrongerSubItemData : Component
{
    private const int OpenedByStory = 2;

    public BecomeStrongInfoSubclassDB? mDB { get; private set; }

    public void SetDBKey(int key)
    {
        mDB = JsonDB.Get_BecomeStrongInfoSubclassDB(key);
        Icon.Set(icon_tex, mDB?._icon ?? "");
        (name_lbl.Text, des_lbl.Text) = (mDB?._name ?? "", mDB?._des ?? "");
        var function = mDB?._panel_id ?? 0;
        var open = SystemOpenUtil.CheckUIDOpen(function.ToString());
        Global.SetGreyRecursively(goto_btn, !open);
        openLvl_lbl.Text = open ? ""
            : JsonDB.Get_system_openDB(function)?._t_type == OpenedByStory ? Global.GetTip("TIP_CHANGESTRONG_OPENTIPS")
            : ChangeStrongerItemData.OpeningText(function);
    }

    public void GotoClick()
    {
        if (mDB is not null) SystemOpenUtil.OpenPanel(mDB._panel_id);
    }
}
