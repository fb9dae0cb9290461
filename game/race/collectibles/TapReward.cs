using System;
using System.Numerics;
using Engine;

/// <summary>One collectible: it waits beside the road (or on the screen) and pops when it is tapped.</summary>
public sealed class TapReward : Component
{
    public const string Tag = "TapReward";

    /// <summary>Rays of taps see only this layer, so that nothing else of the road stands before a collectible.</summary>
    public const int Layer = 9;

    public const string IdleFlag = "Idle";
    public const string TapTrigger = "Tap";

    /// <summary>Seconds after which one that was passed is taken away.</summary>
    private const float PassedSeconds = 1f;

    /// <summary>A finger is as wide as this share of the distance.</summary>
    private const float FingerShare = 0.12f;

    /// <summary>An on-screen button instead of a thing beside the road.</summary>
    public bool isUIreward;

    public Button? button;

    /// <summary>The burst of a tap.</summary>
    public SceneObject? particles;

    /// <summary>What is switched on and off; its own object if there is no other.</summary>
    public SceneObject? go;
    public Animator? anim;
    public Box? coll;
    public SoundSource? sound;

    /// <summary>Seconds that one on the screen still waits.</summary>
    private float timer;
    private Vector3 colliderCenter;
    private Vector3 colliderSize;
    private bool passed;
    private bool leaves;

    public bool IsActive { get; private set; }

    public bool IsTapped { get; private set; }

    public void SetActive(Transform parent, bool isActive)
    {
        if (isActive)
        {
            IsTapped = passed = leaves = false;
            if (button != null)
                button.Interactable = true;
            particles?.Active = false;
            anim?.SetFlag(IdleFlag, true);
            timer = isUIreward ? TapRewardController.instance!.RewardTimer : 0f;
        }
        if (!isUIreward)
        {
            IsActive = isActive;
            Transform.SetParent(parent);
            Transform.LocalPosition = Vector3.Zero;
        }
        (go ?? Object).Active = isActive;
    }

    public void Tap()
    {
        if (IsTapped)
            return;
        IsTapped = true;
        particles?.Active = true;
        sound?.Play();
        if (anim != null)
            Hide();
        else
            Deactivate();
    }

    public void Hide()
    {
        if (button != null)
            button.Interactable = false;
        anim?.SetFlag(IdleFlag, false);
        anim?.SetTrigger(TapTrigger);
        timer = 0f;
    }

    public void Deactivate()
    {
        if (TapRewardController.instance is { } controller)
            SetActive(controller.Transform, false);
    }

    /// <summary>A camera has lost it from view; it is taken away in its own next step, not in the middle of drawing.</summary>
    public void LeaveView() => leaves = true;

    protected override void OnCreated()
    {
        if (coll == null)
            return;
        colliderCenter = coll.Center;
        colliderSize = coll.Size;
    }

    protected override void OnStep()
    {
        if (isUIreward)
            Wait();
        else if (leaves)
            Deactivate();
        else
            FollowRoad();
    }

    protected override void OnDisabled()
    {
        if (IsActive)
            Deactivate();
    }

    private void Wait()
    {
        if (timer > 0f && (timer -= Time.deltaTime) <= 0f)
            Hide();
    }

    /// <summary>Keeps the box where the bent road shows the collectible, and wide enough for a finger.</summary>
    private void FollowRoad()
    {
        // The road is there before the race.
        if (World.One<PlayerCarController>() is not { } player)
            return;
        Vector3 place = Transform.Position;
        if (coll != null)
        {
            float finger = MathF.Max(place.Z - player.Transform.Position.Z, 0f) * FingerShare;
            coll.Center = colliderCenter + (Bend.Apply(place) - place);
            coll.Size = Vector3.Max(colliderSize, new Vector3(finger));
        }
        if (passed || player.Transform.Position.Z <= place.Z)
            return;
        passed = true;
        CallLater(Deactivate, PassedSeconds);
    }
}
