using Engine;

/// <summary>The label over a car; it shows nothing yet.</summary>
public sealed class PerformanceInfoUIScript : Component
{
    public void SetText(string newText)
    {
    }

    public void SetPrefix(string prefix)
    {
    }

    public void SetIcon()
    {
    }

    public void SetDesiredNumber(BigNumber number)
    {
    }
}
