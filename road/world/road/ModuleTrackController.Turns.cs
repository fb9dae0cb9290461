using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <content>One turn after the other: the road bends towards a drawn shape, and from there to the next.</content>
public sealed partial class ModuleTrackController
{
    /// <summary>Where a turn began and where it leads: x up and down, y to the sides.</summary>
    public Vector2 angles;
    public Vector2 targetAngles;

    /// <summary>The running turn, from 0 to just above 1, and the seconds it takes.</summary>
    public float time;
    public float turnTime;
    public bool canTurn;
    public bool init;

    /// <summary>How a turn begins and ends: softly.</summary>
    public Curve smoothCurve = Curve.EaseInOut(0f, 1f);
    public CurvedWorld? worldController;
    public BendSettings currentSetting;
    public BendSettings[] settings = [];

    /// <summary>Draws the next turn as soon as the last one is through.</summary>
    public void UpdateRoad()
    {
        if (!init)
        {
            turnTime = CurvedWorldDataContainer.Instance.InitialTimeRand();
            init = true;
            StartRoutine(Turn());
        }
        if (!canTurn)
            return;
        turnTime = CurvedWorldDataContainer.Instance.RandTime();
        targetAngles = CurvedWorldDataContainer.Instance.RotateTrack();
        time = 0f;
        canTurn = false;
    }

    public IEnumerator<Wait> Turn()
    {
        while (true)
        {
            if (!isStopped())
                Step();
            yield return default;
        }
    }

    private void Step()
    {
        if (time > 1f)
        {
            angles = targetAngles;
            canTurn = true;
            return;
        }
        Vector2 bend = Vector2.Lerp(angles, targetAngles, Math.Clamp(smoothCurve.Evaluate(time), 0f, 1f));
        if (worldController != null)
        {
            worldController.bendX = bend.X * currentSetting.xMod;
            worldController.bendY = bend.Y * currentSetting.yMod;
        }
        time += Time.deltaTime / turnTime;
    }
}
