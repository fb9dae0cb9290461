/*
 * Keeps one index for each thing that can be changed and turns these indices into what is seen. A
 * button in OnDevGui calls a Cycle method, which moves its index and then calls Refresh. Refresh
 * applies all the indices again, from the model down to the surroundings, so their state lives in
 * the indices and not in the buttons.
 */
using System.Drawing;
using System.Globalization;
using Engine;

/// <summary>Steps through models, their variants, finishes, materials and surroundings.</summary>
public sealed class MaterialAndModelSwapper : Component
{
    private const float Width = 250f;
    private const float Height = 96f;
    private const float Gap = 6f;

    public ChangeableObject[] objects = [];
    public ChangeableObject? currentObject;
    public int objectIndex;
    public int subObjectIndex;
    public Shader[] shaders = [];
    public int shaderIndex;
    public Shader? currentShader;
    public Material[] substitutionMaterials = [];
    public int substitutionMaterialIndex;
    public CubemapPair[] cubemapPairs = [];
    public int cubemapPairIndex;

    /// <summary>
    /// Sets currentObject and currentShader from their indices, so a value assigned to them
    /// directly lasts only until the next call. With no model at the index, all models are hidden
    /// and the rest is skipped.
    /// </summary>
    public void Refresh()
    {
        currentObject = At(objects, objectIndex);
        currentShader = At(shaders, shaderIndex);
        foreach (ChangeableObject one in objects)
            one.mainObject.Active = one == currentObject;
        if (currentObject is not { } model)
            return;
        // The index can be too high after CycleSubObject, or after a change to a model with fewer
        // variants. With three variants, index 2 is followed by 3, which becomes 0 here.
        if (subObjectIndex >= model.subObjects.Length)
            subObjectIndex = 0;
        foreach (Material material in model.mats)
            currentShader?.Dress(material);
        for (int i = 0; i < model.subObjects.Length; i++)
            model.subObjects[i].Active = i == subObjectIndex;
        // The surroundings change only if the model has a renderer and there is a substitute at
        // the index.
        if (model.renderer is not { } renderer || At(substitutionMaterials, substitutionMaterialIndex) is not { } substitute)
            return;
        renderer.Material = substitute;
        At(cubemapPairs, cubemapPairIndex)?.Show();
    }

    public void CycleObject() => Cycle(ref objectIndex, objects.Length);

    /// <summary>Shows the next variant. After the model's last one, Refresh goes back to the first.</summary>
    public void CycleSubObject() => Cycle(ref subObjectIndex, int.MaxValue);

    public void CycleShader() => Cycle(ref shaderIndex, shaders.Length);

    public void CycleSubstitutionMaterial() => Cycle(ref substitutionMaterialIndex, substitutionMaterials.Length);

    public void CycleCubemapPair() => Cycle(ref cubemapPairIndex, cubemapPairs.Length);

    protected override void OnStart() => Refresh();

    /// <summary>
    /// The row number rises only when a button is drawn. For a model without variants the second
    /// condition stops before row++, so the buttons below move up and leave no gap.
    /// </summary>
    protected override void OnDevGui()
    {
        int row = 0;
        if (Button(row++, "Model: \n" + (currentObject?.mainObject.Name ?? "null")))
            CycleObject();
        if (currentObject is { subObjects.Length: > 0 } model && Button(row++, "SubModel: \n" + (At(model.subObjects, subObjectIndex)?.Name ?? "null")))
            CycleSubObject();
        if (Button(row++, "Shader: \n" + (currentShader?.name ?? "null")))
            CycleShader();
        if (currentObject == null)
            return;
        if (Button(row++, "Sub mat: \n" + substitutionMaterialIndex.ToString(CultureInfo.InvariantCulture)))
            CycleSubstitutionMaterial();
        if (Button(row, "Cubemaps: \n" + cubemapPairIndex.ToString(CultureInfo.InvariantCulture)))
            CycleCubemapPair();
    }

    /// <summary>
    /// Gives null for an index outside the array, so an empty array needs no special case.
    /// </summary>
    private static T? At<T>(T[] all, int index)
        where T : class => index >= 0 && index < all.Length ? all[index] : null;

    /// <summary>
    /// Each row starts 102 below the one before, as a button is 96 high and the gap is 6; row 2 is
    /// at 204.
    /// </summary>
    private static bool Button(int row, string caption) => DevGui.Button(new RectangleF(0f, row * (Height + Gap), Width, Height), caption + " >>");

    /// <summary>
    /// Goes on by one and wraps to 0: with a count of 3 the order is 0, 1, 2, 0. With a count of 0
    /// the index becomes 0.
    /// </summary>
    private void Cycle(ref int index, int count)
    {
        index = index + 1 < count ? index + 1 : 0;
        Refresh();
    }

    /// <summary>A model with what can be changed on it.</summary>
    public sealed class ChangeableObject
    {
        public SceneObject mainObject = null!;

        /// <summary>The materials to which the finishes are applied.</summary>
        public Material[] mats = [];
        public SceneObject[] subObjects = [];

        /// <summary>The renderer that gets the substitute material.</summary>
        public MeshRenderer? renderer;
    }

    /// <summary>A finish: how much a surface shines, by itself and in the light.</summary>
    public sealed record Shader(string name, float gloss, float sheen, float glow)
    {
        /// <summary>
        /// Writes into the material itself, so everything that shares it changes too. Its colour is
        /// left alone.
        /// </summary>
        public void Dress(Material material)
        {
            material.Gloss = gloss;
            material.Sheen = sheen;
            material.Glow = glow;
        }
    }

    /// <summary>Two surroundings: a surface is lit by the first, and mirrors the sky of the second.</summary>
    public sealed record CubemapPair(Daylight cubemap1, Daylight cubemap2)
    {
        /// <summary>
        /// Copies the first daylight and replaces only the four sky values, so whatever else it
        /// holds still comes from the first.
        /// </summary>
        public void Show() => Lighting.Now = cubemap1 with
        {
            Horizon = cubemap2.Horizon,
            MiddleSky = cubemap2.MiddleSky,
            HighSky = cubemap2.HighSky,
            SkyStrength = cubemap2.SkyStrength,
        };
    }
}
