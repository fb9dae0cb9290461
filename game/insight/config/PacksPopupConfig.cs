/// <summary>Which offers open by themselves.</summary>
public sealed class PacksPopupConfig : IRemoteRecord
{
    public bool StarterPackShow;
    public bool WelcomePackShow;
    public bool SpecialPackShow;

    public bool IsSound() => true;
}
