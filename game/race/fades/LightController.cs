using System;
using System.Numerics;
using Engine;
using Quorvi;

/// <summary>Turns the sun so that it suits the car being driven, in the race or while the menu is open.</summary>
public sealed class LightController : Component
{
    /// <summary>The cars with the next two ids use the angles of this car.</summary>
    private const int SharedEntry = 11;

    public Transform? sun;

    /// <summary>The sun's angles in the race, in degrees, by car id.</summary>
    public Vector3[] rotationsBack = [];

    /// <summary>The sun's angles while the menu is open, in degrees, by car id.</summary>
    public Vector3[] rotationsFront = [];

    public void Init(Transform? sun2)
    {
        sun = sun2;
        setLightRotation();
    }

    public void setLightRotation()
    {
        int id = Math.Min(CarManager.Instance.GetCurrentCarID(), rotationsBack.Length - 1);
        if (id is SharedEntry + 1 or SharedEntry + 2)
            id = SharedEntry;
        if (id < 0 || id >= rotationsBack.Length || id >= rotationsFront.Length || !Life.Alive(sun))
            return;
        sun.LocalEulerAngles = (CameraManager.instance.activeFrame == 0 ? rotationsBack : rotationsFront)[id];
    }
}
