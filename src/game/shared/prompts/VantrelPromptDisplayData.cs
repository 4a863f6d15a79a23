namespace vantrel.prompts;

/// <summary>How a prompt is shown.</summary>
/// <param name="showModalBG">Whether all behind the prompt is shaded and out of the pointer's reach.</param>
/// <param name="syncInputLayerToScope">Whether its keys work above all that belongs to lower scopes.</param>
/// <param name="staysOverScenes">Whether it is still there when the player comes to another screen.</param>
public sealed class VantrelPromptDisplayData(bool showModalBG, bool syncInputLayerToScope, bool staysOverScenes = false)
{
    /// <summary>For what has nothing to do with the screen: only the player closes it.</summary>
    public static readonly VantrelPromptDisplayData UntilRead = new(showModalBG: true, syncInputLayerToScope: true, staysOverScenes: true);

    /// <summary>Whether it comes also on screens where questions are kept for later.</summary>
    public bool ComesInMatches { get; init; }

    public bool ShowModalBG { get; } = showModalBG;

    public bool SyncInputLayerToScope { get; } = syncInputLayerToScope;

    public bool StaysOverScenes { get; } = staysOverScenes;
}
