namespace Quorvi.GoogleDriveAccess;

/// <summary>Whether the tool has access to the document service.</summary>
public enum AuthStatus
{
    NotAuthd = 0,
    Authing = 1,
    Authd = 2,
    AuthFailed = 3,
    AuthExpired = 4,
}
