using LogicLibrary;

namespace Lantern;

/// <summary>Wing looks.</summary>
public sealed partial class FashionChiBangPanelView : FashionTab
{
    public const string refreshItemClickState_ChiBang = "refreItemClickState_ChiBang";

    protected override int Part => FashionSystemPanelLogic.fashionWingIndex;

    public void ShowMode(int avata)
    {
        if (avata != 0) MsgDispatch.SendMsg(FashionChangeWing.FashionChangeWingMode, avata);
    }

    protected override void Preview(fashionsystemDB row) => ShowMode(row._avata);
}
