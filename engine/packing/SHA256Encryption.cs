using System;
using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>The hash by which a stored text is known.</summary>
public static class SHA256Encryption
{
    /// <summary>64 lower-case hexadecimal digits.</summary>
    public static string SHA256HashString(string strToEncrypt) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(strToEncrypt)));
}
