/*
 * Keeps five rows, for the ids 0 to 4, and fits the window to the visible ones. Show refreshes
 * them before it opens the window, and RefreshPackButton does so again while it is open, which
 * closes it once no row is left.
 */
using System.Collections.Generic;
using Engine;

/// <summary>The seasonal packs: a free one, three for sale, and a last one that appears when the player has bought those three.</summary>
public sealed class ChristmasPacksPopup : Popup
{
    private const int Packs = 5;
    private const float Gap = 10f;

    public static bool isShowing;

    private readonly List<ChristmasPackItem> packs = [];

    public static ChristmasPacksPopup Build(Transform parent)
    {
        var popup = Make<ChristmasPacksPopup>(parent, "season_title", 500f, 0f);
        popup.AddCross();
        Column column = Column.Create(popup.frame.Frame.Transform, 46f, Gap, 16f);
        for (int i = 0; i < Packs; i++)
            popup.packs.Add(ChristmasPackItem.Create(column.Transform, i));
        return popup;
    }

    public void Show()
    {
        Refresh();
        if (Open())
            isShowing = true;
    }

    public void Refresh()
    {
        foreach (ChristmasPackItem pack in packs)
            pack.Refresh();
        // Hidden rows take no space: three visible ones give 46 + 3 * 180 + 12 = 598.
        frame.Frame.Rect.Height = Look.Px(46f + (packs.FindAll(static pack => pack.Object.Active).Count * (ChristmasPackItem.Height + Gap)) + 12f);
        CheckIfAnyPackActive();
    }

    public override void Close()
    {
        if (Leave())
            isShowing = false;
    }

    public void CheckIfAnyPackActive()
    {
        // Refresh also runs before the window opens, when there is nothing to close.
        if (isActive && packs.TrueForAll(static pack => !pack.Object.Active))
            Close();
    }

    /// <summary>
    /// The flag is static and would stay true if the window were destroyed while open.
    /// </summary>
    protected override void OnDestroyed() => isShowing = false;
}
