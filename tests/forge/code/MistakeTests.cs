/*
 * Takes a correct text, swaps one piece, parses the result and compares the mistakes found with
 * the one expected. Records go through ProtoFile and RecordMistakes, requests through Request and
 * RequestMistakes, and both end in AssertTold. The first row of each theory swaps a piece for
 * itself and so shows that the text is correct to begin with.
 */
using Lantern.Generators;

namespace Lantern.Tests;

/// <summary>What the compiler says about records and requests, in place of errors in classes that it has written itself.</summary>
public sealed class MistakeTests
{
    private const string Records = """
        package Kites;
        enum Wind {
          Calm = 0;
        }
        message Kite {
          required int32 nId = 1;
          repeated Tail tails = 2;
          optional Wind eWind = 3;
          optional .item.SingleItemData reel = 4;
        }
        message Tail {
        }
        """;

    private const string Requests = """
        system,id,record,asks,answer,name
        kites,1,none,let one rise,,Rise
        kites,2,Kites.Kite or text,sell one,,Sell
        """;

    [Theory]
    [InlineData("Kite", "Kite", null)]
    [InlineData("package Kites;", "", "1: There is no package.")]
    [InlineData("required int32 nId", "int32 nId", "6: \"int32 nId = 1;\" cannot be read.")]
    [InlineData("tails = 2", "tails = 0", "7: \"repeated Tail tails = 0;\" cannot be read.")]
    [InlineData("message Tail {", "message Tail\n{", null)]
    [InlineData("Tail tails", "Tial tails", "7: Kite.tails: there is no type Tial.")]
    [InlineData(".item.S", ".things.S", "9: Kite.reel: there is no type .things.SingleItemData.")]
    [InlineData("eWind = 3", "eWind = 2", "8: Kite.eWind: the name or the number is taken.")]
    [InlineData("message Tail {", "message Tail {\n}\nmessage Tail {", "13: Tail is there twice.")]
    public void A_mistake_in_a_record_is_named_with_its_line(string piece, string instead, string? told)
    {
        var kites = ProtoFile.Parse(Records.Replace(piece, instead));
        // The type of reel lives in another package, so Records alone would not be free of
        // mistakes.
        var things = ProtoFile.Parse("package item;\nmessage SingleItemData {\n}");
        AssertTold(told, RecordMistakes.In([("Kites.proto", kites), ("item.proto", things)]).Select(mistake => (mistake.Line, mistake.Text)));
    }

    /// <summary>
    /// In the last row the second request takes the name Rise, which the first already has in the
    /// same system.
    /// </summary>
    [Theory]
    [InlineData("Sell", "Sell", null)]
    [InlineData("Kites.Kite", "Kites.Kiet", "3: There is no record Kites.Kiet.")]
    [InlineData("kites,2", "kites,two", "3: id is 'two'.")]
    [InlineData("Sell", "", "3: name is ''.")]
    [InlineData("Kites.Kite or text,sell one,,Sell", "blank,sell one,,Rise", "3: kites has another Rise.")]
    public void A_mistake_in_a_request_is_named_with_its_line(string piece, string instead, string? told) =>
        AssertTold(told, RequestMistakes.In(Request.All(Requests.Replace(piece, instead)), name => name == "Kites.Kite"));

    /// <summary>
    /// Null means that no mistake may be found. Otherwise there must be exactly one, and its line
    /// and text must begin as told.
    /// </summary>
    private static void AssertTold(string? told, IEnumerable<(int Line, string Text)> mistakes)
    {
        var lines = mistakes.Select(mistake => $"{mistake.Line}: {mistake.Text}").ToList();
        if (told is null) Assert.Empty(lines);
        else Assert.StartsWith(told, Assert.Single(lines));
    }
}
