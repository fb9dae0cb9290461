/// <summary>Which offers open by themselves.</summary>
public sealed class PacksPopupConfig
{
    public bool StarterPackShow;
    public bool WelcomePackShow;
    public bool SpecialPackShow;
}
