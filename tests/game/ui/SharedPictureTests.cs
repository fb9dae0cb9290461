/*
 * Checks the pictures that SpriteHolder hands out and the portraits that CarPortrait draws.
 * Reflection finds the picture tables and properties, so new ones are covered without a change
 * here, while the methods that take a number or kind are called for the values of their enums. The
 * portrait test measures both the memory that a drawing allocates and the rows of pixels that it
 * leaves.
 */
using System;
using System.Linq;
using System.Reflection;
using Engine;
using SkiaSharp;
using Xunit;

namespace Game.Tests;

/// <summary>The pictures that screens ask for by number and kind.</summary>
public sealed class SharedPictureTests : GameTest
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so each one gets its own holder.
    /// </summary>
    private readonly SpriteHolder pictures = new SceneObject("Pictures").Add<SpriteHolder>();

    /// <summary>Without this test, a misspelt icon would only be noticed when the game shows it.</summary>
    [Fact]
    public void EveryNumberAndKindHasItsPicture()
    {
        const BindingFlags All = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        // Private and static fields count too. OfType drops fields of other types and those that
        // are null.
        PictureTable[] tables = [.. typeof(SpriteHolder).GetFields(All).Select(field => field.GetValue(pictures)).OfType<PictureTable>()];
        // If the reflection found no tables, the loop below would pass without checking anything.
        Assert.NotEmpty(tables);
        foreach (PictureTable table in tables)
            Assert.All(Enumerable.Range(0, table.Count), i => Assert.True(table[i].Size.X > 0f));
        foreach (PropertyInfo picture in typeof(SpriteHolder).GetProperties().Where(property => property.PropertyType == typeof(Picture)))
            Assert.NotNull(picture.GetValue(pictures));

        Assert.All(Enum.GetValues<SkillID>(), skill => Assert.NotNull(pictures.GetSkillIcon((int)skill)));
        Assert.All(Enum.GetValues<AscendType>(), crew => Assert.Same(pictures.GetAscendIcon((int)crew), pictures.GetCrewCard((int)crew)));
        Assert.All(Enum.GetValues<TaskRewardType>(), type => Assert.Equal(type == TaskRewardType.None, pictures.GetTutorialRewardSprite(type) == null));
        Assert.NotEmpty(pictures.subscriptionSprites);
        int sold = ChristmasPackData.Packs.SelectMany(static pack => pack.carIds).First();
        // A car that was sold in a pack is found by its number. For the unknown number 99 an entry
        // with carId 0 comes back instead of null.
        Assert.Equal((sold, 0), (pictures.GetChristmasCar(sold).carId, pictures.GetChristmasCar(99).carId));
    }

    [Fact]
    public void FlagsAreFoundInAnyCaseAndWithoutACountryThereIsANeutralOne()
    {
        Assert.Same(Icons.Get("flag-de"), pictures.GetFlagSpriteByID("DE"));
        Assert.Same(Icons.Get("flag-default"), pictures.GetFlagSpriteByID(""));
        Assert.Same(Icons.Get("flag-default"), pictures.GetFlagSpriteByID(null));
        // Only a missing country gets the neutral flag. A code that is present but unknown gives
        // null, which callers have to handle.
        Assert.Null(pictures.GetFlagSpriteByID("nowhere"));
        Assert.Null(pictures.GetCrewCard(99));
    }

    /// <summary>Several workers paint portraits at once, each in strips: the samples of a whole picture need 8 MB.</summary>
    [Theory]
    [InlineData(288, 200)]
    [InlineData(190, 132)]
    [InlineData(432, 300)]
    public void APortraitHasAllItsRowsAndNeedsLittleMemory(int width, int height)
    {
        CarShape car = CarShapes.Of("player")[0];
        // Counts managed memory of this thread only, so tests on other threads don't disturb it.
        long before = GC.GetAllocatedBytesForCurrentThread();
        using SKImage portrait = new CarPortrait(width, height).Draw(car, car.Paints[0]);
        // Between 1 and 6 MiB. The lower bound also fails if the drawing moves to another thread,
        // where this counter would miss it.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 1 << 20, 6 << 20);
        using SKPixmap pixels = portrait.PeekPixels();
        // A row counts as filled if at least one of its pixels isn't fully transparent.
        bool[] rows = [.. Enumerable.Range(0, height).Select(y => Enumerable.Range(0, width).Any(x => pixels.GetPixelColor(x, y).Alpha > 0))];
        int top = Array.IndexOf(rows, true);
        int bottom = Array.LastIndexOf(rows, true);
        Assert.InRange(bottom - top, height / 2, height);
        // Between the first and the last filled row there must be no empty one, such as a strip
        // that was never painted. The range leaves out bottom, which is filled by definition.
        Assert.DoesNotContain(false, rows[top..bottom]);
    }
}
