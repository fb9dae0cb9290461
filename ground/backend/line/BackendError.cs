/// <summary>Why the service refused a request, or that it can't be reached.</summary>
/// <param name="Code">The service's error code, or <see cref="NoAnswer"/>.</param>
/// <param name="Name">The name of the code.</param>
/// <param name="Message">For the log.</param>
public sealed record BackendError(int Code, string Name, string Message)
{
    public const int NoAnswer = -1;
    public const int NotSignedIn = 1;
    public const int WrongCredential = 2;
    public const int TooManyRequests = 4;
    public const int InvalidParameters = 1000;
    public const int NameNotAvailable = 1009;

    /// <summary>The account already has another identity of the same kind.</summary>
    public const int AlreadyLinked = 1011;

    /// <summary>The identity belongs to another account.</summary>
    public const int LinkedElsewhere = 1012;
}
