using vrk.core.serverData;

namespace vrk.core.cheats;

/// <summary>Where commands that testers type would run. This build defines none, so nothing happens.</summary>
public sealed class Cheats : Component
{
    public void RunCheat(string command)
    {
    }
}

/// <summary>The commands that there are: never any.</summary>
public sealed class AllCheatDefinitions : Component, IAsyncData
{
    public bool Initialized => false;

    public void Request()
    {
    }
}
