using System;
using System.Globalization;
using System.IO;
using System.Text;
using System.Threading.RateLimiting;
using System.Threading.Tasks;
using Backend;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.Extensions.Logging;

namespace Server;

/// <summary>server: the service behind accounts, saves, tournaments and guilds, for many players.</summary>
public static class Program
{
    internal const string SessionHeader = "Session";

    private const string SecretName = "PASSING_LANE_SECRET";
    private const int SecretLength = 24;

    private const string Welcome = """
        <!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>Passing Lane</title>
        <body style="font:1.2em system-ui;max-width:32em;margin:4em auto;padding:0 1em">
        <h1>A friend is waiting on the road</h1>
        <p>This link works inside the game: copy it from the address bar, open <b>Friends</b> in Passing Lane and paste it there.</p>
        """;

    public static async Task<int> Main(string[] arguments)
    {
        WebApplicationBuilder builder = WebApplication.CreateBuilder(new WebApplicationOptions { Args = arguments, ContentRootPath = AppContext.BaseDirectory });
        string secret = builder.Configuration[SecretName] ?? "";
        if (secret.Length != SecretLength)
        {
            Console.Error.WriteLine($"Set {SecretName} to {SecretLength} letters and digits that only this server and its players' games know. One way to make them:");
            Console.Error.WriteLine("  tr -dc A-Za-z0-9 < /dev/urandom | head -c 24");
            return 1;
        }
        builder.WebHost.ConfigureKestrel(options => options.Limits.MaxRequestBodySize = Limits.RequestBytes);
        builder.Services.AddRateLimiter(options =>
        {
            options.GlobalLimiter = PartitionedRateLimiter.Create<HttpContext, string>(Limits.Of);
            options.OnRejected = async (rejected, stop) =>
            {
                rejected.HttpContext.Response.StatusCode = StatusCodes.Status429TooManyRequests;
                await rejected.HttpContext.Response.Body.WriteAsync(Service.Refuse(Refusal.TooManyRequests, "Too many requests; wait a minute"), stop);
            };
        });
        WebApplication app = builder.Build();
        using Database database = Open(builder.Configuration["Database"] ?? "service.db", app.Logger);
        Service service = new(new ServiceSettings
        {
            Database = database,
            Files = name => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets", name)),
            Secret = secret,
            Hurry = double.Parse(builder.Configuration["PASSING_LANE_HURRY"] ?? "1", CultureInfo.InvariantCulture),
            Log = line => app.Logger.LogInformation("{Line}", line),
        });

        // Trusts what a proxy on this machine says about the caller's address, and nobody else.
        app.UseForwardedHeaders(new ForwardedHeadersOptions { ForwardedHeaders = ForwardedHeaders.XForwardedFor });
        app.UseRateLimiter();
        app.MapPost("/v1/{request}", async (string request, HttpContext call) =>
        {
            call.Response.ContentType = "application/json";
            using MemoryStream body = new();
            try
            {
                await call.Request.Body.CopyToAsync(body, call.RequestAborted);
            }
            catch (BadHttpRequestException error)
            {
                call.Response.StatusCode = error.StatusCode;
                await call.Response.Body.WriteAsync(Service.Refuse(Refusal.InvalidParameters, "The request is too large or broken"), call.RequestAborted);
                return;
            }
            byte[] answer = await service.Answer(request, call.Request.Headers[SessionHeader], body.GetBuffer().AsMemory(0, (int)body.Length));
            await call.Response.Body.WriteAsync(answer, call.RequestAborted);
        });
        app.MapGet("/documents/{name}", (string name) => service.Document(name) is { } text ? Results.Text(text, "application/json", Encoding.UTF8) : Results.NotFound());
        app.MapGet("/welcome", () => Results.Text(Welcome, "text/html", Encoding.UTF8));
        await app.RunAsync();
        return 0;
    }

    /// <summary>A file, or what PostgreSQL calls a connection string.</summary>
    private static Database Open(string name, ILogger log) =>
        name.Contains('=') ? new PostgresDatabase(name) : new SqliteDatabase(name, isDurable: true, line => log.LogWarning("{Line}", line));
}
