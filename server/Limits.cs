using System;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Http;

namespace Server;

/// <summary>How much one caller may ask for: a game needs a tenth of it.</summary>
internal static class Limits
{
    public const int RequestBytes = 128 * 1024;

    private const int RequestsInMinute = 120;
    private const int LoginsInMinute = 20;

    public static RateLimitPartition<string> Of(HttpContext call)
    {
        string request = call.Request.Path.Value ?? "";
        string address = call.Connection.RemoteIpAddress?.ToString() ?? "";
        // Whoever signs in has no session yet, or may make up a new one each time.
        bool isLogin = request.EndsWith("/login", StringComparison.OrdinalIgnoreCase) || request.EndsWith("/profile", StringComparison.OrdinalIgnoreCase);
        return isLogin
            ? Minute("login " + address, LoginsInMinute)
            : Minute(call.Request.Headers.TryGetValue(Program.SessionHeader, out var session) ? "session " + session : address, RequestsInMinute);
    }

    private static RateLimitPartition<string> Minute(string caller, int most) => RateLimitPartition.GetFixedWindowLimiter(
        caller, _ => new FixedWindowRateLimiterOptions { PermitLimit = most, Window = TimeSpan.FromMinutes(1) });
}
