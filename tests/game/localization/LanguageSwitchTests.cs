/*
 * Switches the language through the options of a running race and compares the result with a race
 * that began in that language. The device's language is set through CurrentUICulture before
 * OpenRace. SwitchLanguage changes the labels at once and later loads the race again, so the tests
 * wait until the old GameController is dead and a new one exists. Words gathers the visible texts
 * for the comparison.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Runtime.InteropServices;
using Engine;
using Quorvi.Localization;
using Xunit;

namespace Game.Tests;

/// <summary>Changes the language in the running race, as the options do.</summary>
public sealed class LanguageSwitchTests : RaceTest, IDisposable
{
    /// <summary>
    /// The test runner makes a new instance for each case, so this holds the culture from before
    /// the test, and Dispose puts it back for the tests that follow.
    /// </summary>
    private readonly CultureInfo culture = CultureInfo.CurrentUICulture;

    public void Dispose() => CultureInfo.CurrentUICulture = culture;

    [Fact]
    public void AfterASwitchEveryLabelReadsAsInAGameThatBeganInTheOtherLanguage()
    {
        CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo("de-DE");
        OpenRace();
        // Each entry joins a label's path with its text. "Level 12" becomes "Level " and "1,250 m"
        // becomes " m", so running numbers make no difference.
        HashSet<string> german = Words();
        GUIController.instance.ShowOptions();
        Headless.Run(1);
        GameController before = Race;
        GUIController.instance.optionsPane.SwitchLanguage();
        // Before the race is loaded again, the player may sign in or close the options.
        TextField password = World.All<TextField>().Single(static field => field.Object.Name == "SignInPassword");
        Assert.Equal("Password", password.Placeholder);
        SideButton guild = World.All<SideButton>().Single(static button => button.Object.Name == "hud_guild");
        Assert.Equal("Guild", guild.Text);
        Assert.Equal("Upgrades", World.Need<TabBar>().Tabs[0].Text);
        RunUntil(() => !Life.Alive(before) && World.One<GameController>() != null, 20);
        Headless.Run(1);
        HashSet<string> switched = Words();

        // Starts the engine afresh and forces English from the beginning, which gives the texts
        // that the switched race is measured against.
        Headless.Start(typeof(GameController).Assembly);
        LocalizationManager.ForceEnglish = true;
        OpenRace();
        Headless.Run(1);
        Assert.Equal(Words().Order(), switched.Order());
        // Guards against an empty success: if the race had never been German, the comparison above
        // would hold as well.
        Assert.True(german.Except(switched).Count() > 100);
    }

    [Theory]
    [InlineData("de-DE", true)]
    [InlineData("en-GB", false)]
    [InlineData("da-DK", false)]
    public void ASwitchIsOfferedWhereThereIsAnotherLanguageOnly(string device, bool offered)
    {
        CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo(device);
        OpenRace();
        GUIController.instance.ShowOptions();
        // The pattern is false both for a button that was never made and for one that is inactive.
        Assert.Equal(offered, GUIController.instance.optionsPane.languageButton is { ActiveInTree: true });
    }

    /// <summary>The options mute the race while they are open. The switch destroys them, and the new race must not stay muted.</summary>
    [Fact]
    public void AfterASwitchTheRaceIsHeardAgain()
    {
        string path = Path.GetTempFileName();
        SoundOutput.OpenFile(path);
        OpenRace();
        // Without music, the sound at the end of the recording must come from the race itself.
        AudioController.Instance.MusicVolume = 0f;
        GUIController.instance.ShowOptions();
        Headless.Run(2);
        GameController before = Race;
        GUIController.instance.optionsPane.SwitchLanguage();
        RunUntil(() => !Life.Alive(before) && World.One<GameController>() != null, 20);
        Headless.Run(4);
        // The recording must be closed before it is read.
        SoundOutput.Close();
        byte[] wav = File.ReadAllBytes(path);
        File.Delete(path);
        // The last 96000 bytes are 48000 samples of 16 bits. Values from -100 to 100 count as
        // silence, so a single sample of 101 is enough to pass.
        ReadOnlySpan<short> end = MemoryMarshal.Cast<byte, short>(wav.AsSpan(wav.Length - 96000));
        Assert.True(end.ContainsAnyExceptInRange<short>(-100, 100));
    }

    /// <summary>The texts of all labels, without digits, because the race goes on and changes the numbers.</summary>
    private static HashSet<string> Words() =>
        World.All<Label>()
            .Where(static label => label.Text.Any(char.IsLetter))
            .Select(static label => LocalizationUtils.GetPath(label.Object) + ": " + string.Concat(label.Text.Where(static c => !char.IsDigit(c) && c is not ('.' or ','))))
            .ToHashSet();
}
