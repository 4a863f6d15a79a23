namespace vrk.core.errors;

/// <summary>Why the player's progress isn't known.</summary>
public static class ScenarioErrorCodes
{
    public const int UNSPECIFIC = 2420000;
}
