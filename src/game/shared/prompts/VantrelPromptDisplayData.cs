namespace vantrel.prompts;

/// <summary>How a prompt is shown.</summary>
/// <param name="showModalBG">Whether all behind the prompt is shaded and out of the pointer's reach.</param>
/// <param name="syncInputLayerToScope">Whether its keys work above all that belongs to lower scopes.</param>
public sealed class VantrelPromptDisplayData(bool showModalBG, bool syncInputLayerToScope)
{
    public bool ShowModalBG { get; } = showModalBG;

    public bool SyncInputLayerToScope { get; } = syncInputLayerToScope;
}
