using System;
using System.Collections.Generic;
using System.Threading;

namespace Quorvi.Networking;

/// <summary>Hands things from any thread to any other, in their order.</summary>
public interface IBlockingQueue<T>
    where T : class
{
    void Enqueue(T message);

    /// <summary>Waits for the next one; null once the shutdown handle was signalled.</summary>
    T? Dequeue();

    /// <summary>The same, but gives up after so many milliseconds without news.</summary>
    T? Dequeue(int timeout);

    /// <summary>Null where there is none.</summary>
    T? DequeueNonBlocking();

    void Close();

    IBlockingQueue<T> GetForNewPeer();

    /// <summary>One event may release the takers of several queues; whoever owns it closes it.</summary>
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
            // One signal may stand for several things: whoever comes late looks again.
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
