/*
 * Checks that an event's picture is downloaded again until it has been saved, and from then on is
 * read from the data folder. A real server on this machine provides the picture and counts the
 * requests.
 */
using System.IO;
using Engine;
using Engine.Tests;
using SkiaSharp;
using Xunit;

namespace Game.Tests;

public class EventPictureTests : GameTest
{
    private const string Name = "rally.png";

    /// <summary>At first the picture can't be stored, because a file has the name of the pictures' folder.</summary>
    [Fact]
    public void APictureIsFetchedUntilItIsStored()
    {
        using var folder = new TempFolder();
        using var server = new LoopbackServer();
        using var pixels = new SKBitmap(40, 30);
        server.Pages["/" + Name] = _ => new(pixels.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        DataFolder.Open(folder.Path);
        File.WriteAllText(folder["LiveOpsData"], "");
        Fetch();
        Assert.Null(ImageDownloader.LoadImage(Name));
        File.Delete(folder["LiveOpsData"]);
        Fetch();
        Fetch();
        Assert.Equal(40f, ImageDownloader.LoadImage(Name)!.Size.X);
        // Three fetches make two requests: the first couldn't be saved, the second was, and the
        // third finds the stored picture.
        Assert.Equal(2, server.Log.Count);

        void Fetch()
        {
            // The server runs frames until the routine ends, so the assertions after a fetch see
            // its final result.
            Routine? fetching = ImageDownloader.Instance.StartRoutine(ImageDownloader.DownloadImage(Name, $"http://{server.Host}/"));
            server.Run(() => fetching!.IsDone);
        }
    }
}
