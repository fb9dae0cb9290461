/*
 * Counts taps in two windows: one of a second, which feeds the average, and a longer one, which
 * decides on praise. GUIController.Tap calls Tap for the player's taps, OnStep closes the windows,
 * and TapCounterController picks and shows the words. Five seconds without a tap start the average
 * anew.
 */
using Engine;

/// <summary>Measures how fast the player taps, and shows praise for many quick taps.</summary>
public sealed class TapCounter : Component
{
    private const float RestSeconds = 5f;

    public int tapCountLastSecond;
    public int tapCountTenSeconds;
    public float averageTapPerSecond;
    public Label? averageTimeText;

    private int secondsElapsed;
    private float textSecTime;
    private float fiveSecTime;
    private float lastSecTime;

    public static TapCounter instance => World.Need<TapCounter>();

    public void Tap()
    {
        tapCountLastSecond++;
        tapCountTenSeconds++;
        fiveSecTime = 0f;
    }

    protected override void OnStep()
    {
        TapCounterController praise = TapCounterController.instance;
        if (averageTimeText != null && averageTimeText.Object.Active != praise.tapPerSecond)
            averageTimeText.Object.Active = praise.tapPerSecond;
        float dt = Time.deltaTime;
        lastSecTime += dt;
        fiveSecTime += dt;
        textSecTime += dt;
        if (lastSecTime >= 1f)
            CountSecond(praise.tapPerSecond);
        if (fiveSecTime >= RestSeconds)
        {
            averageTapPerSecond = 0f;
            secondsElapsed = 0;
            fiveSecTime = 0f;
        }
        if (textSecTime < praise.textSeconds)
            return;
        // The count must exceed the minimum: with 9, the tenth tap earns praise. SetText comes
        // first, because ShowText reads what it chose.
        if (tapCountTenSeconds > praise.niceMinCount && praise.texts)
        {
            praise.SetText(tapCountTenSeconds);
            praise.ShowText();
        }
        tapCountTenSeconds = 0;
        textSecTime = 0f;
    }

    private void CountSecond(bool shown)
    {
        lastSecTime = 0f;
        // A running mean in which seconds without taps count too: an average of 4 over 2 seconds,
        // followed by 7 taps, gives (4 * 2 + 7) / 3 = 5.
        averageTapPerSecond = ((averageTapPerSecond * secondsElapsed) + tapCountLastSecond) / (secondsElapsed + 1);
        secondsElapsed++;
        if (shown && averageTimeText != null)
            averageTimeText.Text = NumberText.Of(averageTapPerSecond, "0.00") + " Tap/sec";
        tapCountLastSecond = 0;
    }
}
