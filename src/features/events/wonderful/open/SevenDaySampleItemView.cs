using DataLibrary;

namespace Lantern;

/// <summary>One task of the first seven days, below the little map: a tap leads on.</summary>
public sealed partial class SevenDaySampleItemView : Component
{
    private const string Open = "[FF8A70]", Done = "[45bc55]";

    public QiTianLe.TaskDataNode? taskNode;

    public void InitData(QiTianLe.TaskDataNode node)
    {
        taskNode = node;
        redPoint_go.SetActive(node.nState == 1);
        if (JsonDB.Get_QiTianLeDB(node.nId) is not { } task) return;
        var open = node.nProgress < task._param1;
        content_lbl.Text =
            $"{task._desc} {(open ? Open : Done)}{node.nProgress}/{task._param1} ({Global.GetTip(open ? "UIM_R_10505" : "p_10180")})";
    }

    protected override void OnCreate() => bg_go.OnClick(Tapped);

    private void Tapped()
    {
        switch (taskNode)
        {
            case null: break;
            case { nState: 1 }: SystemOpenUtil.OpenPanel(Functions.SevenDays); break;
            case { nState: 0, nId: var id }:
                if (JsonDB.Get_QiTianLeDB(id) is not { } task) break;
                UIManager.GetInstance().Close(UIManager.WindowName);
                SystemOpenUtil.OpenPanel(task._panel_id.QXToInt());
                break;
            default: ModelManager.Instance.Get<WonderfulActivityViewData>().Send_GetTask(taskNode.nId); break;
        }
    }
}
