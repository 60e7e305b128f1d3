using System.Collections;

namespace Lantern;

/// <summary>Bits and numbers, for scripts.</summary>
public static partial class Global
{
    public static bool GetBit(long data, int index) => StringHelper.GetBit(data, index);

    public static bool GetBit(int data, int index) => StringHelper.GetBit(data, index);

    /// <summary>The bits of a hexadecimal number, lowest first; what is no digit counts as 0.</summary>
    public static List<int> ControlList(string control)
    {
        var bits = new List<int>(control.Length * 4);
        for (var i = control.Length - 1; i >= 0; i--)
        {
            var digit = char.IsAsciiHexDigit(control[i]) ? Convert.ToInt32(control[i].ToString(), 16) : 0;
            for (var bit = 0; bit < 4; bit++) bits.Add(digit >> bit & 1);
        }
        return bits;
    }

    /// <summary>The number that some bits spell, highest first; the list may end before the count does.</summary>
    public static int getControlList(List<int> showlist, int start, int conut) =>
        showlist.Skip(start).Take(conut).Aggregate(0, (number, bit) => number * 2 + bit);

    public static int MoveLeftOperation(int operateNum, int moveIndex) => operateNum << moveIndex;

    public static int MoveRightOperation(int operateNum, int moveIndex) => operateNum >> moveIndex;

    public static int AndOperation(int a, int b) => a & b;

    public static int OrOperation(int a, int b) => a | b;

    public static int XOrOperation(int a, int b) => a ^ b;

    public static IDictionary? GetIDictionary(object? dict) => dict as IDictionary;
}
