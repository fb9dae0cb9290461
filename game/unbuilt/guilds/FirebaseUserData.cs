/// <summary>What friends see of a player.</summary>
public sealed class FirebaseUserData
{
    public string userName = "";
    public int maxStage;
    public int carId;
    public int decalId;
}
