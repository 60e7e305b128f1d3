using InterMsg;

namespace Lantern.Tests.Protocol;

public sealed class MessageTests
{
    public static TheoryData<BinaryMessage, string> Bodies => new()
    {
        {
            new cReqAuthenticate { authType = 101, uid = "u1", authTime = 5, plat_id = "c" },
            "0100 65000000 00 753100 05000000 6300"
        },
        {
            new cNotifyMapEnter { mapKey = "1001#3", mX = 10.5f, mY = 20.25f, mDir = 3, mMiniMapID = 7, mMapFile = "m1", mName = "Town", runFlags = 3, pkMode = [100] },
            "2F04 313030312333 00 00002841 0000A241 03000000 07000000 6D3100 546F776E00 03000000 01000000 64000000"
        },
        {
            new cNotifyInjury { srcid = 5001, newhp = 250, change = -50, ttdelay = 300, attacker = 1, nAttackerType = 501 },
            "A900 89130000 FA00000000000000 CEFFFFFFFFFFFFFF 2C010000 01000000 00000000 F5010000"
        },
        {
            new cResCommonLuaMsg { windowid = 2009, talkid = 1, record = ModelSerializer.ToBytes(new Misc.Msg_S_C_Send_Cur_Time { nCurTime = 300 }) },
            "DB00 D9070000 01000000 03000000 08AC02"
        },
        { new cReqCommonLuaMsg { sysname = "misc", msgid = 117, end = true }, "DA00 6D69736300 75000000 00000000 00" },
        { new cReqCommonLuaMsg { sysname = "misc", msgid = 117 }, "DA00 6D69736300 75000000 00000000" },
        { new cNotifyEnableWindown { flag = 1, windowId = [7] }, "CD00 01000000 01000000 00000000 07000000" },
        { new cReqGetItemDesp { item_name = "" }, "F1D8 00000000 00 00000000" },
    };

    [Theory, MemberData(nameof(Bodies))]
    public void Messages_have_these_bytes(BinaryMessage message, string hex)
    {
        var written = new ByteArray();
        message.Write(written);
        Assert.Equal(hex.Replace(" ", ""), Convert.ToHexString(written.bytes.AsSpan(0, written.wpos)));

        var read = BinaryMessage.Create(written.readShort())!;
        read.Read(written);
        Assert.Equal(written.wpos, written.rpos);
        var again = new ByteArray();
        read.Write(again);
        Assert.Equal(written.bytes.AsSpan(0, written.wpos), again.bytes.AsSpan(0, again.wpos));
    }
}
