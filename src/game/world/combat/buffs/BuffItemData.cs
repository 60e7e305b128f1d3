using System.Numerics;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>A blessing or an ailment in words: what it does and how long.</summary>
public sealed partial class BuffItemData : Component
{
    private const int Passive = 1;
    private const int ExperienceWine = 15;
    private const int Width = 210;
    private const int Left = -106;
    private const int Right = 99;

    private InterStatus? ns;
    private buff_msgDB? def;
    private int written;

    public int buffId => def?._id ?? 0;

    public void Init(InterStatus status, buff_msgDB row)
    {
        (ns, def, written) = (status, row, -1);
        Icon.Set(icon_spr, row._icon.ToString());
        name_lbl.Text = row._name;
        desp_lbl.Text = StringHelper.ReplaceDesc(row._desc, status.paramList);
        ShowDescription();
        var wine = JsonDB.bufftriggerDBDict.Values.FirstOrDefault(trigger => trigger._buff_type_id == row._id) is { _model_id: ExperienceWine };
        freeze_go.SetActive(wine && status.paramList.Count > 1);
        freezeBtn_lbl.Text = Global.GetTip(IsFrozen ? "PHU_JieDong" : "PHU_DongJie");
    }

    /// <summary>Experience wine can wait until it is needed.</summary>
    public void FreezeClick()
    {
        Global.OpenCloseSound();
        Global.mInterClient.OrNull()?.LuaMsg("DiGongGuaJi", 102, "");
    }

    protected override void OnUpdate()
    {
        if (ns is null || ns.passive == Passive || IsFrozen || ns.nowDura == written) return;
        written = ns.nowDura;
        name_lbl.Text = $"{def!._name}   {TimeFormatHelper.BuildTimeString(written)}";
    }

    private bool IsFrozen => freeze_go.ActiveSelf && ns is { paramList: [_, not 0, ..] };

    /// <summary>What is longer than its place passes by.</summary>
    private void ShowDescription()
    {
        var node = desp_lbl.Node;
        Motion.Kill(node);
        node.LocalPosition = node.LocalPosition with { X = Left };
        if (desp_lbl.Width <= Width) return;
        var way = desp_lbl.Width - Right + Left;
        Motion.Move(node, node.LocalPosition with { X = Right - desp_lbl.Width }, 2 + way / 40f).After(1).Loops(-1, thereAndBack: true);
    }
}
