namespace Quorvi.GoogleDriveAccess;

/// <summary>The settings for a signed request for access.</summary>
/// <param name="user">The account that asks for access.</param>
/// <param name="keyPath">The key file, below the tool's folder and without its ending.</param>
public sealed record JWTParams(string user = "", string scope = "", string aud = "", int expireSeconds = 0, string keyPath = "")
{
    public override string ToString() => $"[JWTParams: user={user}, scope={scope}, aud={aud}, expireSeconds={expireSeconds}, keyPath={keyPath}]";
}
