using System;
using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;
using Backend;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.RateLimiting;
using Microsoft.AspNetCore.Routing;
using Microsoft.Extensions.DependencyInjection;

namespace Server;

/// <summary>The limits for the calls of one caller. They are far above what a game needs. Each server counts for itself.</summary>
internal static class Limits
{
    public const int RequestBytes = 128 * 1024;

    private const int RequestsInMinute = 120;
    private const int LoginsInMinute = 20;
    private const int BytesOfHouse = 7;

    public static void Set(RateLimiterOptions options)
    {
        options.GlobalLimiter = PartitionedRateLimiter.Create<HttpContext, string>(Of);
        options.OnRejected = async (rejected, stop) =>
        {
            rejected.HttpContext.Response.StatusCode = StatusCodes.Status429TooManyRequests;
            await rejected.HttpContext.Response.Body.WriteAsync(Service.Refuse(Refusal.TooManyRequests, "Too many requests; wait a minute"), stop);
        };
    }

    /// <summary>The address by which a caller is counted; for IPv6 only the part that a whole household shares.</summary>
    public static string Address(HttpContext call)
    {
        IPAddress? address = call.Connection.RemoteIpAddress;
        if (address is { IsIPv4MappedToIPv6: true })
            address = address.MapToIPv4();
        return address?.AddressFamily == AddressFamily.InterNetworkV6 && !IPAddress.IsLoopback(address)
            ? Convert.ToHexString(address.GetAddressBytes().AsSpan(0, BytesOfHouse))
            : address?.ToString() ?? "";
    }

    /// <summary>Counts calls by session, but by address if the session may be invented or the call may contain a password.</summary>
    private static RateLimitPartition<string> Of(HttpContext call)
    {
        string address = Address(call);
        string? session = call.Request.Headers[Program.SessionHeader];
        return call.GetRouteValue("request") is "login" or "profile" or "link" ? Minute("login " + address, LoginsInMinute)
            : session != null && call.RequestServices.GetRequiredService<Service>().Knows(session) ? Minute("session " + session, RequestsInMinute)
            : Minute(address, RequestsInMinute);
    }

    private static RateLimitPartition<string> Minute(string caller, int most) => RateLimitPartition.GetFixedWindowLimiter(
        caller, _ => new FixedWindowRateLimiterOptions { PermitLimit = most, Window = TimeSpan.FromMinutes(1) });
}
