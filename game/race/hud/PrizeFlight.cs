using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>Lets claimed prizes fly to the visible counter of their currency. If there is none, they fly up. While a box opens, none fly.</summary>
/// <remarks>This is only an animation. Other code pays the prize.</remarks>
public sealed class PrizeFlight : Component
{
    private readonly Dictionary<string, FxSpawner> spawners = [];

    /// <param name="prize">The prize whose icons fly.</param>
    /// <param name="from">The button or tile where the flight starts. It may disappear during the flight.</param>
    public static void Fly(ShownPrize prize, Component from)
    {
        // A box that opens covers the counters.
        if (World.One<GUIController>() is not { } gui || CardBoxController.cardPackExist)
            return;
        PrizeFlight flight = World.One<PrizeFlight>() ?? SceneObject.Ui(nameof(PrizeFlight), gui.Transform).Filling().Add<PrizeFlight>();
        flight.Transform.SetAsLastSibling();
        flight.Launch(prize, from.Rect.Middle, Counter(gui, prize) ?? flight.Away());
    }

    /// <summary>Removes all flying prizes.</summary>
    public void Hide()
    {
        foreach (FxSpawner spawner in spawners.Values)
            spawner.Hide();
    }

    /// <summary>Finds the counter of the prize's currency in the newest window, or in the race if no window is open.</summary>
    private static Vector3? Counter(GUIController gui, ShownPrize prize)
    {
        // The bottom menu doesn't count as a window here, because it leaves the race's counters visible.
        IClose? newest = gui.NewestWindow?.Get<IClose>() is { } window and not MenuPanel ? window : null;
        Vector3? place = null;
        foreach (AmountChip chip in World.All<AmountChip>(includeInactive: false))
        {
            if (chip.IsCounter && chip.Currency == prize.Icon && WindowOf(chip) == newest)
                place = chip.Icon.Middle;
        }
        return place;
    }

    private static IClose? WindowOf(AmountChip chip)
    {
        for (Transform? at = chip.Transform; at != null; at = at.Parent)
        {
            if (at.Object.Get<IClose>() is { } window)
                return window;
        }
        return null;
    }

    private Vector3 Away() => Rect.ToWorld(new Vector3(0f, Rect.Height * 0.6f, 0f));

    private void Launch(ShownPrize prize, Vector3 from, Vector3 to)
    {
        // ProgressBarController lets the same diamonds and tickets fly from the road, too. Hide those icons.
        if (World.One<ProgressBarController>() is { } race && (prize.Icon == "diamond" ? race.fxSpawnerHard : prize.Icon == "ticket" ? race.fxSpawnerCollect : null) is { } own)
            own.Hide();
        if (!spawners.TryGetValue(prize.Icon, out FxSpawner? spawner))
            spawners[prize.Icon] = spawner = MakeSpawner(prize);
        spawner.startPos.Position = from;
        spawner.endPos.Position = to;
        spawner.Spawn(prize.Pieces);
    }

    private FxSpawner MakeSpawner(ShownPrize prize)
    {
        var spawner = SceneObject.Ui(prize.Icon, Transform).Add<FxSpawner>();
        spawner.startPos = SceneObject.Ui("From", spawner.Transform).Transform;
        spawner.endPos = SceneObject.Ui("To", spawner.Transform).Transform;
        spawner.fxItem = new Template<FxItem>(prize.Icon, parent =>
        {
            Image picture = prize.Picture(parent!);
            picture.Rect.Size = Look.Px(34f, 34f);
            return picture.Object.Add<FxItem>();
        });
        return spawner;
    }
}
