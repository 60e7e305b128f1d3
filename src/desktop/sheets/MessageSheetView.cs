/*
 * Shows one message box as soon as the sheet starts, with a TipParam chosen by Kind, and closes it
 * when the sheet is destroyed. The cases differ in buttons, countdown, length of text, item and
 * price. An unknown or empty Kind gets the last case, a box with a size of its own.
 */
using Lantern.Engine;

namespace Lantern;

/// <summary>The message box with each thing that it can show.</summary>
public sealed class MessageSheetView : CustomBehavior
{
    /// <summary>
    /// Read once, in Init, so it has to be set before that.
    /// </summary>
    [Copied] public string Kind = "";

    public override void Init(object? param) => Confirm.Show(Kind switch
    {
        "question" => new TipParam
        {
            Text = "Spend [FFD95E]20 bound jade[-] to revive on the spot?",
            LButtonFont = "Wait",
            RButtonFont = "Revive",
            nCountDown = 13,
            countDownButton = "Left",
            GCallBack = _ => { },
        },
        "long" => new TipParam
        {
            Text = string.Join("\n", Enumerable.Range(1, 12).Select(i => $"{i}. What the elders of the valley agreed upon that night.")),
            isOneButton = true,
            TextAlignment = Lantern.Engine.Alignment.Left,
        },
        "item" => new TipParam { Text = "Open the box with the only key?", itemType = 1502 },
        "payment" => new TipParam
        {
            Text = "The teacher takes one lesson's price.",
            otherTip = "Price",
            otherIconName = "19008",
            otherNum = 1200,
            mShowLoading = true,
        },
        _ => new TipParam { Text = "The bridge is closed until the flood is over.", isFDJ = true, Width = 480, Height = 240 },
    });

    protected override void OnDestroy() => Confirm.Close();
}
