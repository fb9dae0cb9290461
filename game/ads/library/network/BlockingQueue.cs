using System;
using System.Collections.Generic;
using System.Threading;

namespace Quorvi.Networking;

/// <summary>A queue through which threads hand objects to other threads, in order.</summary>
public interface IBlockingQueue<T>
    where T : class
{
    void Enqueue(T message);

    /// <summary>Waits for the next object. Returns null when the shutdown handle is signalled.</summary>
    T? Dequeue();

    /// <summary>Waits for the next object, but returns null if none is added for this many milliseconds.</summary>
    T? Dequeue(int timeout);

    /// <summary>Returns the next object without waiting, or null if the queue is empty.</summary>
    T? DequeueNonBlocking();

    void Close();

    IBlockingQueue<T> GetForNewPeer();

    /// <summary>Replaces the shutdown handle. Several queues may share one handle, so a queue doesn't dispose it.</summary>
    void SetShutdownWaitHandle(ManualResetEvent shutdownHandle);
}

/// <inheritdoc cref="IBlockingQueue{T}"/>
public sealed class BlockingQueue<T> : IBlockingQueue<T>, IDisposable
    where T : class
{
    private readonly Queue<T> queue = new();
    private readonly Lock gate = new();
    private readonly AutoResetEvent waitHandle = new(false);
    private ManualResetEvent shutdownHandle = new(false);
    private volatile bool disposed;

    public void Enqueue(T message)
    {
        CheckOpen();
        lock (gate)
            queue.Enqueue(message);
        waitHandle.Set();
    }

    public T? Dequeue() => Dequeue(Timeout.Infinite);

    public T? Dequeue(int timeout)
    {
        while (true)
        {
            if (DequeueNonBlocking() is { } next)
                return next;
            // One signal may stand for several objects, and another thread may have taken them already. So look into the queue again.
            if (WaitHandle.WaitAny([waitHandle, shutdownHandle], timeout) != 0)
                return null;
        }
    }

    public T? DequeueNonBlocking()
    {
        CheckOpen();
        lock (gate)
            return queue.TryDequeue(out T? next) ? next : null;
    }

    public void Close() => Dispose();

    public IBlockingQueue<T> GetForNewPeer() => this;

    public void SetShutdownWaitHandle(ManualResetEvent shutdownHandle) => this.shutdownHandle = shutdownHandle;

    public void Dispose()
    {
        disposed = true;
        waitHandle.Dispose();
    }

    private void CheckOpen()
    {
        if (disposed)
            throw new ObjectDisposedException("MessageQueue.waitHandle");
    }
}
