/*
 * Checks the lenient readers of numbers and JSON, the digest and Base64 helpers and the weighted
 * draw. The readers return a fallback for what they cannot read instead of throwing, and most
 * cases here mark that border. The tests share no state except Chance.Source, which the draw test
 * replaces and puts back.
 */
using System.Collections;
using System.Text.Json.Nodes;
using Lantern.Engine;

namespace Lantern.Tests.Core;

public sealed class NumberTests
{
    /// <summary>
    /// Spaces around a number and a minus are accepted. A fraction, a comma, null and 2147483648,
    /// one more than an int holds, give the fallback.
    /// </summary>
    [Theory]
    [InlineData("abc", 7)]
    [InlineData(" 12 ", 12)]
    [InlineData("-3", -3)]
    [InlineData("12.5", 7)]
    [InlineData("2147483648", 7)]
    [InlineData("1,000", 7)]
    [InlineData(null, 7)]
    public void Whole_numbers_or_the_fallback(string? text, int value) => Assert.Equal(value, text.QXToInt(7));

    [Fact]
    public void Other_numbers()
    {
        Assert.Equal(5u, "-1".QXToUInt(5));
        Assert.Equal(1234.5f, "1,234.5".QXToFloat());
        Assert.Equal(1000, "1e3".QXToDouble());
        // Too large for a double. Infinity and NaN count as unreadable, so the fallback is
        // returned.
        Assert.Equal(2, "1e999".QXToDouble(2));
        Assert.Equal(2, "NaN".QXToFloat(2));
    }

    [Fact]
    public void Json_members_read_as_numbers_whatever_their_kind()
    {
        var json = JsonNode.Parse("""{"a":"12","b":12,"c":12.5,"d":null}""");
        // A text and a number both read as 12. A fraction, null and the missing e give the
        // fallback.
        Assert.Equal([12, 12, 9, 9, 9], new[] { "a", "b", "c", "d", "e" }.Select(key => QXJsonUtil.GetInt(json, key, 9)));
        IDictionary map = new Dictionary<string, object?> { ["a"] = "12", ["b"] = 12L, ["c"] = "x1", ["d"] = null };
        Assert.Equal([12, 12, 0, 0, 0], new[] { "a", "b", "c", "d", "e" }.Select(key => QXJsonUtil.GetInt(map, key)));
    }

    [Fact]
    public void Lists_are_stored_under_the_names_of_their_fields()
    {
        // Characters outside ASCII are written as they are, not as escapes.
        Assert.Equal("""{"Items":[{"name":"安","count":2}]}""", JsonHelper.ToJson([new Entry { name = "安", count = 2 }]));
        Assert.Equal(2, JsonHelper.FromJson<Entry>("""{"Items":[{"name":"安","count":2}]}""")[0].count);
        Assert.Empty(JsonHelper.FromJson<Entry>(JsonHelper.DEFAULT_VALUE));
        Assert.Equal(JsonHelper.DEFAULT_VALUE, JsonHelper.ToJson(Array.Empty<Entry>()));
    }

    [Fact]
    public void Digests_and_web_texts()
    {
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", Encrypter.MMD5.Encrypt("abc", 32));
        // The short digest is the middle of the long one, without its first and last eight digits.
        Assert.Equal("3cd24fb0d6963f7d", Encrypter.MMD5.Encrypt("abc", 16));
        // Beyond ASCII the two digests differ, so one cannot stand in for the other.
        Assert.NotEqual(FileHelper.GetMD5HashHex("é"), Encrypter.MMD5.Encrypt("é", 32));
        // The Base64 text is YWJj, and each of its characters is then written as a percent sign
        // and its hexadecimal code.
        Assert.Equal("%59%57%4a%6a", Base64.EncodeBase64("abc", true, true));
        Assert.Equal("中", Base64.DecodeBase64(Base64.EncodeBase64("中", false, true)));
        // A text that is not Base64 comes back unchanged.
        Assert.Equal("no!", Base64.DecodeBase64("no!"));
    }

    [Fact]
    public void Weights_decide_how_often_a_thing_is_drawn()
    {
        // A fixed seed makes the draws repeat, so the range below cannot fail by chance.
        Chance.Source = new Random(1);
        try
        {
            var draw = new QXRandom();
            Assert.Null(draw.MakeResult());
            draw.Add(0, "never");
            draw.Add(1, "rare");
            draw.Add(3, "often");
            var drawn = Enumerable.Range(0, 4000).Select(_ => draw.GetResult()).CountBy(item => item!).ToDictionary();
            Assert.Equal(2, drawn.Count);
            // Three parts in four of 4000 draws are 3000, with 150 to spare on either side. A
            // weight of 0 is never drawn, hence the two names.
            Assert.InRange(drawn["often"], 2850, 3150);
        }
        finally
        {
            Chance.Source = Random.Shared;
        }
    }

    private sealed class Entry
    {
        public string name = "";
        public int count;
    }
}
