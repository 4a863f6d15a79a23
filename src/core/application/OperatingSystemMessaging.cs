namespace vrk.core.application;

/// <summary>What the program says to the system around it.</summary>
public static class OperatingSystemMessaging
{
    /// <summary>Asks for the player to be told that something waits for them. Desktops leave their players in peace.</summary>
    public static void RequestUserAttention()
    {
    }
}
