using System.Security.Cryptography;
using System.Text;

namespace Lantern;

public static class Encrypter
{
    /// <summary>MD5 of texts whose characters are single bytes.</summary>
    public static class MMD5
    {
        private static readonly Encoding SingleBytes =
            Encoding.GetEncoding("iso-8859-1", EncoderFallback.ExceptionFallback, DecoderFallback.ExceptionFallback);

        /// <summary>All 32 digits, or the middle 16 for any other length than 32.</summary>
        public static string Encrypt(string sMessage, int stype)
        {
            var digits = Convert.ToHexStringLower(MD5.HashData(SingleBytes.GetBytes(sMessage)));
            return stype == 32 ? digits : digits.Substring(8, 16);
        }
    }
}
