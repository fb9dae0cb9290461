using System;
using System.Buffers.Text;
using System.IO;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using System.Text.Json;

namespace Quorvi.GoogleDriveAccess;

/// <summary>A signed statement of who asks for access (RFC 7519); the service answers it with a token.</summary>
public sealed class JWT
{
    public const string Header = """{"alg":"RS256","typ":"JWT"}""";
    public const long DefaultExpirationSeconds = 3600;

    private string user = "";
    private string scope = "";
    private readonly string aud = "";
    private readonly long expireSeconds = DefaultExpirationSeconds;
    private byte[] certData = [];
    private string password = "";

    public JWT()
    {
    }

    public JWT(string user, string scope, string aud, long startSeconds, long expireSeconds = DefaultExpirationSeconds)
    {
        (this.user, this.scope, this.aud) = (user, scope, aud);
        issueSeconds = startSeconds;
        this.expireSeconds = expireSeconds;
    }

    public JWT(JWTParams from)
        : this(from.user, from.scope, from.aud, 0, from.expireSeconds)
    {
    }

    /// <summary>When the statement is made, in seconds since 1970 (UTC).</summary>
    public long issueSeconds { get; set; }

    public static string EncodeToBase64Url(string text) => EncodeToBase64Url(Encoding.UTF8.GetBytes(text));

    public static string EncodeToBase64Url(byte[] bytes) => Base64Url.EncodeToString(bytes);

    /// <summary>Reads what <see cref="EncodeToBase64Url(string)"/> wrote.</summary>
    public static string DecodeFromBase64Url(string text) => Encoding.UTF8.GetString(Base64Url.DecodeFromChars(text));

    public JWT SetUser(string user)
    {
        this.user = user;
        return this;
    }

    public JWT SetScope(string scope)
    {
        this.scope = scope;
        return this;
    }

    /// <summary>A PKCS#12 container with the RSA key, and its password.</summary>
    public void SetCertData(byte[] bytes, string password) => (certData, this.password) = (bytes, password);

    public string GetClaimJson()
    {
        var bytes = new MemoryStream();
        using (var json = new Utf8JsonWriter(bytes))
        {
            json.WriteStartObject();
            json.WriteString("iss", user);
            json.WriteString("scope", scope);
            json.WriteString("aud", aud);
            json.WriteNumber("exp", issueSeconds + expireSeconds);
            json.WriteNumber("iat", issueSeconds);
            json.WriteEndObject();
        }
        return Encoding.UTF8.GetString(bytes.ToArray());
    }

    /// <summary>Throws <see cref="CryptographicException"/> if the container is damaged or the password wrong.</summary>
    public X509Certificate2 LoadCertificate() =>
        // Keep the key only in memory, not on the disk, on systems that can do that.
        X509CertificateLoader.LoadPkcs12(certData, password, OperatingSystem.IsMacOS() ? X509KeyStorageFlags.DefaultKeySet : X509KeyStorageFlags.EphemeralKeySet);

    public string GetSignature(string base64Header, string base64Claim)
    {
        using X509Certificate2 certificate = LoadCertificate();
        using RSA key = GetKey(certificate);
        return EncodeToBase64Url(key.SignData(Encoding.ASCII.GetBytes($"{base64Header}.{base64Claim}"), HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1));
    }

    /// <summary>The whole statement, ready to send.</summary>
    public string Get()
    {
        string header = EncodeToBase64Url(Header);
        string claim = EncodeToBase64Url(GetClaimJson());
        return $"{header}.{claim}.{GetSignature(header, claim)}";
    }

    private static RSA GetKey(X509Certificate2 certificate) =>
        certificate.GetRSAPrivateKey() ?? throw new CryptographicException("The key file holds no RSA key.");
}
