using System;
using Engine;

namespace Quorvi;

/// <summary>Switches the race camera between its set-ups for the race and for the menu. Taps pull the camera back and widen its view.</summary>
public sealed partial class CameraManager : Component
{
    public const string GamePlayFrame = "GamePlayCamera";
    public const string MenuFrame = "MenuCamera";

    /// <summary>The shape of the usual window: its width divided by its height.</summary>
    public const float Narrow = 9f / 16f;

    /// <summary>How far above its target the race's camera looks in a narrow window (9:16).</summary>
    public const float RaceHeightNarrow = 0.8f;
    private const float RaceHeightWide = 0.13f;
    private const float MenuHeightNarrow = -0.42f;
    private const float MenuHeightWide = -1.6f;
    private const float MenuFovNarrow = 56f;
    private const float MenuFovWide = 74f;
    private const float Wide = 0.75f;

    public float timeSinceTap;
    public int activeFrame;

    /// <summary>0 if the window is 9:16, 1 if it is 3:4. Other windows can be below 0 or above 1.</summary>
    public float aspect;
    public CameraRotationController? rotationController;
    public CameraPositionController? positionController;
    public Transform? carLight;
    public Frame[] frames = [];

    /// <summary>A factor for the speed that <see cref="zoffsetCurve"/> gives.</summary>
    public float timeAfterTap = 1f;

    /// <summary>How far the camera is pulled back, as a number of 0 or below.</summary>
    public float zoffset;

    /// <summary>How far one tap pulls the camera back.</summary>
    public float zoffsetFacetor = 0.25f;

    /// <summary>The farthest that the camera can be pulled back.</summary>
    public float zoffsetMax = 1.6f;

    /// <summary>How fast the camera comes back, depending on how far it is pulled back (from 0 to 1, which is <see cref="zoffsetMax"/>).</summary>
    public Curve zoffsetCurve = Curve.Linear(0.4f, 2f);
    public float maxFOV = 62f;

    /// <summary>How far the view widens, depending on how far the camera is pulled back (from 0 to 1).</summary>
    public Curve fovCurve = Curve.EaseInOut(0f, 1f);

    public static CameraManager instance => World.Need<CameraManager>();

    /// <summary>
    /// The part of <see cref="zoffset"/> that the player sees: none while the menu is open, because the menu would then cover the player's car.
    /// </summary>
    private float SeenOffset => frames[activeFrame].name == MenuFrame ? 0f : zoffset;

    public void SetFrame(int index)
    {
        activeFrame = index;
        ref readonly Frame frame = ref frames[index];
        if (positionController != null)
        {
            positionController.target = frame.positionTargetNormal;
            positionController.targetFast = frame.positionTargetFast;
            positionController.targetCamera.FieldOfView = frame.fov;
            OverridePositionSettings(frame);
        }
        if (rotationController == null)
            return;
        if (frame.rotationTarget != null)
            rotationController.target = frame.rotationTarget;
        rotationController.targetCamera.FieldOfView = frame.fov;
        OverrideRotationSettings(frame);
    }

    /// <summary>Sets every frame with this name; the last of them stays.</summary>
    public void SetActiveFrame(string name)
    {
        for (int i = 0; i < frames.Length; i++)
        {
            if (frames[i].name == name)
                SetFrame(i);
        }
    }

    public void OverridePositionSettings(in Frame frame)
    {
        positionController!.distance = frame.distance;
        positionController.distanceDamping = frame.distanceDamping;
    }

    public void OverrideRotationSettings(in Frame frame)
    {
        const float Percent = 0.01f;
        rotationController!.xOffset = frame.xOffset;
        rotationController.yOffset = frame.yOffset;
        rotationController.xDeadzone = frame.xDeadzone * Percent;
        rotationController.yDeadzone = frame.yDeadzone * Percent;
        rotationController.rotationDamping = frame.rotationDamping;
        rotationController.targetOffset = frame.targetOffset;
        rotationController.zRotation = frame.zRotation;
    }

    public void ResetTapTime() => timeSinceTap = 0f;

    /// <summary>Pulls the camera back by one tap.</summary>
    public void AddTapOffset() => zoffset = MathF.Max(zoffset - zoffsetFacetor, -zoffsetMax);

    public void SetTapFOV()
    {
        float usual = frames[activeFrame].fov;
        float share = fovCurve.Evaluate(-SeenOffset / zoffsetMax);
        positionController!.targetCamera.FieldOfView = usual + (MathF.Max(maxFOV - usual, 0f) * Math.Clamp(share, 0f, 1f));
    }

    protected override void OnStart()
    {
        FitToScreen();
        if (ModuleTrackController.instance is { realTimeLights.Length: > 0 } road)
            carLight = road.realTimeLights[0].Transform;
        if (frames.Length > 0)
            SetFrame(0);
    }

    protected override void OnResized()
    {
        FitToScreen();
        if (rotationController != null && frames.Length > 0)
            OverrideRotationSettings(frames[activeFrame]);
    }

    protected override void OnStep()
    {
        if (frames.Length == 0 || positionController == null)
            return;
        SetTapFOV();
        if (SkillsManager.IsRunning(SkillID.Skill_1))
            zoffset = -zoffsetMax;
        positionController.distance = positionController.distance with { Z = frames[activeFrame].distance.Z + SeenOffset };
        float passed = TimeSmoother.instance.SmoothDeltaTime();
        timeSinceTap += passed;
        zoffset = MathF.Min(0f, zoffset + (zoffsetCurve.Evaluate(-zoffset / zoffsetMax) * passed * timeAfterTap));
    }

    /// <summary>Fits the frames to the window's shape.</summary>
    private void FitToScreen()
    {
        aspect = (Screen.Aspect - Narrow) / (Wide - Narrow);
        float share = Math.Clamp(aspect, 0f, 1f);
        float height = MenuHeightNarrow + ((MenuHeightWide - MenuHeightNarrow) * share);
        for (int i = 0; i < frames.Length; i++)
        {
            if (frames[i].name == MenuFrame)
            {
                // The lower the camera looks, the higher the car stands in the picture, above the menu.
                frames[i].targetOffset.Y = height;
                frames[i].fov = MenuFovNarrow + ((MenuFovWide - MenuFovNarrow) * share);
            }
            else
            {
                // On a wider window the gauge covers more of the picture, so the car has to stand higher in it.
                frames[i].targetOffset.Y = RaceHeightNarrow + ((RaceHeightWide - RaceHeightNarrow) * share);
            }
        }
    }
}
