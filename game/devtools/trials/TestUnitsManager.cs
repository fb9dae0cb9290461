using Engine;

/// <summary>Reads amounts as a designer writes them, and calculates with two of them.</summary>
public sealed class TestUnitsManager : Component
{
    public string eNotation = "1.5E6";
    public string val1 = "1.5E6";
    public string val2 = "2E5";
    public BigNumber currencyAmount;
    public BigNumber caval1;
    public BigNumber caval2;
    public BigNumber res1;
    public BigNumber res2;

    protected override void OnStep()
    {
        currencyAmount = new BigNumber(eNotation);
        caval1 = new BigNumber(val1);
        caval2 = new BigNumber(val2);
        res1 = caval2 + caval1;
        res2 = caval1 - caval2;
    }
}
