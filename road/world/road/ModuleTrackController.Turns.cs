using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <content>The turns of the road: it bends to a random shape, then to the next one, and so on.</content>
public sealed partial class ModuleTrackController
{
    /// <summary>The bend at the beginning of the present turn: x up and down, y to the sides.</summary>
    public Vector2 angles;
    public Vector2 targetAngles;

    /// <summary>The progress of the present turn, from 0 to just above 1. The turn takes <see cref="turnTime"/> seconds.</summary>
    public float time;
    public float turnTime;
    public bool canTurn;
    public bool init;

    /// <summary>The curve of a turn's progress, which begins and ends slowly.</summary>
    public Curve smoothCurve = Curve.EaseInOut(0f, 1f);
    public CurvedWorld? worldController;
    public BendSettings currentSetting;
    public BendSettings[] settings = [];

    /// <summary>Chooses the next turn as soon as the last one has ended.</summary>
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
