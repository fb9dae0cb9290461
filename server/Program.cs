using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading.Tasks;
using Backend;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.Extensions.Configuration;
using Microsoft.Extensions.Configuration.Memory;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Server;

/// <summary>The program "server": runs the service for accounts, saves, tournaments and guilds over HTTP, for many players.</summary>
public static class Program
{
    internal const string SessionHeader = "Session";

    private const string SecretName = "PASSING_LANE_SECRET";
    private const int SecretLength = 24;

    /// <summary>If the database takes longer to answer a health check, it counts as not available.</summary>
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(1.5);

    /// <summary>
    /// The form of the log. The operator's settings come after it. It isn't in appsettings.json, because an update replaces the operator's copy of that
    /// file as soon as ours has changed.
    /// </summary>
    private static readonly Dictionary<string, string?> usualLog = new()
    {
        ["Logging:Console:FormatterName"] = "simple",
        ["Logging:Console:FormatterOptions:SingleLine"] = "true",
        ["Logging:Console:FormatterOptions:UseUtcTimestamp"] = "true",
        ["Logging:Console:FormatterOptions:TimestampFormat"] = "yyyy-MM-ddTHH:mm:ssZ ",
    };

    private const string Welcome = """
        <!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>Passing Lane</title>
        <body style="font:1.2em system-ui;max-width:32em;margin:4em auto;padding:0 1em">
        <h1>A friend is waiting on the road</h1>
        <p>This link works inside the game: copy it from the address bar, open <b>Friends</b> in Passing Lane and paste it there.</p>
        <p>You don't have the game yet? Your friend can send it to you.</p>
        """;

    public static async Task<int> Main(string[] arguments)
    {
        await using WebApplication? app = await Start(arguments, Console.Error.WriteLine);
        if (app == null)
            return 1;
        await app.WaitForShutdownAsync();
        return 0;
    }

    /// <summary>Starts the server. If that fails, for example because a setting is wrong, it reports the reason and returns null.</summary>
    internal static async Task<WebApplication?> Start(string[] arguments, Action<string> complain)
    {
        WebApplication? app = null;
        string fault = "";
        bool isListening = false;
        try
        {
            app = Build(arguments, () => isListening);
            fault = "The database can't be used: ";
            await app.Services.GetRequiredService<Service>().Begin();
            fault = "The server can't listen: ";
            await app.StartAsync();
            isListening = true;
            return app;
        }
        catch (Exception error)
        {
            complain(fault + error.Message);
            if (app != null)
                await app.DisposeAsync();
            return null;
        }
    }

    private static WebApplication Build(string[] arguments, Func<bool> isListening)
    {
        WebApplicationBuilder builder = WebApplication.CreateBuilder(new WebApplicationOptions { Args = arguments, ContentRootPath = AppContext.BaseDirectory });
        // Until the server listens, silence these loggers: this program reports a failed start itself, in one sentence.
        foreach (string teller in (string[])["Microsoft.AspNetCore.Server.Kestrel", "Microsoft.Extensions.Hosting.Internal.Host"])
            builder.Logging.AddFilter(teller, level => isListening() && level >= LogLevel.Warning);
        builder.Configuration.Sources.Insert(0, new MemoryConfigurationSource { InitialData = usualLog });
        IConfiguration settings = builder.Configuration;
        string secret = settings[SecretName] ?? "";
        if (secret.Length != SecretLength)
        {
            throw new FormatException(
                $"""
                Set {SecretName} to {SecretLength} letters and digits that only this server and its players' games know. One way to make them:
                  LC_ALL=C tr -dc A-Za-z0-9 < /dev/urandom | head -c 24
                """);
        }
        double hurry = ServiceSettings.ReadHurry(settings[ServiceSettings.HurryName])
            ?? throw new FormatException($"{ServiceSettings.HurryName} is a number from 1 to {ServiceSettings.MostHurry}, and not '{settings[ServiceSettings.HurryName]}'");
        ForwardedHeadersOptions proxies = Proxies(settings["Proxies"] ?? "");
        CheckPlaces(settings);
        if (!IsPlaceGiven(settings))
            builder.WebHost.UseUrls("http://localhost:5080");
        builder.WebHost.ConfigureKestrel(options => options.Limits.MaxRequestBodySize = Limits.RequestBytes);
        builder.Services.AddRateLimiter(Limits.Set);
        builder.Services.AddSingleton(services => Open(settings["Database"] ?? "", services.GetRequiredService<ILogger<Database>>()));
        builder.Services.AddSingleton(services =>
        {
            ILogger log = services.GetRequiredService<ILogger<Service>>();
            return new Service(new ServiceSettings
            {
                Database = services.GetRequiredService<Database>(),
                Files = name => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets", name)),
                Secret = secret,
                Hurry = hurry,
                Log = line => log.LogInformation("{Line}", line),
                LogError = line => log.LogError("{Line}", line),
            });
        });
        WebApplication app = builder.Build();
        app.UseForwardedHeaders(proxies);
        // Routing comes before the limits, because they depend on the kind of request.
        app.UseRouting();
        app.UseRateLimiter();
        app.MapPost("/v1/{request}", Answer);
        app.MapGet("/health", Health());
        app.MapGet("/documents/{name}", (string name, Service service) => service.Document(name) is { } text ? Results.Text(text, "application/json", Encoding.UTF8) : Results.NotFound());
        app.MapGet("/welcome", () => Results.Text(Welcome, "text/html", Encoding.UTF8));
        return app;
    }

