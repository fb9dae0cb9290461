using Engine;

/// <summary>Multiplies a <see cref="BigNumber"/>, for developers who watch it in a debugger or a profiler.</summary>
public sealed class BigNumberTester : Component
{
    public BigNumber number = 1234;
    public int testNo = 1000;
    public float[] floatVals = [0.1f, 1.5f, 1e6f];
    public double[] doubleVals = [0.1, 1.5, 1e60];

    public void MultiplyTest()
    {
        foreach (float factor in floatVals)
            _ = number * factor;
        foreach (double factor in doubleVals)
            _ = number * factor;
    }

    protected override void OnStart()
    {
        BigNumber copy = number;
        for (int i = 0; i < testNo; i++)
            copy *= 10f;
    }
}
