using System;
using System.Globalization;
using Engine;

/// <summary>A token that gives access to the document service for an hour.</summary>
/// <param name="Token">Never log or show this text.</param>
/// <param name="ExpirationDate">In UTC.</param>
public sealed class AccessTokenInfo(string Token, DateTime ExpirationDate)
{
    private const string TokenPrefsKey = "AccessToken";
    private const string TokenExpPrefsKey = "AccessTokenExp";

    public string Token { get; set; } = Token;

    public DateTime ExpirationDate { get; set; } = ExpirationDate;

    public int ExpirationSeconds => (int)Math.Max(0.0, (ExpirationDate - Clock.UtcNow).TotalSeconds);

    /// <summary>The stored token; null if there is none that is still valid.</summary>
    public static AccessTokenInfo? GetFromPrefs()
    {
        if (Secrets.Get(TokenPrefsKey) is not { Length: > 0 } token
            || !long.TryParse(Secrets.Get(TokenExpPrefsKey), NumberStyles.None, CultureInfo.InvariantCulture, out long ticks)
            || ticks <= Clock.UtcNow.Ticks || ticks > DateTime.MaxValue.Ticks)
            return null;
        return new AccessTokenInfo(token, new DateTime(ticks, DateTimeKind.Utc));
    }

    public static void ClearFromPrefs()
    {
        Secrets.Delete(TokenPrefsKey);
        Secrets.Delete(TokenExpPrefsKey);
    }

    public void SaveToPrefs()
    {
        Secrets.Set(TokenPrefsKey, Token);
        Secrets.Set(TokenExpPrefsKey, ExpirationDate.Ticks.ToString(CultureInfo.InvariantCulture));
    }
}
