/*
 * Carries a refusal from the code that throws it to the code that answers the call: Scripts.Run
 * turns it into a script's answer once the session is accepted, and otherwise Service.Answer
 * writes its code, name and message as JSON.
 */
using System;

namespace Backend;

/// <summary>The reason why the service refuses a call.</summary>
public sealed class Refusal(int code, string message = "") : Exception(message)
{
    /// <summary>
    /// No code may be 0, because Service.Answer returns 0 for a call without an error.
    /// </summary>
    public const int NotSignedIn = 1;
    public const int WrongCredential = 2;
    public const int NotOffered = 3;
    public const int TooManyRequests = 4;
    public const int Internal = 5;
    public const int InvalidParameters = 1000;
    public const int UserNotFound = 1001;
    public const int NameNotAvailable = 1009;
    public const int AlreadyLinked = 1011;
    public const int LinkedElsewhere = 1012;

    /// <summary>Refuses a script, whose answer then contains this result.</summary>
    public Refusal(ResultType result)
        : this((int)result) => Result = result;

    /// <summary>
    /// Null unless made from a ResultType; Scripts.Run tests this first, because Code then holds
    /// that enum's number, such as 7 for WrongSessionTicket.
    /// </summary>
    public ResultType? Result { get; }

    public int Code => code;

    /// <summary>
    /// Callers receive this text, which can differ from the constant's name: 1001 gives
    /// "AccountNotFound". A new constant needs its own case, or it is reported as "InternalError",
    /// as 5 is.
    /// </summary>
    public string Name => code switch
    {
        NotSignedIn => "NotSignedIn",
        WrongCredential => "WrongCredential",
        NotOffered => "NotOffered",
        TooManyRequests => "TooManyRequests",
        InvalidParameters => "InvalidParams",
        UserNotFound => "AccountNotFound",
        NameNotAvailable => "NameNotAvailable",
        AlreadyLinked => "AccountAlreadyLinked",
        LinkedElsewhere => "LinkedAccountAlreadyClaimed",
        _ => "InternalError",
    };
}
