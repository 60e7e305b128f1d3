using Activitywindow;
using Lantern;

namespace LogicLibrary;

/// <summary>Asks for one activity in the way that was chosen.</summary>
public sealed class BackItemLogic
{
    private const int ForNothing = 1, ForGold = 2, ForJade = 3;
    private const int Width = 552, Height = 378;

    private readonly HostMessages<BackItemData> host = new(nameof(BackItemData));

    public BackItemLogic()
    {
        host.Hear("SetData", SetData);
        host.Hear("JinBi", JinBi);
        host.Hear("ZhuanShi", zhuanShi);
        host.Hear("Button_Click", Button_Click);
        host.Hear("Colse", _ => Colse());
    }

    public BackItemData DataClass => host.Host!;

    public int id { get; private set; }

    public void SetData(object? param)
    {
        var (row, times) = (BusParam.Get<Dictionary<string, object>>(param, "jsonData"), BusParam.Get<int>(param, "getBackTime"));
        id = Number("id");
        ShowFrame("RETRIEVE_WHICH");
        DataClass.jinB.Text = Global.GetTip("RETRIEVE_IN_FULL");
        (DataClass.gold_lbl.Text, DataClass.jade_lbl.Text) = ($"{Number("need_gold") * times}", $"{Number("need_diamond") * times}");
        var entry = BusParam.Get<FindBackData>(row, "findData");
        ItemCell.Fill(DataClass.iconGird, TaskZhaoHuiItemLogic.InFull(entry, JsonDB.Get_ActivitywindowDB(id)));

        int Number(string name) => QXUtil.ParseInt(row?.GetValueOrDefault(name)?.ToString());
    }

    public void JinBi(object? param) => Offer(param, "T_Z_H_I_3", "B_I_L_10968", ForGold);

    public void zhuanShi(object? param) => Offer(param, "T_Z_H_I_4", "B_I_L_10970", ForJade);

    private void Offer(object? param, string title, string price, int way)
    {
        ShowFrame(title);
        DataClass.jinB.Text = Global.GetTip(price, BusParam.Get<string>(param, "msg"));
        if (JsonDB.Get_ActivitywindowDB(id) is not { } row) return;
        var entry = BusParam.Get<FindBackData>(param, "findData");
        var gifts = way == ForGold ? TaskZhaoHuiItemLogic.InPart(entry, row) : TaskZhaoHuiItemLogic.InFull(entry, row);
        ItemCell.Fill(DataClass.iconGird, gifts);
        DataClass.ways_go.SetActive(false);
        DataClass.OK_Btn.SetActive(true);
        DataClass.OK_Btn.OnClick(() => Take(way));
    }

    private void Button_Click(object? param)
    {
        var way = BusParam.Get<string>(param, "num") switch { "0" => ForNothing, "1" => ForGold, "2" => ForJade, _ => 0 };
        Take(way);
    }

    private void Take(int way)
    {
        if (way != 0) ToServer.activitywindow.RetrieveOneActivity(id * 10 + way);
        Colse();
        MsgDispatch.SendMsg(LocalMsgType.ZHAOHUI_REPOSITION, null, true);
    }

    private void ShowFrame(string title) => PopupFrame.Show(DataClass.Node, Global.GetTip(title), Colse, Width, Height);

    private void Colse()
    {
        UIManager.GetInstance().RemoveInternalPanelLayer(DataClass.Node);
        DataClass.Node.Destroy();
    }
}
