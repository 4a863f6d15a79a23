using vantrel.ui.values;

namespace vantrel.prompts;

/// <summary>
/// Asks whether the player wants to keep what they have changed about the screen. Who can't see the question can't answer it either: after
/// some seconds that is a no.
/// </summary>
public sealed class ConfirmScreenSettingsPrompt : BinaryPrompt
{
    public const int AUTO_REVERT_TIMEOUT = 10;

    public ConfirmScreenSettingsPrompt()
        : base("screen.settings.changed.message", "screen.settings.changed.dismiss", "screen.settings.changed.accept", "screen.settings.changed.title") =>
        PromptData.Add(new CountdownTimerData(TimeSpan.FromSeconds(AUTO_REVERT_TIMEOUT), useLocalTime: true));

    public override IEnumerable<string> PrefabLookupTags => [];
}
