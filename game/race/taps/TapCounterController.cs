using Engine;
using Quorvi.Localization;

/// <summary>The words of praise for quick taps.</summary>
public sealed class TapCounterController : Component
{
    public bool tapPerSecond;
    public bool texts = true;

    /// <summary>The player is praised for more taps than this within <see cref="textSeconds"/>.</summary>
    public int niceMinCount = 9;
    public int goodMinCount = 18;
    public int perfectMinCount = 27;
    public float textSeconds = 4f;

    // The words themselves, or the ids of translated texts.
    public string niceText = "NICE";
    public string goodText = "GOOD !";
    public string perfectText = "P E R F E C T ! ! !";
    public Praise textAnimation = null!;

    private static readonly Color[] textColors = [Color.Hex(0xBDF3FF), Color.Hex(0xB6FFDD), Color.Hex(0xFFE27A)];

    public string actualTextToShow { get; private set; } = "";

    public int colorNumber { get; private set; }

    public static TapCounterController instance => World.Need<TapCounterController>();

    public void SetText(int tapCount)
    {
        if (tapCount >= perfectMinCount)
            (actualTextToShow, colorNumber) = (perfectText, 2);
        else if (tapCount >= goodMinCount)
            (actualTextToShow, colorNumber) = (goodText, 1);
        else if (tapCount >= niceMinCount)
            (actualTextToShow, colorNumber) = (niceText, 0);
        else
            actualTextToShow = "";
    }

    public void ShowText()
    {
        // The result of a boss fight must not be disturbed, and with an open menu the player has stopped tapping.
        if (World.One<BossResult>() is { Object.Active: true } || World.One<MenuPanel>() is { isShow: true })
            return;
        textAnimation.Label.Color = textColors[colorNumber];
        textAnimation.Shout(LocalizationManager.Get(actualTextToShow)?.Text ?? actualTextToShow);
    }
}
