/*
 * Starts a real HTTPS server with the settings printed in operators.md, replaces its certificate
 * files while it runs, and checks that clients get to see the new one. Certify writes a key and a
 * self-signed certificate to a temporary folder, and has to run before the server starts. Shown
 * connects and returns the subject of the certificate it was given.
 */
using System;
using System.IO;
using System.Linq;
using System.Net.Http;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Builder;
using Server;
using Xunit;

namespace Backend.Tests;

/// <summary>A server with its own certificate. The server looks for a new one only every few seconds, so other tests run meanwhile.</summary>
public sealed class CertificateTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("certificate-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task WithTheSettingsOfThePageARenewedCertificateIsTakenWithoutARestart()
    {
        string page = await File.ReadAllTextAsync(Path.Combine(AppContext.BaseDirectory, "operators.md"));
        // Takes the page's code block that starts with --Kestrel, so a wrong setting on the page
        // fails the test. Port 0 lets the system choose a free port.
        string[] settings = page.Split("```\n").First(text => text.StartsWith("--Kestrel", StringComparison.Ordinal))
            .Replace("0.0.0.0:443", "127.0.0.1:0").Replace("/etc/lane", folder).Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries);
        await Certify("CN=old");
        await using WebApplication server = (await Program.Start(["--PASSING_LANE_SECRET", World.Secret, "--Database", Path.Combine(folder, "service.db"), .. settings], Assert.Fail))!;
        Assert.Equal("CN=old", await Shown());
        await Certify("CN=new");
        string? shown = "CN=old";
        // Up to 60 tries, each after half a second, give the server about 30 seconds to notice the
        // new files.
        for (int i = 0; i < 60 && shown != "CN=new"; i++)
        {
            await Task.Delay(500);
            try
            {
                shown = await Shown();
            }
            catch (Exception error) when (error is HttpRequestException or InvalidOperationException)
            {
                // While it takes the new certificate, the server doesn't listen for some milliseconds.
            }
        }
        Assert.Equal("CN=new", shown);

        // Each call has its own handler, because a reused connection would make no new handshake
        // and still show the old certificate. The callback accepts any certificate, as these are
        // self-signed.
        async Task<string?> Shown()
        {
            string? name = null;
            using HttpClientHandler handler = new() { ServerCertificateCustomValidationCallback = (_, certificate, _, _) => (name = certificate?.Subject) != null };
            using HttpClient client = new(handler);
            await client.GetStringAsync(new Uri(new Uri(server.Urls.Single()), "welcome"));
            return name;
        }
    }

    private async Task Certify(string name)
    {
        using RSA key = RSA.Create(2048);
        using X509Certificate2 made = new CertificateRequest(name, key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1)
            .CreateSelfSigned(DateTimeOffset.UnixEpoch, DateTimeOffset.UnixEpoch.AddYears(100));
        await File.WriteAllTextAsync(Path.Combine(folder, "lane.key"), key.ExportPkcs8PrivateKeyPem());
        await File.WriteAllTextAsync(Path.Combine(folder, "lane.pem"), made.ExportCertificatePem());
    }
}
