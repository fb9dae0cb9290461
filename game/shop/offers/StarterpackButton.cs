using System;
using Engine;

/// <summary>The button of the current offer beside the race, with the time that is left.</summary>
public sealed class StarterpackButton : Component
{
    private const string FirstShownKey = "starterPackStartTimeTicks";
    private const string VisibleKey = "starterPackVisible";

    public StarterPackData? currentStarterPack;
    public DateTime starterpackEndTime;

    private Countdown time = null!;
    private Pulse pulse = null!;

    /// <summary>When the button first appeared after the last purchase of an offer, by the server's clock.</summary>
    public static long FirstShownTicks
    {
        get => ((long)Settings.GetInt(FirstShownKey + "_highBits") << 32) | (uint)Settings.GetInt(FirstShownKey + "_lowBits");
        private set
        {
            Settings.SetInt(FirstShownKey + "_highBits", (int)(value >> 32));
            Settings.SetInt(FirstShownKey + "_lowBits", unchecked((int)value));
        }
    }

    public static StarterpackButton Build(SideButton button)
    {
        var offer = button.Object.Add<StarterpackButton>();
        offer.pulse = button.Object.Add<Pulse>();
        offer.time = Countdown.On(button, left => button.Text = left);
        offer.time.IsRough = true;
        button.Clicked += offer.Show;
        button.Object.Active = false;
        return offer;
    }

    /// <summary>Resets <see cref="FirstShownTicks"/> after the purchase of an offer.</summary>
    public static void ForgetShow()
    {
        FirstShownTicks = 0L;
        Settings.SetInt(VisibleKey, 0);
    }

    /// <summary>Shows the button for the last offer, until the offer ends or is bought, or the player owns its car.</summary>
    public void Init()
    {
        Object.Active = true;
        if (Settings.GetInt(VisibleKey) != 1)
        {
            FirstShownTicks = ServerClock.Now.Ticks;
            Settings.SetInt(VisibleKey, 1);
        }
        currentStarterPack = StarterPackContainer.Instance.GetStarterPack(StarterPackManager.LoadLastStarterPackIndex());
        if (currentStarterPack == null)
            return;
        starterpackEndTime = StarterPackManager.starterPackStartTime.AddSeconds(currentStarterPack.activeTime);
        time.Until(starterpackEndTime, Hide);
    }

    public void Show()
    {
        if (TutorialController.GetStep() != TutorialStep.WaitForTurn)
            GUIController.instance.ShowStarterPackButtonFunction();
    }

    public void Hide()
    {
        time.Stop();
        Object.Active = false;
    }

    public bool CarBuyed() => currentStarterPack?.iapID switch
    {
        "starter_car_1" => CarManager.Instance.IsCarUnlock(3),
        "starter_car_2" => CarManager.Instance.IsCarUnlock(6),
        _ => false,
    };

    /// <summary>Turns the pulsing on or off. It is off while a window covers the race.</summary>
    public void ActiveParticles(bool value) => pulse.Enabled = value;

    protected override void OnStep()
    {
        // An offer that came while the clock was ahead ends when the clock is put right.
        if (CarBuyed() || ServerClock.RanAhead(starterpackEndTime, TimeSpan.FromSeconds(currentStarterPack?.activeTime ?? 0)))
            Hide();
    }
}
