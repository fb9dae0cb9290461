using System;
using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>Encrypts texts for storage. Make a new object for each text to encrypt, because an object always uses the same IV.</summary>
public sealed class SimpleAes : IDisposable
{
    private const int IvBytes = 16;

    private static readonly byte[] key = AESKey.GetKey();

    private readonly Aes aes = Aes.Create();

    public SimpleAes() => aes.Key = key;

    public string Encrypt(string unencrypted) => Convert.ToBase64String(Encrypt(Encoding.UTF8.GetBytes(unencrypted)));

    /// <summary>
    /// For a text that <see cref="Encrypt(string)"/> hasn't made, throws <see cref="FormatException"/> or <see cref="CryptographicException"/>,
    /// or in rare cases returns nonsense.
    /// </summary>
    public string Decrypt(string encrypted) => Encoding.UTF8.GetString(Decrypt(Convert.FromBase64String(encrypted)));

    public void Dispose() => aes.Dispose();

    private byte[] Encrypt(ReadOnlySpan<byte> buffer)
    {
        byte[] iv = aes.IV;
        return [.. iv, .. aes.EncryptCbc(buffer, iv, PaddingMode.PKCS7)];
    }

    private byte[] Decrypt(ReadOnlySpan<byte> buffer)
    {
        if (buffer.Length < IvBytes)
            throw new CryptographicException("The text is shorter than its first block.");
        return aes.DecryptCbc(buffer[IvBytes..], buffer[..IvBytes], PaddingMode.PKCS7);
    }
}
