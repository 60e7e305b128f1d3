using System.Numerics;
using GrabFlagWar;
using Lantern;

namespace LogicLibrary;

/// <summary>Serves the slot that was made with it.</summary>
public sealed partial class DuoQiItemLogic
{
    private const float TextX = -480, HeadX = -247;

    public int mjob, mType;
    public DuoQiPanelData? mTarget;
    public Dictionary<int, string> headDic = RoleSlot.Heads();

    private readonly HostMessages<DuoQiItemData> host = new(nameof(DuoQiItemData));

    public DuoQiItemLogic()
    {
        host.Hear("GetServerData", GetServerData);
        host.Hear("SetData", SetData);
    }

    public DuoQiItemData? DataClass => host.Host;

    public void GetServerData(object? param)
    {
        if (BusParam.Get(param, "PlayerInfo") is not sSignUpPlayerInfo player) return;
        mjob = player.nJob;
        if (headDic.TryGetValue(mjob, out var head)) DataClass!.mTouXiang.SpriteName = RoleSlot.Head(head, mType);
        DataClass!.mTouXiang.MakePixelPerfect();
        DataClass.mTitle.Node.SetActive(false);
        DataClass.mName.Text = StringHelper.GetShortName(player.strName) ?? "";
    }

    public void SetData(object? param)
    {
        (mTarget, mType) = (BusParam.Get(param, "target") as DuoQiPanelData, BusParam.Get<int>(param, "type"));
        var slot = DataClass!;
        slot.mTouXiang.Pivot = mType == 0 ? Pivot.Left : Pivot.Right;
        CommonTexture.Change(slot.Bg, mType == 0 ? slot.mHong_bg : slot.mLan_bg);
        if (mType == 0) return;
        slot.mTitle.Node.QXSetX(TextX);
        slot.mName.Node.QXSetX(TextX);
        slot.mTouXiang.Node.QXSetX(HeadX);
        slot.mTouXiang.Node.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);
    }
}
