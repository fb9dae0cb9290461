using System;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Quorvi.Cryptography;

/// <summary>Signs script calls, to show that the game made them. Signatures soon expire.</summary>
public static class TOTPSigner
{
    private const int NonceBytes = 12;

    /// <param name="interval">Seconds of a time step; 0 counts as 1.</param>
    public static SignedVersion SignAppVersion(int version, string secret, string? id, DateTime date, int interval)
    {
        string nonce = Convert.ToBase64String(RandomNumberGenerator.GetBytes(NonceBytes));
        long seconds = (date.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond;
        string message = string.Create(CultureInfo.InvariantCulture, $"{nonce}{version}{seconds / Math.Max(interval, 1)}");
        byte[] signature = HMACSHA1.HashData(Encoding.ASCII.GetBytes(secret + id), Encoding.ASCII.GetBytes(message));
        return new SignedVersion(version, nonce + Convert.ToBase64String(signature));
    }
}
