using System;
using System.Numerics;
using Engine;

/// <summary>One collectible: it waits beside the road (or on the screen) and pops when it is tapped.</summary>
public sealed class TapReward : Component
{
    public const string Tag = "TapReward";

    /// <summary>The rays of taps only hit this layer, so that nothing else on the road can hide a collectible from them.</summary>
    public const int Layer = 9;

    public const string IdleFlag = "Idle";
    public const string TapTrigger = "Tap";

    /// <summary>Seconds until a collectible that the player has passed is removed.</summary>
    private const float PassedSeconds = 1f;

    /// <summary>The least width of the tappable box, as a share of the distance: so it stays wide enough for a finger.</summary>
    private const float FingerShare = 0.12f;

    /// <summary>Whether this collectible is a button on the screen, and not a thing beside the road.</summary>
    public bool isUIreward;

    public Button? button;

    /// <summary>The coins that fly out of the collectible when it is tapped.</summary>
    public SceneObject? particles;

    /// <summary>The object that is switched on and off, or null for the component's own object.</summary>
    public SceneObject? go;
    public Animator? anim;
    public Box? coll;
    public SoundSource? sound;

    /// <summary>Seconds that an on-screen reward still waits.</summary>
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

    /// <summary>Removes the collectible in its next step, because objects mustn't change while a frame is drawn.</summary>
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

    /// <summary>Keeps the tappable box where the player sees the collectible on the bent road, and wide enough for a finger.</summary>
    private void FollowRoad()
    {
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
