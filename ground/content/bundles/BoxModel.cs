/*
 * Turns a model's JSON text into a single mesh, and makes scene objects that show it. FromJson has
 * to come first, because it builds the mesh that Create then gives to every copy. A bundle's
 * ObjectTemplate therefore parses once and keeps Create as its build function.
 */
using System;
using System.Globalization;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

namespace Quorvi.AssetBundles;

/// <summary>A model as a bundle holds it: coloured boxes with soft edges, and the name of the engine's material for them.</summary>
public sealed partial record BoxModel(BoxModel.Part[] parts, string shader = "")
{
    /// <summary>
    /// Null until FromJson sets it; the JSON holds only the parts and the shader name.
    /// </summary>
    private Mesh? mesh;

    public static BoxModel FromJson(string name, string text)
    {
        // Deserialize returns null for the JSON literal "null"; missing or null parts already
        // throw a JsonException there.
        BoxModel model = JsonSerializer.Deserialize(text, ModelJson.Default.BoxModel) ?? throw new JsonException($"The model '{name}' is empty.");
        model.mesh = model.BuildMesh(name);
        return model;
    }

    public SceneObject Create()
    {
        var copy = new SceneObject(mesh!.Name);
        MeshRenderer renderer = copy.Add<MeshRenderer>();
        renderer.Mesh = mesh;
        // The connector reads its pairs only in OnStart, so they can be set after Add. With an
        // empty name, the renderer keeps its material.
        if (shader.Length > 0)
            copy.Add<AssetBundleShaderConnector>().pairs = [new MaterialShaderPair(renderer, shader)];
        return copy;
    }

    private Mesh BuildMesh(string name)
    {
        var builder = new MeshBuilder();
        foreach (Part part in parts)
        {
            // "#FF8000" and "FF8000" both give 0xFF8000. Other text throws a FormatException, and
            // more than eight significant digits an OverflowException.
            builder.Paint = uint.Parse(part.color.AsSpan().TrimStart('#'), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
            builder.BevelledBox(part.at.Vector, part.size.Vector, part.bevel);
        }
        return builder.Build(name);
    }

    /// <summary>One box of the model.</summary>
    public sealed record Part(Place at, Place size, string color, float bevel = 0f);

    /// <summary>A point or a size, as the file has it.</summary>
    public readonly record struct Place(float x, float y, float z)
    {
        /// <summary>
        /// Computed from x, y and z, so it stays out of the JSON.
        /// </summary>
        [JsonIgnore]
        public Vector3 Vector => new(x, y, z);
    }

    [JsonSourceGenerationOptions(RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true)]
    [JsonSerializable(typeof(BoxModel))]
    private sealed partial class ModelJson : JsonSerializerContext;
}
