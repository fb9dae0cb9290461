/*
 * Cull tests the renderers in DrawList.Meshes against one camera and gives those in view a phase,
 * from which MeshBatches builds sorted batches. The public draw methods then each replay one or
 * more phases from those batches through a shader variant, so Cull must run before them, and again
 * for the next camera. Draw does this replay for all of them: it skips other phases, sets the
 * material's state when it changes and finally puts the shared OpenGL state back. Ways runs the
 * same shaders and state ahead of time on a mesh without area.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Draws the meshes that a camera sees: first solid ones, then a wet road with its reflections, then transparent ones.</summary>
internal sealed class MeshPass : IDisposable
{
    private readonly Graphics graphics;
    private readonly GL gl;
    private readonly MeshBatches batches;
    private readonly MeshShader plain;
    private readonly MeshShader shaded;
    private readonly MeshShader fine;
    private readonly MeshShader fineShaded;
    private readonly MeshShader mirrored;

    public MeshPass(Graphics graphics)
    {
        this.graphics = graphics;
        gl = graphics.Gl;
        batches = new MeshBatches(graphics);
        plain = new MeshShader(gl, "");
        string shadows = graphics.SparesShadows ? "#define SHADOWS\n#define PLAIN" : "#define SHADOWS";
        shaded = new MeshShader(gl, shadows);
        fine = new MeshShader(gl, "#define FINE");
        fineShaded = new MeshShader(gl, "#define FINE\n" + shadows);
        mirrored = new MeshShader(gl, "#define MIRROR");
    }

    /// <summary>Each action draws an invisible mesh, so that the driver prepares a shader before rain, night or nitro needs it.</summary>
    public IEnumerable<Action> Ways()
    {
        // All three corners are equal, so the triangle has no area and covers no pixel, yet the
        // draw call is a real one.
        var nothing = new Mesh("nothing", new MeshVertex[3], [0, 1, 2]);
        (MeshShader Look, Material Material, float Wetness)[] ways =
        [
            (fine, Material.World, 0f), (fineShaded, Material.World, 0f), (fine, Material.Glass, 0f), (fine, Material.Additive, 0f),
            (mirrored, Material.World, 0f), (plain, Material.World, 1f), (shaded, Material.World, 1f),
        ];
        return ways.Select(way => (Action)(() =>
        {
            way.Look.Program.Use();
            batches.Bind();
            Apply(way.Look, way.Material, way.Wetness);
            batches.Draw(new MeshBatch { Mesh = GpuMesh.Of(graphics, nothing), Material = way.Material, Count = 1 });
            Restore();
        }));
    }

    /// <summary>Marks what the camera sees, without drawing it.</summary>
    public static void Look(Camera camera, in Matrix4x4 viewProjection)
    {
        // The boxes are discarded; what counts is the side effect of Sees, which sets SeenNow.
        var view = new ViewBox(viewProjection);
        List<MeshRenderer> all = DrawList.Meshes;
        for (int i = 0; i < all.Count; i++)
            Sees(camera, view, all[i], wet: false, out _, out _);
    }

    /// <summary>Chooses the meshes to draw; on a wet road also those that are only seen in its mirror.</summary>
    /// <param name="shade">The part of the world where shadows may fall; null if there are none.</param>
    public void Cull(Camera camera, in Matrix4x4 viewProjection, bool wet, ViewBox? shade)
    {
        // The batches of the previous camera would otherwise be drawn again with this one's.
        batches.Clear();
        var view = new ViewBox(viewProjection);
        Vector3 eye = camera.Transform.Position;
        List<MeshRenderer> all = DrawList.Meshes;
        for (int i = 0; i < all.Count; i++)
        {
            MeshRenderer one = all[i];
            if (!Sees(camera, view, one, wet, out Vector3 min, out Vector3 max))
                continue;
            Material material = one.Material;
            // Clamping the eye into the box gives the box's nearest point, so a long mesh counts
            // as near when any end of it is. With the eye at x = 0 and a box from 10 to 14 the
            // distance is 10; inside the box it is 0.
            float distance = Vector3.Distance(eye, Vector3.Clamp(eye, min, max));
            Mesh mesh = distance > one.FarFrom && one.FarMesh != null ? one.FarMesh : one.Mesh!;
            bool through = material.Blending != Blending.Opaque;
            // The first match wins: a transparent mesh is never Wet, and a wet road is never Fine,
            // however near it is. The shadow test takes the renderer's own box, not the one that
            // Sees stretched for the mirror or bent.
            MeshPhase phase = through ? MeshPhase.Through
                : wet && material.WetCover < 1f ? MeshPhase.Wet
                : distance < material.FineReach ? MeshPhase.Fine
                : shade is { } region && region.Holds(one.Min, one.Max) ? MeshPhase.Near
                : MeshPhase.Far;
            // Transparent meshes are sorted from far to near by their centres, and a higher
            // DrawOrder moves a mesh later. At distance 50, orders 0 and 10 give 2050 and 2040, so
            // the second is drawn over the first. The 2000 keeps the sum positive for orders up to
            // 2000; Add would clamp negative sums to 0 and lose their order.
            batches.Add(one, mesh, material, phase, through ? Vector3.Distance(eye, (min + max) * 0.5f) + 2000f - one.DrawOrder : distance, through);
        }
        batches.Finish();
    }

    public void DrawSolid(bool shadows)
    {
        // Only the Fine phase needs the flag, because Cull assigns Near only when it was given a
        // region for shadows.
        Draw(shadows ? fineShaded : fine, MeshPhase.Fine);
        Draw(shaded, MeshPhase.Near);
        Draw(plain, MeshPhase.Far);
    }

    /// <summary>Draws the world upside down below the road. Call <see cref="DrawWetRoad"/> afterwards.</summary>
    public void DrawMirror()
    {
        gl.Enable(EnableCap.ClipDistance0);
        Draw(mirrored, MeshPhase.Fine);
        Draw(mirrored, MeshPhase.Near);
        Draw(mirrored, MeshPhase.Far);
        gl.Disable(EnableCap.ClipDistance0);
    }

    /// <summary>Draws the wet road, half transparent, over the mirrored world and sky.</summary>
    public void DrawWetRoad(bool shadows, float wetness) => Draw(shadows ? shaded : plain, MeshPhase.Wet, wetness);

    public void DrawThrough() => Draw(fine, MeshPhase.Through);

    /// <summary>
    /// After this the draw methods find no batches until the next Cull.
    /// </summary>
    public void Forget() => batches.Forget();

    public void Dispose()
    {
        plain.Program.Dispose();
        shaded.Program.Dispose();
        fine.Program.Dispose();
        fineShaded.Program.Dispose();
        mirrored.Program.Dispose();
    }

    private static bool Sees(Camera camera, in ViewBox view, MeshRenderer one, bool wet, out Vector3 min, out Vector3 max)
    {
        min = max = default;
        if (one.Mesh is not { IndexCount: > 0 } mesh || (camera.LayerMask & (1 << one.Object.Layer)) == 0)
            return false;
        one.Place(mesh);
        min = one.Min;
        max = one.Max;
        // The mirror lies at height 0, so the box grows down to cover the reflection: one from 2
        // to 5 is reflected to -5 to -2 and now starts at -5. This comes before bending, so that
        // the reflection's part is bent, too.
        if (wet && one.IsMirrored)
            min.Y = MathF.Min(min.Y, -max.Y);
        if (one.Material.Bends)
            ViewBox.BendBox(camera.BendNow, ref min, ref max);
        if (!view.Holds(min, max))
            return false;
        one.SeenNow = true;
        return true;
    }

    private void Draw(MeshShader look, MeshPhase phase, float wetness = 0f)
    {
        ReadOnlySpan<MeshBatch> all = batches.Batches;
        Material? material = null;
        bool flipped = false;
        bool begun = false;
        bool mirror = look == mirrored;
        for (int i = 0; i < all.Length; i++)
        {
            ref readonly MeshBatch batch = ref all[i];
            if (batch.Phase != phase || (mirror && batch.Mirrored == null))
                continue;
            // State is set at the first matching batch, so an empty phase costs no OpenGL calls.
            if (!begun)
            {
                begun = true;
                look.Program.Use();
                batches.Bind();
                gl.FrontFace(mirror ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
            }
            if (batch.IsFlipped != flipped)
            {
                flipped = batch.IsFlipped;
                // Mirroring and flipping each reverse the winding of the triangles. Together they
                // cancel out, so a flipped mesh in the mirror is clockwise again.
                gl.FrontFace(flipped != mirror ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
            }
            if (batch.Material != material)
            {
                material = batch.Material;
                Apply(look, material, wetness);
            }
            batches.Draw(batch, mirror);
        }
        if (begun)
            Restore();
    }

    private void Apply(MeshShader look, Material material, float wetness)
    {
        Vector3 color = material.Color.Linear();
        // Wetness moves the opacity from 1 towards WetCover: with a WetCover of 0.4 and a wetness
        // of 0.5 it is 1 - 0.6 * 0.5 = 0.7.
        float opacity = wetness > 0f ? 1f + ((material.WetCover - 1f) * wetness) : material.Color.A;
        gl.Uniform4(look.Color, color.X, color.Y, color.Z, opacity);
        gl.Uniform4(look.Surface, material.Gloss, material.Glow, material.FixedFog, material.IsGold ? 1f : 0f);
        gl.Uniform1(look.Bends, material.Bends ? 1f : 0f);
        gl.Uniform2(look.Sheen, material.Sheen, material.SheenTurn);
        gl.Uniform1(look.Solid, material.Blending == Blending.Opaque ? 1f : 0f);
        Toggle(EnableCap.CullFace, !material.IsTwoSided);
        bool blends = wetness > 0f || material.Blending != Blending.Opaque;
        Toggle(EnableCap.Blend, blends);
        // The wet road blends but still writes depth, as a solid surface does; transparent meshes
        // leave the depth as it is.
        gl.DepthMask(wetness > 0f || material.Blending == Blending.Opaque);
        // Additive light leaves the picture's alpha unchanged. An opaque, dry material needs no
        // function, because blending is off for it.
        if (material.Blending == Blending.Additive)
            gl.BlendFuncSeparate(BlendingFactor.SrcAlpha, BlendingFactor.One, BlendingFactor.Zero, BlendingFactor.One);
        else if (blends)
            gl.BlendFuncSeparate(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    /// <summary>
    /// Draw relies on this state when it begins, and clearing the depth buffer has no effect while
    /// the depth mask is off.
    /// </summary>
    private void Restore()
    {
        gl.FrontFace(FrontFaceDirection.CW);
        gl.Enable(EnableCap.CullFace);
        gl.Disable(EnableCap.Blend);
        gl.DepthMask(true);
    }

    private void Toggle(EnableCap cap, bool on)
    {
        if (on)
            gl.Enable(cap);
        else
            gl.Disable(cap);
    }
}
