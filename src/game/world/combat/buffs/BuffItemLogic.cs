using Lantern;

namespace LogicLibrary;

public sealed class BuffItemLogic(BuffItemData data)
{
    private const int Passive = 1;
    private const int ExperienceWine = 15;
    private const int Width = 210, Left = -106, Right = 99;

    public InterStatus? ns;
    public buff_msgDB? def;
    public bool expWineBuffIs;

    /// <summary>It shows no time: it has none, or is frozen.</summary>
    public bool stopIs = true;

    private int? written;

    public void Init(InterStatus status, buff_msgDB row)
    {
        (ns, def, written, stopIs) = (status, row, null, status.passive == Passive);
        Icon.Set(data.icon_spr, row._icon.ToString());
        data.name_lbl.Text = row._name;
        data.desp_lbl.Text = StringHelper.ReplaceDesc(row._desc, status.paramList);
        TryMoveLabel2();
        ExpWineBuff(status);
        RefreshTime();
    }

    public void RefreshTime()
    {
        if (stopIs || ns!.nowDura == written) return;
        written = ns.nowDura;
        data.name_lbl.Text = $"{def!._name}   {TimeFormatHelper.BuildTimeString(ns.nowDura)}";
    }

    /// <summary>Freezes the wine or lets it run again.</summary>
    public void SettingTimerState() => ToServer.DiGongGuaJi.FreezeOrResumeExperienceBonus();

    /// <summary>Experience wine can wait until it is needed; its second value says that it does.</summary>
    private void ExpWineBuff(InterStatus status)
    {
        var trigger = JsonDB.bufftriggerDBDict.Values.FirstOrDefault(trigger => trigger._buff_type_id == status.id);
        expWineBuffIs = trigger is { _model_id: ExperienceWine };
        var freezes = expWineBuffIs && status.paramList.Count > 1;
        data.freeze_go.SetActive(freezes);
        if (!freezes) return;
        stopIs = status.paramList[1] != 0;
        data.freezeBtn_lbl.Text = Global.GetTip(stopIs ? "PHU_JieDong" : "PHU_DongJie");
    }

    /// <summary>What is longer than its place passes by.</summary>
    private void TryMoveLabel2()
    {
        var (node, width) = (data.desp_lbl.Node, data.desp_lbl.Width);
        Motion.Kill(node);
        node.LocalPosition = node.LocalPosition with { X = Left };
        if (width <= Width) return;
        var way = width - Right + Left;
        Motion.Move(node, node.LocalPosition with { X = Right - width }, 2 + way / 40f).After(1).Loops(-1, thereAndBack: true);
    }
}
