namespace Quorvi.Cryptography;

/// <summary>A signed version of the game: the token of a script call.</summary>
public readonly record struct SignedVersion(int v, string sig);
