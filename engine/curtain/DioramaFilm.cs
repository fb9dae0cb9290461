using System;
using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Threading;
using System.Threading.Tasks;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The thread that draws the curtain's diorama, some pictures ahead of the one on show. Whatever holds it up, the shaders
/// before its first picture or the game's own drawing, uses up that lead and not the player's patience.
/// </summary>
internal sealed class DioramaFilm
{
    /// <summary>Pictures in a second of the diorama.</summary>
    public const int Rate = 60;

    private readonly ISideContext context;
    private readonly Diorama diorama;
    private readonly Func<(int Width, int Height)> size;
    private readonly Task built;
    private readonly BlockingCollection<SKImage> reel;
    private readonly CancellationTokenSource stop = new();

    /// <param name="size">Asked before each picture, on the film's thread.</param>
    public DioramaFilm(ISideContext context, Diorama diorama, Func<(int Width, int Height)> size)
    {
        this.context = context;
        this.diorama = diorama;
        this.size = size;
        built = Task.Run(diorama.Build);
        // Without a graphics card each picture takes time from the start of the game, and waits for it in turn.
        reel = new BlockingCollection<SKImage>(context.IsSoftware ? 20 : 4);
    }

    /// <summary>From when it has enough of a lead until it ends.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>The next picture, which the caller disposes; false if there is none within some milliseconds.</summary>
    public bool TryTake([NotNullWhen(true)] out SKImage? next, int patience)
    {
        IsRunning = !reel.IsAddingCompleted && (IsRunning || reel.Count * 2 >= reel.BoundedCapacity);
        next = null;
        return IsRunning && reel.TryTake(out next, patience);
    }

    public void Stop() => stop.Cancel();

    public void Run()
    {
        SKImage? shot = null;
        try
        {
            context.Claim();
            context.Graphics.Samples.AreSeveral = !context.IsSoftware;
            var painter = new DioramaPainter(context.Graphics, new CameraPainter(context.Graphics));
            built.GetAwaiter().GetResult();
            painter.Shoot(diorama, diorama.FullView, size()).Dispose();
            for (int frame = 0; ; frame++)
            {
                shot = painter.Shoot(diorama, (float)frame / Rate, size());
                reel.Add(shot, stop.Token);
            }
        }
        catch (OperationCanceledException)
        {
            shot?.Dispose();
        }
        catch (Exception e)
        {
            // The backdrop stays, and the game starts all the same.
            Log.Error("Drawing the diorama", e);
        }
        reel.CompleteAdding();
        while (reel.TryTake(out SKImage? unseen))
            unseen.Dispose();
        context.Abandon();
    }
}
