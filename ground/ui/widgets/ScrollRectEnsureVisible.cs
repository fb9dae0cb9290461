/*
 * Scrolls a list through the ScrollView on the same object. CenterOnItem either jumps or starts an
 * animation that OnStep advances; the end of a drag starts one towards the nearest stop, and the
 * start of a drag cancels it. Both ways end in MoveTo, which gets the element's present and wanted
 * x in local space.
 */
using System;
using System.Numerics;
using Engine;

/// <summary>Brings one element of a horizontal list to its middle.</summary>
public sealed class ScrollRectEnsureVisible : Component, IBeginDrag, IEndDrag
{
    /// <summary>In units of <see cref="animTime"/>. The element reaches the middle at 1 and is held there until the animation ends.</summary>
    private const float LongestAnimation = 1.3f;

    public RectTransform? maskTransform;
    public RectTransform? centerPoint;
    public float animTime = 2f;
    public Curve curve = Curve.EaseInOut(0f, 1f);

    /// <summary>After a drag, the nearest of these elements moves to the middle.</summary>
    public Func<RectTransform[]> stops = () => [];

    private ScrollView mScrollRect = null!;
    private RectTransform? targetTransform;
    private bool isAnimating;
    private float time;
    private float startPos;
    private float targetPos;

    public void CenterOnItem(RectTransform target, bool instant)
    {
        // A running animation must stop first, or the next OnStep would pull the list away from an
        // instant jump.
        EndAnimation(false);
        if (instant)
            MoveTo(PlaceOf(target), MaskCentre());
        else
            StartAnimation(target);
    }

    public void StartAnimation(RectTransform target)
    {
        time = 0f;
        targetTransform = target;
        isAnimating = true;
        startPos = PlaceOf(target);
        targetPos = MaskCentre();
    }

    public void EndAnimation(bool forceTargetPos)
    {
        isAnimating = false;
        if (!forceTargetPos || targetTransform == null)
            return;
        MoveTo(PlaceOf(targetTransform), targetPos);
        targetTransform = null;
    }

    public void OnBeginDrag(PointerEvent e) => EndAnimation(false);

    public void OnEndDrag(PointerEvent e)
    {
        if (centerPoint == null)
            return;
        RectTransform[] all = stops();
        if (all.Length == 0)
            return;
        RectTransform nearest = all[0];
        // The comparison is strict, so the earlier of two equally near stops wins. If none is
        // nearer than 10000, the first stays chosen.
        float distance = 10000f;
        foreach (RectTransform stop in all)
        {
            float away = MathF.Abs(stop.Position.X - centerPoint.Position.X);
            if (away < distance)
            {
                distance = away;
                nearest = stop;
            }
        }
        StartAnimation(nearest);
    }

    protected override void OnCreated()
    {
        mScrollRect = Object.Need<ScrollView>();
        maskTransform ??= Object.GetInChildren<Mask>(includeInactive: true)?.Rect;
    }

    protected override void OnStep()
    {
        if (!isAnimating)
            return;
        // An element that starts less than 0.5 from the middle is put there at once. With animTime
        // 2, time passes 1.3 after about 2.6 seconds.
        if (MathF.Abs(startPos - targetPos) < 0.5f || time > LongestAnimation)
        {
            EndAnimation(true);
            return;
        }
        // The element's place is measured again in each step, because the previous step moved it;
        // startPos and targetPos stay fixed.
        MoveTo(PlaceOf(targetTransform!), startPos + ((targetPos - startPos) * curve.Evaluate(time)));
        time += Time.deltaTime / animTime;
    }

    /// <summary>The x of an element's middle, in the list's own space.</summary>
    private float PlaceOf(RectTransform item) => Rect.ToLocal(item.Middle).X;

    private float MaskCentre() => PlaceOf(maskTransform ?? Rect);

    private void MoveTo(float current, float wanted)
    {
        float room = mScrollRect.Content!.Width - Rect.Width;
        // A list that fits into its view can't scroll.
        if (room <= 0f || !mScrollRect.Horizontal)
            return;
        // The position is a fraction of the room. With content 1500 wide and a view of 500, room
        // is 1000; moving an element from 300 to 0 adds 0.3. When clamped, elements near the ends
        // may stop short of the middle.
        float position = mScrollRect.HorizontalPosition - ((wanted - current) / room);
        mScrollRect.Position = new Vector2(mScrollRect.Clamped ? Math.Clamp(position, 0f, 1f) : position, 0f);
    }
}
