using System.Numerics;

namespace Quorvi;

/// <summary>Where an object stood, and how.</summary>
public sealed record TransformHolder(string name, Vector3 position, Quaternion rotation, Vector3 scale);
