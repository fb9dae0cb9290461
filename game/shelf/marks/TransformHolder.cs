using System.Numerics;

namespace Quorvi;

/// <summary>The position, rotation and size that an object had.</summary>
public sealed record TransformHolder(string name, Vector3 position, Quaternion rotation, Vector3 scale);
