/// <summary>How much the picture may cost; the number is the most detail that a shader of that setting has.</summary>
public enum Quality
{
    Low = 300,
    Mid = 400,
    High = 500,
}
