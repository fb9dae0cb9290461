/*
 * Alters the camera on the same object before culling and puts it back before drawing, so that the
 * picture keeps the camera's own view. PreCullAdjustFOV saves field of view, rotation and position
 * and sets the changed flag; Restore writes them back and clears it. The handlers are subscribed
 * while the component is enabled.
 */
using System;
using System.Numerics;
using Engine;

/// <summary>How much farther back the view for culling begins, and how much it widens and turns where the road bends.</summary>
public readonly record struct FovSettings(Quality quality, float maxFovChange, float zPos, float rotY);

/// <summary>Can widen the view for culling, so that nothing is missing at the edges when the road bends.</summary>
public sealed class CullingFovExpander : MultiQuality
{
    public float defaultCameraFov = 45f;
    public Quaternion defRot = Quaternion.Identity;
    public Vector3 defPos;
    public FovSettings currentSetting;
    public FovSettings[] settings = [];
    public CurvedWorld? worldController;

    private Camera? thisCamera;
    private bool changed;

    /// <summary>Restores the camera's own view.</summary>
    public void Reset()
    {
        if (changed && MainCam.GetCamera() is { } camera)
            Restore(camera);
    }

    public void PreCullAdjustFOV(Camera cam)
    {
        if (cam != thisCamera || worldController == null)
            return;
        defaultCameraFov = cam.FieldOfView;
        defRot = cam.Transform.Rotation;
        defPos = cam.Transform.Position;
        changed = true;
        float bend = worldController.bendY;
        // The view widens for either sign of the bend, but the sign picks the side of the turn.
        // With maxFovChange 10, rotY 4 and bend -0.5, a view of 45 becomes 50 and turns by -2
        // degrees.
        cam.FieldOfView = defaultCameraFov + (currentSetting.maxFovChange * MathF.Abs(bend));
        cam.Transform.Rotation = defRot * Quaternion.CreateFromAxisAngle(Vector3.UnitY, currentSetting.rotY * bend * MathF.PI / 180f);
        // The shift runs along the world's z axis, not the camera's, and applies in full even when
        // the bend is 0.
        cam.Transform.Position = defPos - new Vector3(0f, 0f, currentSetting.zPos);
    }

    public void PreRenderAdjustFOV(Camera cam)
    {
        // Without the flag, a draw with no cull step before it would write old or default values
        // into the camera.
        if (cam == thisCamera && changed)
            Restore(cam);
    }

    protected override void OnStart() => currentSetting = Choose(settings);

    protected override void OnEnabled()
    {
        thisCamera = Get<Camera>();
        if (thisCamera == null)
            return;
        thisCamera.BeforeCull += PreCullAdjustFOV;
        thisCamera.BeforeDraw += PreRenderAdjustFOV;
    }

    protected override void OnDisabled()
    {
        Reset();
        if (thisCamera == null)
            return;
        thisCamera.BeforeCull -= PreCullAdjustFOV;
        thisCamera.BeforeDraw -= PreRenderAdjustFOV;
    }

    private void Restore(Camera camera)
    {
        changed = false;
        camera.FieldOfView = defaultCameraFov;
        camera.Transform.Position = defPos;
        camera.Transform.Rotation = defRot;
    }
}
