namespace Quorvi.Cryptography;

/// <summary>The game's version number with a signature. Script calls send it as a token, which shows that the game made the call.</summary>
public readonly record struct SignedVersion(int v, string sig);
