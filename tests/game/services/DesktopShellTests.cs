/*
 * Checks what the desktop version hands to the operating system: web links, the command for a
 * restart, and mail links. The first three tests look at the built values without starting
 * anything. The last one covers the fallback, where the text goes to the clipboard.
 */
using System.Diagnostics;
using Engine;
using Xunit;

namespace Game.Tests;

public sealed class DesktopShellTests : GameTest
{
    [Theory]
    [InlineData("https://example.test/a b?q=\"x\"", "https://example.test/a%20b?q=%22x%22")]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("/usr/bin/env", null)]
    [InlineData("calc.exe", null)]
    [InlineData("--help", null)]
    [InlineData("javascript:alert(1)", null)]
    [InlineData(@"\\server\share\tool.exe", null)]
    [InlineData("", null)]
    [InlineData(null, null)]
    public void OnlyWebLinksAreOpened(string? link, string? opened) => Assert.Equal(opened, DesktopShell.WebLink(link));

    [Theory]
    [InlineData("/games/PassingLane", "--data /d --dev", "--data /d --dev")]
    [InlineData("/games/PassingLane", "--restore replaced-1.json --size 540x960", "--size 540x960")]
    [InlineData("/usr/bin/dotnet", "--data /d", "/games/PassingLane.dll --data /d")]
    public void ARestartHasTheSameOptionsExceptRestore(string program, string options, string again)
    {
        ProcessStartInfo start = DesktopShell.Anew(program, ["/games/PassingLane.dll", .. options.Split(' ')]);
        Assert.Equal((program, again), (start.FileName, string.Join(' ', start.ArgumentList)));
    }

    [Fact]
    public void WhatAPlayerTypesStaysInTheMailsText() =>
        Assert.Equal(
            "mailto:a%40b.test%3Fcc%3Dc%40d.test?subject=x%26y&body=50%25%20off%0A%26bcc%3De%40f.test",
            DesktopShell.MailLink("a@b.test?cc=c@d.test", "x&y", "50% off\n&bcc=e@f.test"));

    [Fact]
    public void WithoutABrowserOrAMailProgramThePlayerCanPasteWhatWasToBeOpened()
    {
        Assert.True(DesktopShell.OpenLink("https://example.test/rate"));
        Assert.Equal("https://example.test/rate", Input.Clipboard);
        SharePlugin.Share("crew@example.test", "subject", "More trucks!", null, emailAppsOnly: true);
        // Sharing replaces the link copied before. The address comes first, then an empty line and
        // the text, without the subject.
        Assert.Equal("crew@example.test\n\nMore trucks!", Input.Clipboard);
        Assert.NotNull(World.One<Toast>());
    }
}
