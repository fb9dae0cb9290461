/// <summary>The garage, once there is one.</summary>
public sealed partial class GUIController
{
    public GarageController? garage;

    public void ShowGarage()
    {
        MenuPanel.instance.Close();
        garage?.Show(false);
    }
}
