using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>Puts the numbers and borders of the gears to their places on the dial.</summary>
public sealed class NitroDevidersSeter : Component
{
    /// <summary>The share of a gear by which its number stands before its far border: about the middle, in degrees a percent.</summary>
    private const float NumberShift = 0.75f;

    /// <summary>Turned as the needle is at 0 and at 100 percent.</summary>
    public Transform startPoint = null!;
    public Transform endPoint = null!;

    /// <summary>The factor on the hub, the gears from the first on, and last the highest that taps reach.</summary>
    public GearNumberAnimData[] gearNumbers = [];

    /// <summary>The foot of the dial, and the far borders of the gears from the first on.</summary>
    public DividerAnimData[] gearDividers = [];

    public void SetDeviers(List<CarGear> gears)
    {
        float angle = startPoint.EulerAngles.Z;
        for (int i = 1; i < gears.Count - 1; i++)
        {
            float percent = gears[i].percentRequire;
            angle = Angles.Lerp(startPoint.EulerAngles.Z, endPoint.EulerAngles.Z, percent / 100f);
            gearDividers[i].tr.LocalEulerAngles = new Vector3(0f, 0f, angle);
            SetNumber(gearNumbers[i], angle + (NumberShift * (percent - gears[i - 1].percentRequire)));
        }
        SetNumber(GetNitroNumber(), Angles.Lerp(angle, endPoint.EulerAngles.Z, 0.5f));
    }

    /// <summary>The number of the last gear before critical nitro.</summary>
    public GearNumberAnimData GetNitroNumber() => gearNumbers[^1];

    /// <summary>Stands everything below a turned object upright.</summary>
    public static void SetZeroRotationInChildren(Transform parent)
    {
        for (int i = 0; i < parent.ChildCount; i++)
            parent.GetChild(i).Rotation = Quaternion.Identity;
    }

    private static void SetNumber(GearNumberAnimData number, float angle)
    {
        number.tr.LocalEulerAngles = new Vector3(0f, 0f, angle);
        SetZeroRotationInChildren(number.tr);
    }
}
