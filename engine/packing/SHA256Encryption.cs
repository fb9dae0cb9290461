using System;
using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>Computes the hash that identifies a stored text.</summary>
public static class SHA256Encryption
{
    /// <summary>64 lower-case hexadecimal digits.</summary>
    public static string SHA256HashString(string strToEncrypt) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(strToEncrypt)));
}
