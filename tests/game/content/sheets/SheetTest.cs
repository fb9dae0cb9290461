/*
 * Sets up what the sheet tests share: a data folder, a key file with its parameters, a list with
 * one sheet, and a server that plays the token, file and export services. The constructor opens
 * the folder first, because the settings and files that follow go into it. The server checks
 * requests in earnest: it verifies the signature before it gives the token, and it wants that
 * token before it exports a table. Derived tests replace single pages or files to cause a failure.
 */
using System;
using System.IO;
using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using Engine;
using Engine.Tests;
using Quorvi.GoogleDriveAccess;

namespace Game.Tests;

/// <summary>A document service on this machine, a developer with a key for it, and a list of sheets.</summary>
public abstract class SheetTest : GameTest, IDisposable
{
    protected const string Token = "the-token-of-this-test-0123456789";

    /// <summary>
    /// Static, so that the slow making of a key happens once for all tests. The certificate carries
    /// this key to the game, and IsSigned checks with the same one.
    /// </summary>
    private static readonly RSA key = RSA.Create(2048);

    protected SheetTest()
    {
        Server = new LoopbackServer();
        DataFolder.Open(Folder.Path);
        NetworkState.Ask = static () => true;
        // The three services are told apart by their paths, so one server can stand in for all of
        // them.
        foreach (string host in new[] { "sheets_token_host", "sheets_files_host", "sheets_export_host" })
            Settings.SetString(host, Server.Host);
        Write("AuthParams/jwtParams.json", """{"user":"tool","scope":"read","aud":"service","expireSeconds":600,"keyPath":"AuthParams/key"}"""u8);
        using X509Certificate2 certificate = new CertificateRequest("CN=tool", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1)
            .CreateSelfSigned(DateTimeOffset.UnixEpoch, DateTimeOffset.UnixEpoch.AddYears(100));
        // The export includes the private key, locked with the password that is set on the next
        // line; the two must match. The parameters above name this file without its ending.
        Write("AuthParams/key.bytes", certificate.Export(X509ContentType.Pkcs12, "open sesame"));
        AuthManager.KeyPassword = "open sesame";
        Write("TSV/tsvcfg.json", """{"tsvs":{"tried_out":{"displayName":"Tried out","id":"doc 1","gid":"7","descriptorRow":1}}}"""u8);
        // The lifetime of 5 seconds in the answer is far shorter than the hour that the game
        // reckons with, so a test notices if the game starts to use it.
        Server.Pages["/oauth2/v3/token"] = static asked =>
            IsSigned(asked.Body) ? new LoopbackServer.Answer($$"""{"access_token":"{{Token}}","expires_in":5}""") : new LoopbackServer.Answer("bad signature", 400);
        // The table has a Windows line end, no line end at its close and a letter outside ASCII,
        // so that the tests see how each is handled.
        Server.Pages["/spreadsheets/export"] = static asked =>
            asked.Headers["Authorization"] == "Bearer " + Token ? new LoopbackServer.Answer("id\tvalue\r\n1\tüber") : new LoopbackServer.Answer("who?", 401);
    }

    internal TempFolder Folder { get; } = new();

    internal LoopbackServer Server { get; }

    public void Dispose()
    {
        Server.Dispose();
        Folder.Dispose();
        GC.SuppressFinalize(this);
    }

    protected string PathOf(string name) => Folder["Quorvi/GoogleDriveAccess/" + name];

    protected void Write(string name, ReadOnlySpan<byte> content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(PathOf(name))!);
        File.WriteAllBytes(PathOf(name), content);
    }

    /// <summary>Checks the signature of a request for a token, as the service does with the public key.</summary>
    protected static bool IsSigned(string form)
    {
        const string Start = "grant_type=urn%3Aietf%3Aparams%3Aoauth%3Agrant-type%3Ajwt-bearer&assertion=";
        string[] parts = WebUtility.UrlDecode(form[Start.Length..]).Split('.');
        // Turns Base64 for addresses back into the usual kind and fills it up to a multiple of
        // four. A signature of 256 bytes has 342 characters: (342 + 3) / 4 * 4 = 344, so two signs
        // are added.
        byte[] signature = Convert.FromBase64String(parts[2].Replace('-', '+').Replace('_', '/').PadRight((parts[2].Length + 3) / 4 * 4, '='));
        // The signature covers the first two parts exactly as they were sent, still encoded and
        // joined by a dot.
        return form.StartsWith(Start, StringComparison.Ordinal)
            && key.VerifyData(Encoding.ASCII.GetBytes(parts[0] + "." + parts[1]), signature, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
    }
}
