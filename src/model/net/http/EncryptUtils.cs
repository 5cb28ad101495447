using System.Security.Cryptography;
using System.Text;

namespace Zanpari.Model;

public static class EncryptUtils
{
    /// <summary>The text's hash in small hexadecimal digits, as signatures of requests want it.</summary>
    public static string GetMD5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>Answers in Base64. The key has 16, 24 or 32 bytes.</summary>
    public static string EncryptAES(string data, string key)
    {
        using var aes = Create(key);
        return Convert.ToBase64String(aes.EncryptEcb(Encoding.UTF8.GetBytes(data), PaddingMode.PKCS7));
    }

    public static byte[] DecryptAES(byte[] bytes, string key)
    {
        using var aes = Create(key);
        return aes.DecryptEcb(bytes, PaddingMode.PKCS7);
    }

    private static Aes Create(string key)
    {
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(key);
        return aes;
    }
}
