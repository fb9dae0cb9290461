/*
 * Builds the race interface under one root and leaves its main objects in parts and in the
 * GUIController. Build makes the layers from bottom to top, so moving a Layer call changes what
 * covers what. It then fills the race display and calls BuildRewards once both bars exist, and
 * BuildTaps once the layer for calls exists. A frame may pass at each yield, while the later
 * fields are still unset.
 */
using System.Collections;
using Engine;

/// <summary>Builds the root of the interface and the display over the race, from the lowest layer to the highest.</summary>
internal static class Hud
{
    public static IEnumerator Build(IngameParts parts)
    {
        SceneObject root = SceneObject.Ui(nameof(GUIController)).Filling();
        root.Add<UiRoot>();
        // Stored in parts at once, because BuildTaps and the call of BuildRewards read it from
        // there.
        GUIController gui = parts.Gui = root.Add<GUIController>();
        SceneObject.With<SpriteHolder>();

        CriticalGlow.Build(parts.Layer("CriticalGlow"));
        // The static layer is set first, so that it is in place when Behind makes the player's
        // label.
        PerformanceInfoUIScript.Layer = parts.Layer("RoadLabels");
        parts.Player.gearscoreText = PerformanceInfoUIScript.Behind(parts.Player);
        TapArea.Build(root.Transform);
        gui.tapTextParentTM = parts.Layer("TapTexts");

        // Filled only by BuildRewards further down, but made here so that it lies beneath the race
        // display.
        Transform flying = parts.Layer("FlyingRewards");

        Transform display = parts.Layer("RaceDisplay");
        gui.menuButtonsGroup = display.Object.Add<UiGroup>();
        gui.menuButtonsGroup.FadesAsOne = false;
        yield return null;

        NitroPanel.Build(display);
        yield return null;
        gui.cashBarController = CashBarController.Build(display);
        ProgressBarController bar = ProgressBarController.Build(display);
        parts.Game.CashMultiplerIcon = bar.doubleCash.Object;
        parts.Game.CashMultiplerIcon2 = bar.fourfoldCash.Object;
        // Has to wait for both bars: the spawners are stored in one and aim at the counters of the
        // other.
        BuildRewards(parts.Gui.cashBarController, bar, flying);
        // The button is a child of the cash bar, so it moves and hides along with it.
        ActionButton options = ActionButton.Square(gui.cashBarController.Transform, "Options", "gear-six").Held(Align.TopRight, 12f, 12f, 44f, 44f);
        options.Clicked += gui.ShowOptions;
        parts.Sides = Sides.Build(display);
        yield return null;

        parts.OverRace = parts.Layer("OverRace");
        // The boss button belongs to the progress bar but goes into a higher layer, above the rest
        // of the display.
        bar.BuildBossButton(parts.OverRace);
        // Must be set before BuildTaps, which hangs the reward banner, the tap rate and the praise
        // on it.
        parts.Calls = RoadCalls.Build(gui.Transform);
        BuildTaps(parts);
    }

    private static void BuildTaps(IngameParts parts)
    {
        GUIController gui = parts.Gui;
        // The pool's own transform also serves as the parent of the texts it spawns.
        TapTextPool texts = parts.Prefabs.tapTextPoolTM = SceneObject.Ui(nameof(TapTextPool), gui.Transform).Add<TapTextPool>();
        texts.objectTemplate = new Template<TapText>(nameof(TapText), TapText.Build);
        texts.spawnParent = texts.Transform;
        texts.poolCount = 12;
        gui.trophyReward = RewardBanner.Build(parts.Calls);
        gui.tapSource = Sounds.Add(gui.Object, "cash", GameMixer.Instance.Interface);
        TapCounter counter = gui.Object.Add<TapCounter>();
        counter.averageTimeText = Texts.OnRoad(parts.Calls, "", Look.Second, name: "TapsPerSecond").Held(Align.Center, 0f, 150f, 240f, 24f);
        // Hidden from the start; the counter keeps the reference to it.
        counter.averageTimeText.Object.Active = false;
        var words = gui.Object.Add<TapCounterController>();
        words.textAnimation = Praise.Create(parts.Calls).Held(Align.Center, 0f, 190f, 460f, 70f);
        (words.niceText, words.goodText, words.perfectText) = ("tap_praise_nice", "tap_praise_good", "tap_praise_perfect");
    }

    /// <summary>Currency flies from the road to the counters at the top of the screen. The race display is drawn over it.</summary>
    private static void BuildRewards(CashBarController counters, ProgressBarController bar, Transform flying)
    {
        // All five spawners share this one transform as their start, so moving it moves the start
        // of every kind of reward.
        Transform source = bar.rewardSource = SceneObject.Ui("Source", flying).Transform;
        source.Object.Rect.Place(new(0.5f, 0.5f), new(0.5f), Look.Px(0f, -40f), default);
        bar.fxSpawnerSoft = Spawner(flying, source, "cash", counters.softMoney);
        bar.fxSpawnerHard = Spawner(flying, source, "diamond", counters.premiumMoney);
        bar.fxSpawnerCollect = Spawner(flying, source, "ticket", counters.collectMoney);
        bar.fxSpawnerAscend = Spawner(flying, source, "ascend", counters.ascendMoney);
        bar.fxSpawnerGuild = Spawner(flying, source, "guild", counters.guildMoney);
        bar.cashSound = Sounds.Add(bar.Object, "cash", GameMixer.Instance.Interface);
        bar.hurrySound = Sounds.Add(bar.Object, "boss_hurry", GameMixer.Instance.Interface);
        bar.collectSound = Sounds.Add(bar.Object, "boss_win", GameMixer.Instance.Interface);
    }

    /// <summary>
    /// The icon's name also names the object and the template: "cash" gives "Flying_cash". The
    /// flight ends at the icon of the given counter, so that counter must already be built.
    /// </summary>
    private static FxSpawner Spawner(Transform parent, Transform from, string icon, AmountChip counter)
    {
        var spawner = SceneObject.Ui("Flying_" + icon, parent).Add<FxSpawner>();
        spawner.startPos = from;
        spawner.endPos = counter.Icon;
        // Runs when an item is made, not here. The parent may be null by its type, but the icon is
        // built under it, so the template has to be given one.
        spawner.fxItem = new Template<FxItem>(icon, p =>
        {
            Image coin = Pictures.Icon(p!, icon);
            coin.Rect.Size = Look.Px(27f, 27f);
            return coin.Object.Add<FxItem>();
        });
        return spawner;
    }
}
