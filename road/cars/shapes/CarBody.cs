using System.Numerics;
using Engine;

/// <summary>A built body and the places where its exhausts end.</summary>
public sealed record CarBody(Mesh Mesh, Vector3[] Exhausts);
