using System.Drawing;
using System.Globalization;
using Engine;

/// <summary>Opens the current starter pack if the developer enters its row in the table, counted from 0. Other rows open nothing.</summary>
public sealed class DebugRoadBreaker : Component
{
    private const float Side = 140f;
    private const float Top = 300f;

    public string starterPackID = "";

    public void StarterPacks()
    {
        float middle = Screen.UiSize.X / 2f;
        starterPackID = DevGui.TextField(new RectangleF(middle - Side - 2f, Top, Side, Side), starterPackID);
        if (!DevGui.Button(new RectangleF(middle, Top, Side, Side), "Show Starter\nPack"))
            return;
        if (int.TryParse(starterPackID, NumberStyles.Integer, CultureInfo.InvariantCulture, out int row) && StarterPackContainer.Instance.GetStarterPack(row) != null)
            GUIController.instance.ShowStarterPack(row);
    }

    /// <summary>Does nothing. Write code here to try something with an opponent.</summary>
    public void TurnOpponent()
    {
    }

    protected override void OnDevGui() => StarterPacks();
}