    private static async Task Answer(string request, HttpContext call, Service service)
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
        catch (Exception error) when (error is IOException or OperationCanceledException)
        {
            // The connection has ended in the middle of the call. Otherwise the web server would look for the rest, and log that it fails.
            call.Abort();
            return;
        }
        (byte[] answer, int code) = await service.Answer(request, call.Request.Headers[SessionHeader], body.GetBuffer().AsMemory(0, (int)body.Length), Limits.Address(call));
        call.Response.StatusCode = code switch
        {
            Refusal.Internal => StatusCodes.Status500InternalServerError,
            Refusal.TooManyRequests => StatusCodes.Status429TooManyRequests,
            _ => StatusCodes.Status200OK,
        };
        await call.Response.Body.WriteAsync(answer, call.RequestAborted);
    }

    /// <summary>Answers health checks: whether a save could be stored now. While the database hangs, all checks wait for the same query.</summary>
    private static Func<Service, Task<IResult>> Health()
    {
        Task check = Task.CompletedTask;
        return async service =>
        {
            if (check.IsCompleted)
                check = Task.Run(service.Check);
            try
            {
                await check.WaitAsync(patience);
                return Results.Text("ok");
            }
            catch (Exception)
            {
                return Results.Text("The database can't be used", statusCode: StatusCodes.Status503ServiceUnavailable);
            }
        };
    }

    private static bool IsPlaceGiven(IConfiguration settings) =>
        Array.Exists((string[])["Urls", "Http_Ports", "Https_Ports"], name => settings[name] is { Length: > 0 }) || settings.GetSection("Kestrel:Endpoints").Exists();

    /// <summary>Checks the addresses in the settings, because the web server may let everybody connect if an address is wrong.</summary>
    private static void CheckPlaces(IConfiguration settings)
    {
        const string Ports = "ports such as 5080";
        const string Addresses = "addresses such as http://localhost:5080, or http://*:5080 for everybody";
        Check("Http_Ports", settings["Http_Ports"], IsPort, Ports);
        Check("Https_Ports", settings["Https_Ports"], IsPort, Ports);
        Check("Urls", settings["Urls"], IsAddress, Addresses);
        foreach (IConfigurationSection endpoint in settings.GetSection("Kestrel:Endpoints").GetChildren())
            Check(endpoint.Path, endpoint["Url"], IsAddress, Addresses);
    }

    private static void Check(string setting, string? list, Predicate<string> isRight, string kind)
    {
        foreach (string place in (list ?? "").Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (!isRight(place))
                throw new FormatException($"{setting} are {kind}, and not '{place}'");
        }
    }

    private static bool IsPort(string text) => ushort.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out _);

    private static bool IsAddress(string text)
    {
        if (!text.Contains("://", StringComparison.Ordinal))
            return false;
        BindingAddress place = BindingAddress.Parse(text);
        return place.IsUnixPipe || place.IsNamedPipe || place.Host is "*" or "+" || IPAddress.TryParse(place.Host, out _) || IsName(place.Host);

        // A host name has no colon, and the part after its last dot isn't a number.
        static bool IsName(string host) => !host.Contains(':', StringComparison.Ordinal) && !host.Split('.')[^1].All(char.IsAsciiDigit);
    }

    /// <summary>Reads the list of trusted proxies: addresses, or networks such as 10.0.0.0/8.</summary>
    private static ForwardedHeadersOptions Proxies(string list)
    {
        // Several proxies may stand in a row, so there is no limit. Proxies on this machine are always trusted.
        ForwardedHeadersOptions options = new() { ForwardedHeaders = ForwardedHeaders.XForwardedFor, ForwardLimit = null };
        foreach (string proxy in list.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (System.Net.IPNetwork.TryParse(proxy, out System.Net.IPNetwork network))
                options.KnownIPNetworks.Add(network);
            // Compare with the text, because 10.1 would be read as 10.0.0.1.
            else if (IPAddress.TryParse(proxy, out IPAddress? address) && (address.AddressFamily == AddressFamily.InterNetworkV6 || address.ToString() == proxy))
                options.KnownProxies.Add(address);
            else
                throw new FormatException($"Proxies are addresses or networks such as 10.0.0.5, 10.1.0.0/16, and not '{proxy}'");
        }
        return options;
    }

    /// <summary>Opens a database, by a file name or a connection string of PostgreSQL.</summary>
    private static Database Open(string place, ILogger log)
    {
        if (place.Contains('='))
            return new PostgresDatabase(place);
        if (place.Length == 0)
            place = UsualFile();
        log.LogInformation("The database is {Place}", Path.GetFullPath(place));
        return new SqliteDatabase(place, isDurable: true, line => log.LogError("{Line}", line));
    }

    /// <summary>
    /// The default file. The present folder comes first, because older versions kept the file there. An empty file doesn't count: sqlite3 makes one
    /// when it is called in the wrong folder.
    /// </summary>
    private static string UsualFile()
    {
        const string Name = "service.db";
        string data = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        if (new FileInfo(Name) is { Exists: true, Length: > 0 } || data.Length == 0)
            return Name;
        return Path.Combine(Directory.CreateDirectory(Path.Combine(data, "PassingLaneServer")).FullName, Name);
    }
}
