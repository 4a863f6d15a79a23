namespace vrk.core.archetypes.commands;

/// <summary>Why archetypes could not be saved.</summary>
public static class ArchetypeErrorCodes
{
    public const int CANT_WRITE_UNSPECIFIC_EXCEPTION = 2600000;
    public const int CANT_WRITE_NO_PERMISSION = 2600010;
    public const int CANT_WRITE_FILE_PATH_INVALID = 2600020;
}
