using System.Text;

namespace Lantern;

/// <summary>Texts as they travel in web addresses.</summary>
public static class Base64
{
    /// <summary>What cannot be encoded comes back as it is.</summary>
    public static string? EncodeBase64(Encoding encode, string? source)
    {
        try
        {
            return source is null ? null : Convert.ToBase64String(encode.GetBytes(source));
        }
        catch (EncoderFallbackException)
        {
            return source;
        }
    }

    public static string? EncodeBase64(string? source, bool urlEncode, bool base64)
    {
        if (base64) source = EncodeBase64(Encoding.UTF8, source);
        return urlEncode ? PercentEncode(source!) : source;
    }

    /// <summary>What is no Base64 comes back as it is.</summary>
    public static string? DecodeBase64(Encoding encode, string? result)
    {
        try
        {
            return result is null ? null : encode.GetString(Convert.FromBase64String(result));
        }
        catch (Exception error) when (error is FormatException or DecoderFallbackException)
        {
            return result;
        }
    }

    public static string? DecodeBase64(string? result) => DecodeBase64(Encoding.UTF8, result);

    /// <summary>Every byte as % and two digits, letters too: the services compare these texts.</summary>
    public static string PercentEncode(string text)
    {
        ArgumentNullException.ThrowIfNull(text);
        var encoded = new StringBuilder(text.Length * 3);
        foreach (var value in Encoding.UTF8.GetBytes(text)) encoded.Append('%').Append(value.ToString("x2"));
        return encoded.ToString();
    }
}
