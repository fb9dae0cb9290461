using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>Puts the numbers and borders of the gears to their places on the dial.</summary>
public sealed class NitroDevidersSeter : Component
{
    private const float NumberShift = 0.75f;

    /// <summary>This object is turned like the needle of an empty gauge.</summary>
    public Transform startPoint = null!;

    /// <summary>This object is turned to the angle at which critical nitro begins.</summary>
    public Transform endPoint = null!;

    /// <summary>Item 0 is the factor on the hub. The others are the numbers of the gears 1 to 6.</summary>
    public GearNumberAnimData[] gearNumbers = [];

    /// <summary>Item 0 is at the start of the dial. The others are the far borders of the gears 1 to 5.</summary>
    public DividerAnimData[] gearDividers = [];

    public void SetDeviers(List<CarGear> gears)
    {
        float angle = startPoint.EulerAngles.Z;
        for (int i = 1; i < gears.Count - 1; i++)
        {
            float percent = gears[i].percentRequire;
            angle = Angles.Lerp(startPoint.EulerAngles.Z, endPoint.EulerAngles.Z, percent / 100f);
            gearDividers[i].tr.LocalEulerAngles = new Vector3(0f, 0f, angle);
            // The gear ends at this angle. Its number stands near the middle of the gear.
            SetNumber(gearNumbers[i], angle + (NumberShift * (percent - gears[i - 1].percentRequire)));
        }
        SetNumber(GetNitroNumber(), Angles.Lerp(angle, endPoint.EulerAngles.Z, 0.5f));
    }

    /// <summary>The number of the last gear before critical nitro.</summary>
    public GearNumberAnimData GetNitroNumber() => gearNumbers[^1];

    /// <summary>Turns the children of a turned object upright.</summary>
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
