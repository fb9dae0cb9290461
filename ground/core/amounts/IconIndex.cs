/// <summary>The icons that a text can hold by number, as in "&lt;sprite=N&gt;": the currencies, and the sign for a doubled amount.</summary>
public enum IconIndex
{
    Cash = 0,
    Collect = 1,
    Premium = 2,
    Ascend = 3,
    GrayCash = 4,
    GrayCollect = 5,
    GrayPremium = 6,
    GrayAscend = 7,
    Guild = 8,
    GrayGuild = 9,
    BonusX2 = 10,
}
