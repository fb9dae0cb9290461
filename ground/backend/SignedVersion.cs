namespace Quorvi.Cryptography;

/// <summary>The token that script calls send. Its signature shows that the game made the call.</summary>
public readonly record struct SignedVersion(int v, string sig);
