/*
 * Shows the state that a ChestsManager holds and passes clicks back to it, keeping no chest state
 * of its own. Create builds the tiles once. From the start on, Refresh copies the state into them
 * five times a second and after each click, so countdowns run without any event from the manager.
 */
using Engine;
using Quorvi.Localization;

/// <summary>The four places for chests and the crown chest beside them, in one row.</summary>
public sealed class ChestsPanel : Component
{
    private const float Gap = 8f;
    private const float EverySeconds = 0.2f;

    /// <summary>
    /// Indexed by chest type minus 1, because None has no picture: Gold is 3 and gives index 2,
    /// "box-gold". The order must follow ChestTypes.
    /// </summary>
    private static readonly string[] chestTypeImages = ["box-copper", "box-silver", "box-gold", "box-diamond"];

    private ChestsManager manager = null!;
    private ChestTile[] places = [];
    private ChestTile crown = null!;
    private Confetti burst = null!;

    public static ChestsPanel Create(Transform parent, ChestsManager manager)
    {
        SceneObject o = SceneObject.Ui(nameof(ChestsPanel), parent);
        var panel = o.Add<ChestsPanel>();
        panel.manager = manager;
        panel.places = new ChestTile[manager.chests.Length];
        for (int i = 0; i < panel.places.Length; i++)
        {
            // Each handler needs its own copy. The loop variable is shared, so after the loop
            // every click would pass 4, one past the last place.
            int place = i;
            panel.places[i] = ChestTile.Create(o.Transform, "Chest" + i, () => panel.Open(place)).Put(i * (ChestTile.Width + Gap), 0f);
        }
        panel.crown = ChestTile.Create(o.Transform, "Crown", panel.OpenCrown).Put(panel.places.Length * (ChestTile.Width + Gap), 0f);
        Pictures.Icon(panel.crown.Transform, "gold-crown").Held(Align.Top, 0f, -9f, 38f, 38f);
        panel.burst = Confetti.Create(o.Transform);
        return panel;
    }

    protected override void OnStart()
    {
        Refresh();
        CallEvery(EverySeconds, Refresh);
    }

    private static string Countdown(double seconds) => seconds > 0d ? TimeText.Clock(seconds) : "";

    private void Open(int place)
    {
        // Read before TryOpenChest, which can change the state. Only a chest that was ready
        // bursts, not one that merely starts to open.
        bool wasReady = manager.chests[place].IsReady;
        manager.TryOpenChest(place);
        if (wasReady)
            Burst(places[place]);
        Refresh();
    }

    private void OpenCrown()
    {
        manager.crownChestController.TryOpenChest();
        Burst(crown);
        Refresh();
    }

    private void Burst(ChestTile tile)
    {
        // The tiles share one burst, so it is moved onto the clicked tile first.
        burst.Rect.Place(tile.Rect.AnchorMin, tile.Rect.Pivot, tile.Rect.AnchoredPosition, tile.Rect.Size);
        burst.Burst();
    }

    private void Refresh()
    {
        for (int i = 0; i < places.Length; i++)
        {
            ChestController chest = manager.chests[i];
            places[i].Show(
                chest.Type == ChestTypes.None ? null : chestTypeImages[(int)chest.Type - 1],
                chest.IsReady,
                manager.CanOpen(i),
                chest.IsReady ? LocalizationManager.GetText("duel_ready") : Countdown(chest.SecondsLeft));
        }
        CrownChestController top = manager.crownChestController;
        // During a rest the crown tile gets a countdown and null instead of the progress.
        bool rests = top.SecondsOfRest > 0d;
        crown.Show("box-diamond", top.IsReady, top.IsReady, Countdown(top.SecondsOfRest), rests ? null : top.Progress);
    }
}
