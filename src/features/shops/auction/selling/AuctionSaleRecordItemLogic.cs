using ConsignmentAuction;
using Lantern;

namespace LogicLibrary;

/// <summary>Words what became of a good.</summary>
public sealed class AuctionSaleRecordItemLogic : AuctionLogic<AuctionSaleRecordItemData>
{
    private const int BoughtOut = 1101, BidWon = 1102, Received = 1103, Bought = 1104, Unsold = 1201, Sold = 1202;
    private const string End = "[-]";

    public void InitData(SCMsg_Event? line)
    {
        if (line is null || JsonDB.Get_itemdefDB(line.iParam1) is not { } row) return;
        var (tone, name, count) = (ColorFormatHelper.GetHexColorByQuality(row._quality, false, false), row._name, line.iParam2);
        var plain = ColorFormatHelper.NewGetPanelColorStr(NewPanelColor.brown_dark_11, true);
        (string What, string Result)? texts = line.iOptFlag switch
        {
            BoughtOut => (Global.GetTip("A_S_R_I_L_10574") + tone + name + End, Global.GetTip("A_S_R_I_L_10575")),
            BidWon => (Global.GetTip("A_S_R_I_L_10576") + tone + name + End, Global.GetTip("A_S_R_I_L_10575")),
            Received => ($"{plain}{Global.GetTip("Acquire_tip")}{End}{tone}{name}*{count}", ""),
            Bought => (Global.GetTip("A_S_R_I_L_10577", tone, name), Global.GetTip("A_S_R_I_L_10578")),
            Unsold => (tone + Global.GetTip("Market_Tip_1", name, count), Global.GetTip("A_S_R_I_L_10579")),
            Sold => (tone + Global.GetTip("Market_Tip_2", name, count), Global.GetTip("Acquire_tip")),
            _ => null,
        };
        if (texts is null) return;
        (mData.mNameLab.Text, mData.mResultLab.Text) = texts.Value;
        var result = line.iOptFlag == Unsold ? NewPanelColor.red_light_4 : NewPanelColor.brown_dark_11;
        mData.mResultLab.Colour = ColorFormatHelper.NewGetPanelColor(result);
        mData.mMoneyLab.Text = line.iParam3.ToString();
        mData.mMoneyLab.Node.SetActive(line.iOptFlag is not (Received or Unsold));
    }
}
