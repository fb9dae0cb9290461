using System;
using System.Collections.Generic;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Backend;

/// <summary>Checks that a copy of the game has signed a script call. This doesn't prove who the caller is.</summary>
internal sealed class Tokens(string secret)
{
    /// <summary>A signature depends on the time, counted in steps of this many seconds. The answer to a login tells the game this number.</summary>
    public const int Interval = 300;

    private const int StepsOff = 3;
    private const int SecondsOff = 60;
    private const int NonceLength = 16;
    private const int Length = 44;

    /// <param name="clocks">Seconds since 1970, by each clock that the caller may have used.</param>
    /// <param name="isFirst">Whether the call registers a session.</param>
    public bool Fits(int version, string signature, string ticket, bool isFirst, params ReadOnlySpan<long> clocks)
    {
        if (signature.Length != Length)
            return false;
        byte[] key = Encoding.ASCII.GetBytes(secret + ticket);
        string nonce = signature[..NonceLength];
        byte[] given = Encoding.ASCII.GetBytes(signature[NonceLength..]);
        HashSet<long> steps = [];
        foreach (long clock in clocks)
        {
            for (int i = -StepsOff; i <= StepsOff; i++)
                steps.Add((clock / Interval) + i);
            // A newly started game signs with steps of one second until it has registered a session.
            for (int i = -SecondsOff; isFirst && i <= SecondsOff; i++)
                steps.Add(clock + i);
        }
        bool fits = false;
        foreach (long step in steps)
        {
            byte[] message = Encoding.ASCII.GetBytes(string.Create(CultureInfo.InvariantCulture, $"{nonce}{version}{step}"));
            byte[] right = Encoding.ASCII.GetBytes(Convert.ToBase64String(HMACSHA1.HashData(key, message)));
            fits |= CryptographicOperations.FixedTimeEquals(given, right);
        }
        return fits;
    }
}
