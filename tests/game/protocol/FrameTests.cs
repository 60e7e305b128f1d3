using InterMsg;

namespace Lantern.Tests.Protocol;

public sealed class FrameTests
{
    private static readonly FrameKeys Keys = FrameKeys.Parse("6B4D2F91 1F3A5C79 8B24D6E1 4E97A30D C6581BF2 5A C3 17");

    [Theory]
    [InlineData(true, "9D00", "94972FB45E5A")]
    [InlineData(false, "9E000303", "94992FBAE75C391C")]
    [InlineData(true, "01006500000000753100050000006300", "94852FA6F21B3B C63CA3924EE1D624FE785C5F1F")]
    [InlineData(true, "010203040506070809", "949C2FBFE4D02383785E391B53")]
    [InlineData(false, "010203040506070809", "949C2FBF785E391BE4D0238353")]
    public void Frames_have_these_bytes(bool toServer, string body, string frame)
    {
        var plain = Convert.FromHexString(body);
        var framed = new byte[plain.Length + 4];
        FrameCodec.Write(plain, framed, toServer, Keys);
        Assert.Equal(frame.Replace(" ", ""), Convert.ToHexString(framed));
        Assert.True(FrameCodec.IsGenuine(framed, Keys));

        var reader = new FrameReader(toServer, Keys);
        reader.Append(framed);
        Assert.Equal(plain, reader.Read()!.bytes);
        Assert.Null(reader.Read());
    }

    [Fact]
    public void A_header_that_names_no_length_is_passed_over()
    {
        var reader = new FrameReader(toServer: false, Keys);
        reader.Append(Convert.FromHexString("00912F00"));
        Assert.Null(reader.Read());
        reader.Append(Convert.FromHexString("00912F0094992FBAE75C391C"));
        Assert.Equal([0x9E, 0, 3, 3], reader.Read()!.bytes);
    }
}
