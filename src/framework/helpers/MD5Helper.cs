using System.Security.Cryptography;

namespace Zanpari.Framework;

public static class MD5Helper
{
    /// <summary>The digest of a file's content in 32 lower-case digits.</summary>
    public static string FileMD5(string file_path)
    {
        using var file = File.OpenRead(file_path);
        return MD5.HashData(file).ToHex("x2");
    }
}
