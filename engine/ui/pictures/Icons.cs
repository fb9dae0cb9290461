using System;

namespace Engine;

/// <summary>All icons by name: "engine", "lock", "cash".</summary>
public static class Icons
{
    public static Icon Get(string name) => throw new NotImplementedException(name);

    public static bool Has(string name) => false;
}
