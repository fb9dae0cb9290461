/*
 * Tests the choice of language, the look-up of texts, the labels that follow a switch and the
 * choice of a system font. The constructor points Assets.Folder to a temporary folder, writes a
 * list of three languages with tables for two of them, and sets an English device. Tests may then
 * overwrite a table with Write or change the device with Speak, and must do so before the first
 * look-up that relies on it. Dispose restores the folder and the culture, which are shared by the
 * whole process.
 */
using System;
using System.Globalization;
using System.IO;
using Engine;
using Quorvi.Localization;
using Xunit;

namespace Game.Tests;

/// <summary>Uses small language files of its own.</summary>
public sealed class LocalizationTests : GameTest, IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so this still holds the game's own
    /// folder.
    /// </summary>
    private readonly string gameAssets = Assets.Folder;
    private readonly CultureInfo culture = CultureInfo.CurrentUICulture;
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("languages-");

    public LocalizationTests()
    {
        Directory.CreateDirectory(Path.Combine(folder.FullName, "languages"));
        Assets.Folder = folder.FullName;
        // Italian is listed but gets no table, which the test of a missing table relies on.
        Write("localizationsettings.json", """{ "languages": [ {"id":"en","resourceId":"en"}, {"id":"pl","resourceId":"pl"}, {"id":"it","resourceId":"it"} ] }""" + "\n");
        // Covers what a reader must cope with: a note, an empty line, a key that occurs twice, and
        // a backslash with an n that has to become a line break.
        Write("langres-en.tsv", "# a note\n\nhello\tHello\nonly_en\tEnglish\npair\t{0} and {1}\ntwice\tfirst\ntwice\tsecond\nlines\tone\\ntwo\n");
        // The third column scales the font size, the pattern swaps its arguments, and the last
        // line has no tab and must be skipped.
        Write("langres-pl.tsv", "hello\tCześć\t0.8\npair\t{1} i {0}\nbroken line\n");
        Speak("en-US");
    }

    public void Dispose()
    {
        CultureInfo.CurrentUICulture = culture;
        Assets.Folder = gameAssets;
        folder.Delete(recursive: true);
    }

    /// <summary>
    /// The region doesn't matter, so en-GB finds "en". A language that isn't listed, such as ja-JP,
    /// falls back to English.
    /// </summary>
    [Theory]
    [InlineData("pl-PL", "pl", "Cześć")]
    [InlineData("en-GB", "en", "Hello")]
    [InlineData("ja-JP", "en", "Hello")]
    [InlineData("", "en", "Hello")]
    public void TheGameSpeaksTheDevicesLanguageIfItKnowsIt(string device, string expected, string hello)
    {
        Speak(device);
        Assert.Equal((expected, hello), (LocalizationManager.CurrentLangId, LocalizationManager.GetText("hello")));
    }

    [Fact]
    public void ALookUpNeverMixesLanguages()
    {
        Speak("pl");
        // A key missing from the Polish table gives a marker and an error, not the English text.
        // Get returns null instead, and English has to be asked for explicitly.
        Assert.Equal("#ARGH", LocalizationManager.GetText("only_en"));
        Assert.Contains("only_en", Log.TakeError());
        LocalizationManager.GetText("only_en");
        Assert.Null(LocalizationManager.Get("only_en"));
        Assert.Equal("English", LocalizationManager.GetText("only_en", forceEnglish: true));
        // The Polish pattern is "{1} i {0}", so "a" and "b" give "b i a". With "a" alone there is
        // nothing for {1}, which yields another marker instead of an exception.
        Assert.Equal("b i a", LocalizationManager.GetText("pair", "a", "b"));
        Assert.Equal("#FOARGH", LocalizationManager.GetText("pair", "a"));
        Assert.Contains("pair", Log.TakeError());
        LocalizationManager.ForceEnglish = true;
        // For a key that occurs twice, the later line wins.
        Assert.Equal(("English", "second", "one\ntwo"), (LocalizationManager.GetText("only_en"), LocalizationManager.GetText("twice"), LocalizationManager.GetText("lines")));
        Assert.Equal(1, Settings.GetInt("ForcedEn"));
    }

    [Fact]
    public void ALanguageWithoutItsTableLeavesTheTextsReadable()
    {
        // At the start a missing table leads to English. After a switch from Polish the Polish
        // texts stay in use, while an unknown id such as "xx" goes to English altogether.
        Speak("it");
        Assert.Equal("Hello", LocalizationManager.GetText("hello"));
        LocalizationManager.SwitchTo("pl");
        LocalizationManager.SwitchTo("it");
        Assert.Equal("Cześć", LocalizationManager.GetText("hello"));
        LocalizationManager.SwitchTo("xx");
        Assert.Equal(("en", "Hello"), (LocalizationManager.CurrentLangId, LocalizationManager.GetText("hello")));
        Assert.Contains("langres-it", Log.TakeError());
    }

    [Fact]
    public void ATableThatWasCutOffIsReplacedByTheEnglishOne()
    {
        // The missing line break at the end shows that the file was cut off. The whole table is
        // then given up, even the intact line for "hello".
        Write("langres-pl.tsv", "hello\tCześć\npair\t{1} i");
        Speak("pl");
        Assert.Equal("Hello", LocalizationManager.GetText("hello"));
        Assert.Contains("langres-pl", Log.TakeError());
    }

    [Fact]
    public void EveryLabelFollowsASwitchWithItsTextAndSize()
    {
        Label display = MakeLabel(40f);
        TMProLocalizedLabel label = display.Localize("hello");
        Label literal = MakeLabel(20f);
        literal.Object.Add<LocalizedLabel>().RefreshExplicit("12");
        Label hidden = MakeLabel(40f);
        hidden.Localize("pair", "1", "2");
        // An inactive label must follow the switch too, or it would show the old language when it
        // appears again.
        hidden.Object.Active = false;

        LocalizationManager.SwitchTo("pl");
        // SwitchTo is followed by this call, which brings the existing labels up to date.
        LocalizationManager.RefreshLabels();

        // The Polish line for "hello" carries the factor 0.8, so 40 becomes 32.
        Assert.Equal(("Cześć", 32f), (display.Text, display.FontSize));
        Assert.Equal("12", literal.Text);
        Assert.Equal("2 i 1", hidden.Text);
        Assert.True(label.IsReferenceSizeMatched());
        display.FontSize = 36f;
        Assert.False(label.IsReferenceSizeMatched());
        label.MatchReferenceSizeToCurrent();
        // The reference is the size before scaling: 36 / 0.8 = 45.
        Assert.Equal(45f, label.Content.ReferenceSize!.Value, 0.001f);
        label.Refresh("nowhere");
        // An unknown key changes the text to the marker but leaves the size at 36.
        Assert.Equal(("#ARGH", 36f), (display.Text, display.FontSize));
        Assert.Contains("nowhere", Log.TakeError());
    }

    [Fact]
    public void ALiteralTextStaysUntilItIsCleared()
    {
        Label display = MakeLabel(20f);
        var label = display.Object.Add<LocalizedLabel>();
        label.Refresh("hello");
        label.RefreshExplicit("12");
        // A plain Refresh keeps the literal text, although the label still remembers the key
        // "hello". Only clearExplicit brings the key's text back.
        label.Refresh();
        Assert.Equal("12", display.Text);
        label.Refresh(clearExplicit: true);
        Assert.Equal("Hello", display.Text);
    }

    [Fact]
    public void IconsReplaceThePlaceholderOfThePattern()
    {
        Label display = MakeLabel(20f);
        display.Object.Add<TMProLocalizedLabel>();
        var manager = display.Object.Add<TextManager>();
        manager.SetText("{0} 150", 3);
        Assert.Equal("<sprite=3> 150", display.Text);
        // This overload also wraps the icon in a size tag and sets the label's colour, here with
        // half its opacity.
        manager.SetText("{0} 150", Color.White.Fade(0.5f), 3, 40);
        Assert.Equal(("<size=40><sprite=3></size> 150", 0.5f), (display.Text, display.Color.A));
    }

    [Theory]
    [InlineData("Script", "Arial;My Script Light;My Script Bold", "My Script Bold")]
    [InlineData("Script", "My Script Light;Other Script;Arial", "Other Script")]
    [InlineData("Script", "my script bold;Arial;Roboto", "Roboto")]
    [InlineData("Unknown", "My Script Bold;Arial", "Arial")]
    [InlineData("Script", "Comic", null)]
    public void ALanguageFindsItsFontAmongThoseOfTheSystem(string name, string installed, string? found)
    {
        // The patterns are tried in order, and a font must contain all words of one. "My Script
        // Light" lacks "Bold", so "Other Script" is found by the second pattern. Case matters, so
        // "my script bold" doesn't match. Without a match Roboto is preferred to Arial, and if
        // neither is installed the result is null.
        var settings = new LocalizationSettings { OsFonts = [new("Script", [new("bold", ["Script", "Bold"]), new("any", ["Other"])])] };
        Assert.Equal(found, settings.FindInstalledFont(name, installed.Split(';')));
    }

    private static Label MakeLabel(float size)
    {
        Label label = SceneObject.Ui("label").Add<Label>();
        label.FontSize = size;
        return label;
    }

    private static void Speak(string device) => CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo(device);

    private void Write(string name, string text) => File.WriteAllText(Path.Combine(folder.FullName, "languages", name), text);
}
