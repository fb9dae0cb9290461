/// <content>The garage and what belongs to it.</content>
public sealed partial class GUIController
{
    public GarageController garage = null!;
    public GarageInfoController garageInfo = null!;

    public void ShowGarage()
    {
        MenuPanel.instance.Close();
        garage.Show(false);
    }
}
